using System.Numerics;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Lets its first child drift from the right edge to the left and back, to be noticed.</summary>
[Requires(typeof(Rect))]
public sealed class FloatingOffer : Component
{
    const float Seconds = 5;

    Tween? m_Drift;

    protected override void OnEnable()
    {
        m_Drift?.Kill();
        if (Object.Children is not [var offer, ..] || offer.Get<Rect>() is not { } rect) return;

        float reach = (Object.GetOrAdd<Rect>().Width - rect.Width) / 2;
        offer.LocalPosition = new Vector2(reach, 0);
        m_Drift = offer.MoveLocalTo(new Vector2(-reach, 0), Seconds).Eased(Ease.InOutSine).Looped(swing: true).InRealTime();
    }
}
