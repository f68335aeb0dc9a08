namespace Gildrun.Engine;

/// <summary>A drawing, measured in art units around its own 0,0, with y going up.</summary>
public sealed class Picture
{
    /// <summary>So many art units make one unit of the world; a hero is 170 high.</summary>
    public const float UnitsPerWorldUnit = 150;

    const float IconBox = 100;
    const float WorldIconBox = 220;
    const int SolidPixels = 8;

    Vector4 m_Pixels;

    /// <param name="pixels">Left, top, width and height on the sheet.</param>
    /// <param name="pivot">Where 0,0 lies, in pixels from the upper left corner.</param>
    internal Picture(Sheet sheet, Vector4 pixels, Vector2 pivot, float pixelsPerUnit)
    {
        Sheet = sheet;
        m_Pixels = pixels;
        PixelsPerUnit = pixelsPerUnit;
        var lowest = new Vector2(-pivot.X, pivot.Y - pixels.W);
        Box = Bounds = new Area(lowest / pixelsPerUnit, (lowest + new Vector2(pixels.Z, pixels.W)) / pixelsPerUnit);
        Radius = Vector2.Max(-Bounds.Min, Bounds.Max).Length() / UnitsPerWorldUnit;
    }

    /// <summary>Plain white, for fills and lines.</summary>
    public static Picture White { get; } = MakeWhite();

    public string Name => Sheet.Name;

    /// <summary>All that is painted.</summary>
    public Area Bounds { get; private set; }

    /// <summary>The box by which it is shown: 100 × 100 for an icon, the smallest size of a control. Paint may reach beyond it.</summary>
    public Area Box { get; private set; }

    public Vector2 Size => Box.Size;

    /// <summary>Whether it has borders that keep their size when it is stretched.</summary>
    public bool IsSliced { get; private set; }

    /// <summary>The part of the box that stretches.</summary>
    public Area Middle { get; private set; }

    internal Sheet Sheet { get; private set; }
    internal float PixelsPerUnit { get; private set; }

    /// <summary>How far its paint reaches from 0,0, in world units.</summary>
    internal float Radius { get; private set; }

    /// <summary>Where the corners of the bounds lie on the page, while the sheet is on one.</summary>
    internal Area Uv { get; private set; }

    /// <summary>The picture in a PNG or JPEG file's bytes, a pixel to a unit; null, with a warning, when they are neither.</summary>
    public static Picture? Decode(byte[] encoded, string name = "decoded") => Bitmap.Decode(encoded)?.ToPicture(name);

    /// <summary>Has a downloaded picture stretch between borders as wide as another's, if it has room for them.</summary>
    public void TakeBordersFrom(Picture model)
    {
        var (low, high) = (Box.Min + model.Middle.Min - model.Box.Min, Box.Max + model.Middle.Max - model.Box.Max);
        if (model.IsSliced && low.X < high.X && low.Y < high.Y)
        {
            Middle = new Area(low, high);
            IsSliced = true;
        }
    }

    public override string ToString() => Name;

    /// <summary>
    /// Takes the place of the only picture of another sheet, so that whoever holds this one shows that. Answers whether it could.
    /// </summary>
    internal bool Become(Picture newer)
    {
        if (newer == this) return true;
        if (Sheet.Pictures.Length != 1 || newer.Sheet.Pictures.Length != 1) return false;

        m_Pixels = newer.m_Pixels;
        Sheet = newer.Sheet;
        PixelsPerUnit = newer.PixelsPerUnit;
        Bounds = newer.Bounds;
        Box = newer.Box;
        Radius = newer.Radius;
        IsSliced = newer.IsSliced;
        Middle = newer.Middle;
        Uv = newer.Uv;
        Sheet.Pictures[0] = this;
        return true;
    }

    internal void PlaceOn(Vector2 page, int left, int top)
    {
        var corner = new Vector2(left + m_Pixels.X, top + m_Pixels.Y);
        Uv = new Area((corner + new Vector2(0, m_Pixels.W)) / page, (corner + new Vector2(m_Pixels.Z, 0)) / page);
    }

    /// <summary>Icons and controls are shown by a box that is not the size of their paint.</summary>
    internal void TakeShapeFrom(Sheet sheet)
    {
        if (sheet.Numbers("size") is [var width, var height] && sheet.Numbers("keep") is { } keep)
        {
            Box = new Area(new Vector2(0, -height), new Vector2(width, 0));
            Middle = new Area(Box.Min + new Vector2(keep[0], keep[3]), Box.Max - new Vector2(keep[2], keep[1]));
            IsSliced = Middle != Box;
        }
        else if (LiesIn("Images/World/")) Box = Area.Around(Vector2.Zero, new Vector2(WorldIconBox));
        else if (LiesIn("Images/") && !LiesIn("Images/Scenery/")) Box = Area.Around(Vector2.Zero, new Vector2(IconBox));
    }

    bool LiesIn(string folder) => Name.StartsWith(folder, StringComparison.OrdinalIgnoreCase);

    [ReadsAsset]
    static Picture? Read(string path) =>
        (Sheet.Find("Images", path) ?? Sheet.Find("Controls", path) ?? Sheet.Find("Effects", path) ?? IconEndingIn("/" + path))
        ?.Pictures.FirstOrDefault();

    // Templates may name an icon by the end of its path.
    static Sheet? IconEndingIn(string end) => Assets.Find<Sheet>(Assets.ArtNames.FirstOrDefault(name =>
        name.EndsWith(end, StringComparison.OrdinalIgnoreCase) && name.StartsWith("Images/", StringComparison.OrdinalIgnoreCase)));

    // Only the middle of the sheet is used, so that no neighbour on the page shines in.
    static Picture MakeWhite()
    {
        const int Side = 3 * SolidPixels;
        var sheet = new Sheet("white", Side, Side, () => [.. Enumerable.Repeat(byte.MaxValue, Side * Side * Bitmap.BytesPerPixel)]);
        return sheet.Pictures[0] = new Picture(sheet, new Vector4(SolidPixels), new Vector2(SolidPixels / 2), SolidPixels / IconBox);
    }
}
