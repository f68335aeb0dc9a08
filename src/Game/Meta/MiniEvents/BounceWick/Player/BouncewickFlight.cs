using System.Numerics;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Where a ball is and where it goes: the balls fly by it, and whoever wants to know beforehand.</summary>
public struct BouncewickFlight(Vector2 position, Vector2 way)
{
    public const float Radius = 0.17f;

    const Layer Solid = Layer.Enemy | Layer.Ground;

    // Touching counts as meeting, so it keeps this far from what it has just left.
    const float Skin = 0.002f;

    // A ball that flies level would never come home: a wall tips it down to this share of its speed.
    const float LeastFall = 0.1f;

    public Vector2 Position { get; private set; } = position;
    public Vector2 Way { get; private set; } = way;

    /// <summary>The first thing on its way.</summary>
    public readonly RayHit? Look()
    {
        const float Far = 20;
        return Physics.CircleCast(Position, Radius, Way, Far, Solid, triggers: false);
    }

    /// <summary>Flies on for what is left of a distance, or to the next bounce. Answers what it has bounced off, if anything.</summary>
    public RayHit? Fly(ref float distance)
    {
        if (Physics.CircleCast(Position, Radius, Way, distance + Skin, Solid, triggers: false) is not { } hit)
        {
            Position += Way * distance;
            distance = 0;
            return null;
        }
        float flown = MathF.Max(0, hit.Distance - Skin);
        distance = MathF.Max(0, distance - flown);
        Position += Way * flown + hit.Normal * Skin;
        Way = Bounced(hit);
        return hit;
    }

    readonly Vector2 Bounced(in RayHit hit)
    {
        var way = Vector2.Reflect(Way, hit.Normal);
        if (hit.Collider.Tag != BouncewickBulletController.EnemyTag && MathF.Abs(way.Y) < LeastFall) way.Y = -LeastFall;
        return way.Normalized();
    }
}
