using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Ground to keep off, as the bot makes it out: all within a radius of a line. That fits pools, circles, lanes and beams.</summary>
/// <param name="Spin">The degrees a second by which it turns about its beginning.</param>
public readonly record struct Hazard(Vector2 From, Vector2 To, float Radius, float Spin = 0)
{
    /// <summary>The round thing that fills an upright rectangle.</summary>
    public static Hazard Filling(Area area)
    {
        float radius = MathF.Min(area.Width, area.Height) / 2;
        var line = area.Grown(-radius);
        return new Hazard(line.Min, line.Max, radius);
    }

    /// <summary>Where it will be after so many seconds.</summary>
    public Hazard After(float seconds) => Spin == 0 ? this : this with { To = From + (To - From).Rotated(Spin * seconds) };

    /// <summary>How far a point is from its edge; negative inside.</summary>
    public float Gap(Vector2 point) => Vector2.Distance(point, OnLine(point)) - Radius;

    public Vector2 NearestTo(Vector2 point) => Maths.MoveTowards(OnLine(point), point, Radius);

    Vector2 OnLine(Vector2 point)
    {
        var line = To - From;
        float share = line == Vector2.Zero ? 0 : Maths.Clamp01(Vector2.Dot(point - From, line) / line.LengthSquared());
        return From + line * share;
    }
}
