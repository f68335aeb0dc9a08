namespace Gildrun.Engine;

/// <summary>
/// The floor of a battlefield, as far as the eye sees, and the walls where it is closed. It blocks nobody: that is the game's to do.
/// </summary>
public sealed class Ground : Drawable
{
    const int BackWalls = 1, FrontWall = 2;

    // How far beyond the view a piece of wall may stand and still reach into it.
    const float WallReach = 2;

    public Ground() => Order = Orders.Ground;

    public GroundData? Data { get; set; }

    /// <summary>The size of what the walls enclose, around the object; unless given, as they stand on one tile.</summary>
    public Vector2? Enclosure { get; set; }

    /// <summary>The lines on which the walls stand, around the object. To a side without a wall it means nothing.</summary>
    public Area Inside => Area.Around(Vector2.Zero, Enclosure ?? Data?.Inside.Size ?? Vector2.Zero);

    internal override void Enlist(DrawList list)
    {
        list.Add(this, Order);
        list.Add(this, Orders.BackWalls, part: BackWalls);
        list.Add(this, Orders.FrontWalls, part: FrontWall);
    }

    internal override void DrawPart(Painter painter, int part)
    {
        if (Data is not { } data) return;

        var inside = Inside;
        var seen = Seen(painter).Grown(WallReach);
        if (part == 0) Draw(painter);
        if (part == BackWalls || IsOverlaid)
        {
            DrawCrossWall(painter, data.CrossWall, inside, inside.Max.Y);
            DrawSideWall(painter, data, inside, seen, inside.Min.X);
            DrawSideWall(painter, data, inside, seen, inside.Max.X);
        }
        if (part == FrontWall || IsOverlaid) DrawCrossWall(painter, data.CrossWall, inside, inside.Min.Y);
    }

    protected override void Draw(Painter painter)
    {
        var tile = Area.Around(Vector2.Zero, new Vector2(GroundData.TileSide));
        if (Data is not null) painter.Repeat(Data.Tile, Data.Tile.Bounds, Seen(painter), tile, DrawnPlace, Color);
    }

    Area Seen(Painter painter) =>
        Matrix3x2.Invert(DrawnPlace * painter.View, out var fromPixels) ? painter.Clip.Transformed(fromPixels) : default;

    void DrawSideWall(Painter painter, GroundData data, in Area inside, in Area seen, float x)
    {
        if (data.SideWall is not [var piece, _, ..]) return;

        float step = GroundData.TileSide / (data.SideWall.Length - 1), top = inside.Max.Y;
        int pieces = (int)MathF.Round(inside.Height / step);
        var first = (int)((top - seen.Max.Y) / step);
        var last = (int)((top - seen.Min.Y) / step);
        if (data.Growth == Growth.None)
        {
            first = 0;
            last = pieces;
            step = inside.Height / pieces;
        }
        DrawRun(painter, piece.Art, null, new Vector2(x, top), new Vector2(0, -step), first, last);
    }

    void DrawCrossWall(Painter painter, PlacedProp[] wall, in Area inside, float y)
    {
        if (wall is not [var corner, var piece, ..]) return;

        int last = (int)MathF.Round(inside.Width / GroundData.TileSide * (wall.Length - 1));
        var end = corner with { Position = new Vector2(0, corner.Position.Y - piece.Position.Y) };
        DrawRun(painter, piece.Art, end, new Vector2(inside.Min.X, y), new Vector2(inside.Width / last, 0), 0, last);
    }

    // All outlines of a run come first, so that its pieces melt into one.
    void DrawRun(Painter painter, PropArt piece, PlacedProp? end, Vector2 start, Vector2 step, int first, int last)
    {
        var place = DrawnPlace;
        foreach (bool outlines in (ReadOnlySpan<bool>)[true, false])
        {
            for (int i = first; i <= last; i++)
            {
                var (art, shift, mirrored) =
                    (i == first || i == last ? end : null) ?? new PlacedProp(piece, Vector2.Zero, int.IsOddInteger(i));
                var own = Matrix3x2.CreateScale(new Vector2(mirrored ? -1 : 1, 1) / Picture.UnitsPerWorldUnit);
                own.Translation = start + step * i + shift;
                if ((outlines ? art.Cutout.Outline : art.Cutout.Colours) is { } picture) painter.Draw(picture, own * place, Color);
            }
        }
    }
}
