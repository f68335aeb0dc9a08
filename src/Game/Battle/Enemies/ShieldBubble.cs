using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>The glassy dome around a shielded enemy, which lights up when it is struck.</summary>
[Requires(typeof(Particles))]
public class ShieldBubble : Component
{
    const float FlashSeconds = 0.15f;

    /// <summary>How high a figure may be that the dome covers as it was painted.</summary>
    const float PaintedHeight = 0.85f;

    Particles Dome => field ??= Object.GetOrAdd<Particles>();

    public void Surround(float height) => Object.LocalScale = new Vector2(height / PaintedHeight);

    public void Flash() => Dome.Flash = 1;

    protected override void OnEnable() => Dome.Flash = 0;

    protected override void OnFrame() => Dome.Flash = MathF.Max(0, Dome.Flash - Clock.Delta / FlashSeconds);
}
