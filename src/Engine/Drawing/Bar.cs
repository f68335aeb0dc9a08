namespace Gildrun.Engine;

/// <summary>
/// A small gauge in the world, such as the health over a character. It fills from the left, however its owner is mirrored.
/// </summary>
public sealed class Bar : Drawable
{
    // Its pictures are painted for a track of this height.
    const float PaintedHeight = 32, PaintedRim = 4;

    public Bar() => Order = Orders.Bars;

    /// <summary>How full it is, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>How far a white trace reaches behind the filling: what was lost a moment ago.</summary>
    public float Trace { get; set; }

    /// <summary>In world units.</summary>
    public Vector2 Size { get; set; } = new(0.9f, 0.18f);

    public Picture? Track { get; set; } = Assets.Find<Picture>("bar/track");
    public Picture? Filling { get; set; } = Assets.Find<Picture>("bar/hp");

    protected override float DrawnRadius => Size.Length();

    protected override void Draw(Painter painter)
    {
        float unit = Size.Y / PaintedHeight;
        var place = PlaceScaledBy(new Vector2(Object.ToWorld.M11 < 0 ? -unit : unit, unit));
        var area = Area.Around(Vector2.Zero, Size / unit);
        if (Track is not null) painter.Stretch(Track, area, place, Color);
        if (Trace > Fill) painter.FillBar(Filling, area.Grown(-PaintedRim), Trace, place, Color, wash: Color.White);
        painter.FillBar(Filling, area.Grown(-PaintedRim), Fill, place, Color, wash: Color.Clear);
    }
}
