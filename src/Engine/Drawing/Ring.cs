namespace Gildrun.Engine;

/// <summary>A ring or disc that fills clockwise from the top: plain, or cut out of a picture.</summary>
public sealed class Ring : Drawable
{
    const float Top = 90;

    /// <summary>How much of the way round it goes, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>To its outer edge, in world units.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>How wide a plain ring is; as wide as its radius, it is a disc.</summary>
    public float Thickness { get; set; } = 0.08f;

    public Picture? Picture { get; set; }

    protected override float DrawnRadius => Radius;

    protected override void Draw(Painter painter)
    {
        float sweep = -360 * Maths.Clamp01(Fill);
        if (Picture is null) painter.Ring(MathF.Max(0, Radius - Thickness), Radius, Top, sweep, DrawnPlace, Color);
        else painter.Sector(Picture, Area.Around(Vector2.Zero, new Vector2(2 * Radius)), Top, sweep, DrawnPlace, Color);
    }
}
