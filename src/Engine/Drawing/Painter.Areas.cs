namespace Gildrun.Engine;

// Pictures that are brought to the size of an area.
public sealed partial class Painter
{
    const float DegreesPerPiece = 6;

    public void Fill(in Area area, in Matrix3x2 place, in Color color) => Fill(area, place, color, color);

    public void Fill(in Area area, in Matrix3x2 place, in Color top, in Color bottom) =>
        Box(TextureOf(Picture.White), area, Picture.White.Uv, place * View, Pack(top), Pack(bottom));

    /// <summary>Shows a picture's box as large as it goes in the middle of an area, keeping its shape.</summary>
    public void Fit(Picture picture, in Area area, in Matrix3x2 place, in Color color)
    {
        var scale = area.Size / picture.Size;
        Draw(picture, picture.Box.MapTo(Area.Around(area.Center, picture.Size * MathF.Min(scale.X, scale.Y))) * place, color);
    }

    /// <summary>Stretches a picture's box over an area. Borders keep their size, unless the area is too small for them.</summary>
    public void Stretch(Picture picture, in Area area, in Matrix3x2 place, in Color color)
    {
        if (picture.IsSliced) Slice(picture, area, place * View, Pack(color));
        else Part(picture, area, new Area(Vector2.Zero, Vector2.One), place, color);
    }

    /// <summary>Draws only some shares (0,0 lower left to 1,1) of a picture whose box is stretched over an area.</summary>
    public void Part(Picture picture, in Area area, in Area shares, in Matrix3x2 place, in Color color)
    {
        var texture = TextureOf(picture);
        uint packed = Pack(color);
        Box(texture, picture.Bounds.Part(shares), InnerUv(picture).Part(shares), picture.Box.MapTo(area) * place * View, packed, packed);
    }

    /// <summary>Covers an area with copies of a picture from its lower left corner on. They may reach beyond the other edges.</summary>
    /// <param name="size">Of one copy.</param>
    /// <param name="scroll">How far they are shifted.</param>
    public void Tile(Picture picture, in Area area, Vector2 size, Vector2 scroll, in Matrix3x2 place, in Color color)
    {
        var first = area.Min - new Vector2(Maths.Repeat(-scroll.X, size.X), Maths.Repeat(-scroll.Y, size.Y));
        for (var corner = first; corner.Y < area.Max.Y; corner = new Vector2(first.X, corner.Y + size.Y))
        {
            for (; corner.X < area.Max.X; corner.X += size.X) Stretch(picture, new Area(corner, corner + size), place, color);
        }
    }

    /// <summary>Covers an area with a part of a picture, again and again.</summary>
    /// <param name="part">In the picture's own units.</param>
    /// <param name="tile">One of the places where that part lies whole.</param>
    public void Repeat(Picture picture, in Area part, in Area area, in Area tile, in Matrix3x2 place, in Color color)
    {
        if (tile.Width <= 0 || tile.Height <= 0) return;

        var texture = TextureOf(picture);
        var toPixels = place * View;
        var packed = Pack(color);
        var uv = picture.Uv.Part(new Area(picture.Bounds.ShareAt(part.Min), picture.Bounds.ShareAt(part.Max)));
        var first = tile.ShareAt(area.Min);
        var last = tile.ShareAt(area.Max);
        for (int row = (int)MathF.Floor(first.Y); row < last.Y; row++)
        {
            for (int column = (int)MathF.Floor(first.X); column < last.X; column++)
            {
                var corner = new Vector2(column, row);
                var shares = new Area(Vector2.Max(first, corner), Vector2.Min(last, corner + Vector2.One));
                Box(texture, tile.Part(shares), uv.Part(new Area(shares.Min - corner, shares.Max - corner)), toPixels, packed, packed);
            }
        }
    }

    /// <summary>Draws a slice of cake out of a picture whose box is stretched over an area. A negative sweep goes clockwise.</summary>
    public void Sector(Picture picture, in Area area, float fromDegrees, float sweep, in Matrix3x2 place, in Color color)
    {
        const float ToFirstCorner = 45, Quarter = 90;
        var toObjects = picture.Box.MapTo(area) * place;
        var middle = new Corner(picture.Bounds.Center, new Vector2(0.5f), color);
        float angle = MathF.Min(fromDegrees, fromDegrees + sweep), end = angle + MathF.Min(MathF.Abs(sweep), 360);
        while (angle < end)
        {
            float next = MathF.Min(end, (MathF.Floor((angle - ToFirstCorner) / Quarter + 1e-4f) + 1) * Quarter + ToFirstCorner);
            Quad(picture, toObjects, middle, middle, OnEdge(picture, angle, color), OnEdge(picture, next, color));
            angle = next;
        }
    }

    /// <summary>Draws a plain ring around 0,0, or a part of one; without an inner radius it is a disc.</summary>
    public void Ring(float inner, float outer, float fromDegrees, float sweep, in Matrix3x2 place, in Color color)
    {
        float pixel = PixelIn(place);
        int pieces = (int)MathF.Ceiling(MathF.Abs(sweep) / DegreesPerPiece);
        for (int piece = 0; piece < pieces; piece++)
        {
            var from = Maths.Direction(fromDegrees + sweep * piece / pieces);
            var to = Maths.Direction(fromDegrees + sweep * (piece + 1) / pieces);
            Band(from, to, inner, outer, place, color, color);

            // A fringe of one pixel smooths the edges.
            Band(from, to, outer, outer + pixel, place, color, color.WithAlpha(0));
            if (inner > pixel) Band(from, to, inner, inner - pixel, place, color, color.WithAlpha(0));
        }
    }

    /// <summary>A whole ring that shades from one colour to another. It has no fringe, so that several join without a seam.</summary>
    public void ShadedRing(float inner, float outer, in Matrix3x2 place, in Color innerColor, in Color outerColor)
    {
        for (float from = 0; from < 360; from += DegreesPerPiece)
            Band(Maths.Direction(from), Maths.Direction(from + DegreesPerPiece), inner, outer, place, innerColor, outerColor);
    }

    /// <summary>The length of one pixel in the units of what is drawn at a place.</summary>
    internal float PixelIn(in Matrix3x2 place) => 1 / MathF.Sqrt(MathF.Abs((place * View).GetDeterminant()) + float.Epsilon);

    void Band(Vector2 from, Vector2 to, float near, float far, in Matrix3x2 place, in Color nearColor, in Color farColor) =>
        Quad(Picture.White, place, new(from * near, default, nearColor), new(from * far, default, farColor),
            new(to * far, default, farColor), new(to * near, default, nearColor));

    static Corner OnEdge(Picture picture, float degrees, in Color color)
    {
        var way = Maths.Direction(degrees);
        var share = (way / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) + Vector2.One) / 2;
        return new Corner(picture.Bounds.At(share), share, color);
    }

    // Half a pixel inside the edges, or a stretched picture would take in what lies beyond them.
    static Area InnerUv(Picture picture)
    {
        var half = new Vector2(0.5f / picture.PixelsPerUnit) / picture.Bounds.Size;
        return picture.Uv.Part(new Area(half, Vector2.One - half));
    }

    void Slice(Picture picture, in Area area, in Matrix3x2 toPixels, uint color)
    {
        var texture = TextureOf(picture);
        var box = picture.Box;
        var bounds = picture.Bounds;
        var middle = picture.Middle;
        var outerUv = InnerUv(picture);
        var borders = Vector2.Max(box.Size - middle.Size, new Vector2(1e-3f));
        var shrink = Vector2.Min(Vector2.One, Vector2.Max(area.Size, Vector2.Zero) / borders);

        ReadOnlySpan<Vector2> lines =
        [
            area.Min + (bounds.Min - box.Min) * shrink, area.Min + (middle.Min - box.Min) * shrink,
            area.Max + (middle.Max - box.Max) * shrink, area.Max + (bounds.Max - box.Max) * shrink,
        ];
        ReadOnlySpan<Vector2> uvs =
            [outerUv.Min, picture.Uv.At(bounds.ShareAt(middle.Min)), picture.Uv.At(bounds.ShareAt(middle.Max)), outerUv.Max];

        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var cell = Cell(lines, column, row);
                if (cell.Width > 0 && cell.Height > 0) Box(texture, cell, Cell(uvs, column, row), toPixels, color, color);
            }
        }
    }

    static Area Cell(ReadOnlySpan<Vector2> lines, int column, int row) =>
        new(new Vector2(lines[column].X, lines[row].Y), new Vector2(lines[column + 1].X, lines[row + 1].Y));

    /// <summary>The filling of a bar, over a share of its room from the left. It keeps its round ends at any length.</summary>
    public void FillBar(Picture? filling, in Area room, float share, in Matrix3x2 place, in Color color, in Color wash)
    {
        if (filling is null || share <= 0) return;
        var flash = Flash;
        if (wash.A > 0) Flash = wash;
        var size = new Vector2(MathF.Max(room.Height, room.Width * MathF.Min(share, 1)), room.Height);
        Stretch(filling, new Area(room.Min, room.Min + size), place, color);
        Flash = flash;
    }
}
