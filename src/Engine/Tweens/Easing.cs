namespace Gildrun.Engine;

/// <summary>The curves behind <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>The overshoot of the back eases that swings a tenth too far.</summary>
    public const float UsualOvershoot = 1.70158f;

    /// <summary>The share of the way that is done at a share of the time.</summary>
    public static float At(this Ease ease, float time, float overshoot = UsualOvershoot) => time <= 0 ? 0 : time >= 1 ? 1 : ease switch
    {
        Ease.InQuad => time * time,
        Ease.InSine => 1 - MathF.Cos(time * MathF.PI / 2),
        Ease.InBack => time * time * ((overshoot + 1) * time - overshoot),
        Ease.OutBounce => Bounce(time),
        Ease.OutQuad => Backwards(Ease.InQuad, time, overshoot),
        Ease.OutSine => Backwards(Ease.InSine, time, overshoot),
        Ease.OutBack => Backwards(Ease.InBack, time, overshoot),
        Ease.InBounce => Backwards(Ease.OutBounce, time, overshoot),
        Ease.InOutQuad => BothEnds(Ease.InQuad, time, overshoot),
        Ease.InOutSine => BothEnds(Ease.InSine, time, overshoot),
        Ease.InOutBack => BothEnds(Ease.InBack, time, overshoot * 1.525f),
        _ => time,
    };

    static float Backwards(Ease ease, float time, float overshoot) => 1 - ease.At(1 - time, overshoot);

    static float BothEnds(Ease ease, float time, float overshoot) =>
        time < 0.5f ? ease.At(time * 2, overshoot) / 2 : 1 - ease.At(2 - time * 2, overshoot) / 2;

    // A fall and three hops, each half as long as the one before.
    static float Bounce(float time)
    {
        float x = time * 2.75f;
        var (middle, lowest) = x switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return (x - middle) * (x - middle) + lowest;
    }
}
