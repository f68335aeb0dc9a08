/*
 * Draws each effect of the pack by advancing its particles to one moment and framing them around
 * the origin. An effect that does not load leaves its cell empty.
 */
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Every effect, caught a little before the middle of its pass.</summary>
public sealed class EffectSheet : ContactSheet
{
    const float Moment = 0.4f;
    const float BurstRadius = 1.5f;

    public override IEnumerable<string> Names => ArtIn("Effects");

    protected override Vector2 CellSize => new(140);

    protected override void DrawThing(Painter painter, string name, in Area cell)
    {
        if (Assets.Load<EffectData>(name) is not { } effect) return;

        var particles = new SceneObject(name).Add<Particles>();
        particles.Effect = effect;
        particles.Advance(particles.Duration * Moment);
        // The side is twice the radius: bursts get 3 units, others twice their own Radius.
        Frame(painter, particles, Area.Around(Vector2.Zero, new Vector2(2 * (effect.IsBurst ? BurstRadius : effect.Radius))), cell);
    }
}
