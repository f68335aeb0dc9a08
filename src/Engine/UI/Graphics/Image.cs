namespace Gildrun.Engine;

/// <summary>A picture or a plain colour in a rectangle. Without a size of its own it has the picture's.</summary>
public class Image : Graphic
{
    const float Top = 90;

    LateAsset<Picture>? m_Late;

    public Picture? Picture
    {
        get;
        set
        {
            field = value;
            m_Late?.Cancel();
            Rect.SetContentSize(value?.Size ?? Vector2.Zero);
        }
    }

    /// <summary>Without a picture, covers the rectangle with its colour.</summary>
    public bool Solid { get; set; }

    /// <summary>The colour at the lower edge of a solid image, if it is another than at the top.</summary>
    public Color? Bottom { get; set; }

    public ImageScaling Scaling { get; set; }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float Fill { get; set => field = float.IsNaN(value) ? 0 : Maths.Clamp01(value); } = 1;

    public FillWay FillWay { get; set; }

    /// <summary>The size of one copy of a repeated picture; without one, its own.</summary>
    public Vector2 Tile { get; set; }

    /// <summary>How far a repeated picture is shifted.</summary>
    public Vector2 Scroll { get; set; }

    /// <summary>Drawn in place of the picture, as while a button is held.</summary>
    internal Picture? StandIn { get; set; }

    /// <summary>Where its paint lies, which may reach beyond its rectangle: as the ornaments of a frame. A shadow does not count.</summary>
    internal Area Painted
    {
        get
        {
            if (Picture is not { IsSliced: false } picture || !KeepsShape(picture)) return Rect.Area;

            var shown = Scaled(picture, Rect.Area, MathF.Min);
            var scale = shown.Size / picture.Size;
            return new Area(shown.Min + (picture.Bounds.Min - picture.Box.Min) * scale, shown.Max + (picture.Bounds.Max - picture.Box.Max) * scale);
        }
    }

    LateAsset<Picture> Late => m_Late ??= new LateAsset<Picture>(this, picture => Picture = picture ?? Picture);

    /// <summary>Shows a picture once it has arrived, unless the image was given another meanwhile.</summary>
    public void Load(string? path) => Late.Want(path);

    protected override void Draw(Painter painter)
    {
        var area = Rect.Area;
        var place = Object.ToWorld;
        if (Fill <= 0) return;
        if ((StandIn ?? Picture) is not { } picture)
        {
            if (Solid) painter.Fill(area.Part(Shares), place, Color, Bottom ?? Color);
        }
        else if (Scaling is ImageScaling.Cover or ImageScaling.Repeat) DrawCut(painter, picture, area, place);
        else if (picture.IsSliced) painter.Stretch(picture, area.Part(Shares), place, Color);
        else DrawFilled(painter, picture, KeepsShape(picture) ? Scaled(picture, area, MathF.Min) : area, place);
    }

    Area Shares => FillWay switch
    {
        FillWay.Left => new Area(new Vector2(1 - Fill, 0), Vector2.One),
        FillWay.Up => new Area(Vector2.Zero, new Vector2(1, Fill)),
        FillWay.Down => new Area(new Vector2(0, 1 - Fill), Vector2.One),
        _ => new Area(Vector2.Zero, new Vector2(Fill, 1)),
    };

    bool KeepsShape(Picture picture) =>
        Scaling == ImageScaling.Fit
        || (Scaling == ImageScaling.Auto && !picture.Name.StartsWith("Controls/", StringComparison.OrdinalIgnoreCase));

    static Area Scaled(Picture picture, in Area area, Func<float, float, float> choose) =>
        Area.Around(area.Center, picture.Size * choose(area.Width / picture.Size.X, area.Height / picture.Size.Y));

    void DrawFilled(Painter painter, Picture picture, in Area area, in Matrix3x2 place)
    {
        if (Fill >= 1 || FillWay < FillWay.Clockwise) painter.Part(picture, area, Shares, place, Color);
        else painter.Sector(picture, area, Top, (FillWay == FillWay.Clockwise ? -360 : 360) * Fill, place, Color);
    }

    void DrawCut(Painter painter, Picture picture, in Area area, in Matrix3x2 place)
    {
        painter.PushClip(area.Part(Shares), place);
        if (Scaling == ImageScaling.Cover) painter.Stretch(picture, Scaled(picture, area, MathF.Max), place, Color);
        else painter.Tile(picture, area, Tile is { X: > 0, Y: > 0 } ? Tile : picture.Size, Scroll, place, Color);
        painter.PopClip();
    }
}
