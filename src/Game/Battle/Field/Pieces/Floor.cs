using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Finds what a piece of the field can be set down on: a platform, or else a wall.</summary>
public static class Floor
{
    const float FromAbove = 2, ShortDrop = 5;

    /// <summary>What a ray meets, nearest first, that goes so far down from a little above the point.</summary>
    public static Found<RayHit> Around(Vector2 point, float reach)
    {
        var from = point + new Vector2(0, FromAbove);
        var platforms = Physics.RaycastAll(from, -Vector2.UnitY, reach, Layer.Platform);
        return platforms.Count > 0 ? platforms : Physics.RaycastAll(from, -Vector2.UnitY, reach, Layer.Ground);
    }

    /// <summary>Lets a piece down onto a floor that is near; it is never lifted.</summary>
    public static void Lower(SceneObject piece)
    {
        foreach (var floor in Around(piece.Position, ShortDrop))
        {
            if (floor.Point.Y >= piece.Position.Y) continue;
            piece.Position = piece.Position with { Y = floor.Point.Y };
            return;
        }
    }
}
