namespace Gildrun.Core;

/// <summary>Sizes a camera so that the designed area stays in view on a screen of any shape.</summary>
public sealed class FitCamera : Component
{
    const float DesignedWidth = 8.971467f;
    const float DesignedHeight = 15.975f;

    /// <summary>The camera to size; left out, the one on this object.</summary>
    public Camera? cam;

    public event Action? Fitted;

    public float widthToBeSeen { get; private set; } = DesignedWidth;
    public float heightToBeSeen { get; private set; } = DesignedHeight;

    /// <summary>Screens of 16:9 and taller keep the width, the others the height.</summary>
    public bool IsKeepWidth => Screen.Height * 9 >= Screen.Width * 16;

    public void SetupCameraSize() => SetupScreenAndCamera(IsKeepWidth ? DesignedWidth : DesignedHeight);

    /// <summary>Shows so many world units along the side that is kept.</summary>
    public void SetupScreenAndCamera(float size)
    {
        if ((cam ??= Get<Camera>()) is not { } camera) return;

        (widthToBeSeen, heightToBeSeen) = IsKeepWidth ? (size, size / camera.Aspect) : (size * camera.Aspect, size);
        camera.HalfHeight = heightToBeSeen / 2;
        Fitted?.Invoke();
    }

    protected override void OnCreate()
    {
        Screen.Resized += SetupCameraSize;
        SetupCameraSize();
    }

    protected override void OnDestroy() => Screen.Resized -= SetupCameraSize;
}
