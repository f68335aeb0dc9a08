namespace Gildrun.Engine;

/// <summary>A picture at its object's place, as large as it was painted or brought to a size.</summary>
public sealed class Sprite : Drawable
{
    public Picture? Picture { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>World units that the picture is stretched over, around the object; zero leaves it as it was painted.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Whether the picture is repeated over <see cref="Size"/> instead of stretched.</summary>
    public bool Tiled { get; set; }

    /// <summary>How fast a repeated picture moves along, in its own lengths a second.</summary>
    public Vector2 Scroll { get; set; }

    protected override float DrawnRadius => Size != Vector2.Zero ? Size.Length() : Picture?.Radius ?? 0;

    protected override void Draw(Painter painter)
    {
        if (Picture is not { } picture) return;

        var place = PlaceScaledBy(new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1) / Picture.UnitsPerWorldUnit);
        if (Size == Vector2.Zero)
        {
            painter.Draw(picture, place, Color);
            return;
        }

        var area = Area.Around(Vector2.Zero, Size * Picture.UnitsPerWorldUnit);
        var part = new Area(picture.Bounds.Clamp(picture.Box.Min), picture.Bounds.Clamp(picture.Box.Max));
        if (Tiled) painter.Repeat(picture, part, area, Area.Around(Scroll * Clock.Time * part.Size, part.Size), place, Color);
        else painter.Stretch(picture, area, place, Color);
    }
}
