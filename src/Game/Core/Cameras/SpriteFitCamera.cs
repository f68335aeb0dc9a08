using System.Numerics;

namespace Gildrun.Core;

/// <summary>Stretches a backdrop of one unit by one over all that a <see cref="FitCamera"/> shows.</summary>
public sealed class SpriteFitCamera : Component
{
    public FitCamera? mFitCam;

    public void DoFitToCamSize()
    {
        if (mFitCam != null) Object.LocalScale = new Vector2(mFitCam.widthToBeSeen, mFitCam.heightToBeSeen);
    }

    protected override void OnCreate()
    {
        mFitCam?.Fitted += DoFitToCamSize;
        DoFitToCamSize();
    }

    protected override void OnDestroy() => mFitCam?.Fitted -= DoFitToCamSize;
}
