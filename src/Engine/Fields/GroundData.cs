namespace Gildrun.Engine;

/// <summary>The art of a battlefield, found by the map's name: a tile that repeats, ways to furnish it, and its walls.</summary>
public sealed class GroundData
{
    /// <summary>The side of a tile, in world units.</summary>
    public const float TileSide = TilePixels / PixelsPerWorldUnit;

    const float TilePixels = 1024;
    const float PixelsPerWorldUnit = 100;

    // Whoever runs at two solid things that stand nearer together than this is caught between them.
    const float LeastGap = 1.3f;

    // Half of the tiles around one: across each of its sides and corners, one of the two looks.
    static readonly (int Column, int Row)[] s_TilesBefore = [(-1, 0), (0, -1), (-1, -1), (1, -1)];

    readonly TileLayout[] m_Layouts;

    GroundData(Sheet sheet, GroundFile file)
    {
        Name = sheet.Name;
        Theme = file.Theme;
        Tile = sheet.Pictures[0];
        Growth = Enum.Parse<Growth>(file.Grow, ignoreCase: true);
        Inside = Area.Around(Vector2.Zero, new Vector2(TileSide - 2 * file.Inset / PixelsPerWorldUnit, TileSide));
        m_Layouts = [.. file.Layouts.Select(layout => new TileLayout(
            Place(layout.Props),
            [.. layout.Pieces.Select(piece => new PlacedPiece(piece.Name, InWorld(piece.X, piece.Y)))],
            [.. layout.Spots.Select(spot => InWorld(spot[0], spot[1]))]))];
        m_Layouts = [.. m_Layouts.Select((layout, index) =>
            layout with { Props = [.. layout.Props.Where(prop => HasRoom(prop, index))] })];
        SideWall = Place(file.Walls["l"]);
        CrossWall = Place(file.Walls["t"]);
    }

    public string Name { get; }
    public string Theme { get; }
    public Growth Growth { get; }
    public Picture Tile { get; }

    /// <summary>The part of a tile that lies between its walls, around its middle.</summary>
    public Area Inside { get; }

    /// <summary>The pieces of all its layouts.</summary>
    public IEnumerable<PlacedPiece> Pieces => m_Layouts.SelectMany(layout => layout.Pieces);

    /// <summary>The pieces along one tile's side, and along its top from corner to corner; none where the ground goes on.</summary>
    internal PlacedProp[] SideWall { get; }

    internal PlacedProp[] CrossWall { get; }

    /// <summary>The tile on which a point lies. Tile 0,0 has its middle at the ground's own 0,0.</summary>
    public static (int Column, int Row) TileAt(Vector2 point) =>
        ((int)MathF.Floor(point.X / TileSide + 0.5f), (int)MathF.Floor(point.Y / TileSide + 0.5f));

    public static Vector2 MiddleOf(int column, int row) => new Vector2(column, row) * TileSide;

    /// <summary>How a tile is furnished: always the same way, and never like one beside it.</summary>
    public TileLayout LayoutOf(int column, int row) => m_Layouts[IndexOf(column, row)];

    public override string ToString() => Name;

    [ReadsAsset]
    static GroundData? Read(string path) =>
        Sheet.Find("Grounds", path) is { StandsAlone: true } sheet ? new GroundData(sheet, sheet.Data<GroundFile>()) : null;

    static Vector2 InWorld(float x, float y) => new Vector2(x - TilePixels / 2, TilePixels / 2 - y) / PixelsPerWorldUnit;

    int IndexOf(int column, int row) => (int)Maths.Repeat(column + 2 * row, m_Layouts.Length);

    // The props of one tile know of each other, but not of those on the next.
    bool HasRoom(PlacedProp prop, int layout) => prop.Art.Solid.X <= 0 || !Array.Exists(s_TilesBefore, tile =>
        m_Layouts[IndexOf(layout + tile.Column, tile.Row)].Props.Any(other =>
            other.Art.Solid.X > 0 && Vector2.Distance(prop.Position, other.Position + MiddleOf(tile.Column, tile.Row)) < LeastGap));

    PlacedProp[] Place(PlaceFile[] places) => [.. places.Select(place => new PlacedProp(
        Assets.Find<PropArt>($"{Theme}/{place.Name}") ?? throw new InvalidDataException($"{Theme} has no {place.Name}"),
        InWorld(place.X, place.Y), place.Mirrored))];

    sealed record GroundFile(string Theme, string Grow, int Inset, LayoutFile[] Layouts, Dictionary<string, PlaceFile[]> Walls);

    sealed record LayoutFile(PlaceFile[] Props, PlaceFile[] Pieces, float[][] Spots);

    sealed record PlaceFile(string Name, float X, float Y, bool Mirrored);
}
