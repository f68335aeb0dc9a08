using System.Numerics;

namespace Gildrun.Battle.Run;

/// <summary>Where a group is put on the map, and the point that it faces.</summary>
public readonly record struct Placement(Vector2 At, Vector2 Faces)
{
    const float HeroDistance = 5;
    const int MostRedraws = 10;

    /// <summary>On a map without walls: on a ring around the centre.</summary>
    public static Placement RandomPosition(Vector2 centre, float radius, float degrees) => new(centre + Maths.Direction(degrees) * radius, centre);

    /// <summary>Between two walls: up or down the lane, or on a ring for those whom walls do not stop.</summary>
    public static Placement RandomPositionVertical(Area inside, Vector2 centre, float radius, bool outsideWalls)
    {
        var middle = new Vector2(inside.Center.X, centre.Y);
        if (outsideWalls) return new(middle + Dice.Direction * radius, middle);

        float x = inside.Center.X + Dice.Range(-0.499f, 0.499f) * inside.Width;
        return new(new(x, centre.Y + (Dice.Chance(0.5f) ? radius : -radius)), middle);
    }

    /// <summary>Within four walls: on a ring around the root, pulled inside, and if possible not next to the hero.</summary>
    public static Placement RandomPositionSquare(Area inside, Vector2 root, float radius, Vector2? hero)
    {
        for (int redraws = 0; ; redraws++)
        {
            var at = root + Dice.Direction * radius;
            at = new(PulledIn(at.X, inside.Min.X, inside.Max.X), PulledIn(at.Y, inside.Min.Y, inside.Max.Y));
            if (hero is not { } near || redraws == MostRedraws || Vector2.Distance(at, near) > HeroDistance) return new(at, root);
        }
    }

    static float PulledIn(float value, float least, float most)
    {
        if (least >= most) return value;
        if (value < least) return least + Dice.Range(0.1f, 1f);
        return value > most ? most - Dice.Range(0.1f, 1f) : value;
    }
}
