using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>Tells what stands in front of the hero, so that it can fade: he is drawn over it, and must not seem to stand on it.</summary>
public static class Cover
{
    /// <summary>His feet and the tips of his elbows may be hidden.</summary>
    const float KneeHeight = 0.35f, HalfChest = 0.1f;

    /// <param name="outline">Around the feet of the thing, which may be mirrored.</param>
    public static bool HidesHero(Vector2 feet, in Area outline)
    {
        if (InGameManager.Hero is not { } hero) return false;

        var at = hero.Position - feet;
        float reach = MathF.Max(-outline.Min.X, outline.Max.X) + HalfChest;
        return at.Y > 0 && at.Y + KneeHeight < outline.Max.Y && MathF.Abs(at.X) < reach;
    }
}
