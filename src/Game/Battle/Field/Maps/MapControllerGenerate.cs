using System.Numerics;
using Gildrun.Config;

namespace Gildrun.Battle.Field;

/// <summary>A battlefield: its ground and walls, the props around the view, and the boxes and traps that turn up near the hero.</summary>
public sealed partial class MapControllerGenerate : Component
{
    const string TemplatePath = "LevelDesign/MapDesign/Battlefield";

    /// <summary>How far beyond the view tiles are furnished. They are cleared a tile further out, so that no border flickers.</summary>
    const float Ahead = GroundData.TileSide / 2;

    /// <summary>How thick the walls are painted, and how far from them a box or a trap stays.</summary>
    const float WallThickness = 0.5f, SpotMargin = 0.5f;

    /// <summary>How much is seen behind the walls: more at the top and bottom, where the interface lies over the world.</summary>
    public Vector2 Surround = new(1.2f, 4.2f);

    /// <summary>The room between the walls of a closed map.</summary>
    public Vector2 Court = new(11, 13);

    public Template? PropTemplate;

    /// <summary>What a prop goes up in when it makes room for a boss.</summary>
    public Template? PropPoof;

    [Child] public BossFence m_BossFence = null!;
    [Child] Ground m_Ground = null!;
    [Child] Enclosure m_Walls = null!;

    readonly Dictionary<(int X, int Y), MapPart> m_Parts = [];
    GroundData m_Data = null!;
    (int, int, int, int)? m_LaidRange;

    // Counts downwards, because waves number their groups upwards, and a box carries its tile as its group.
    int m_LastPartID;

    public MapPartType m_MapPartType { get; private set; }
    public MapExpandType m_MapExpandType { get; private set; }

    /// <summary>The kind of land that it is, such as "forest".</summary>
    public string Theme => m_Data.Theme;

    /// <summary>The side of a tile.</summary>
    public float m_ExpandDistance => GroundData.TileSide;

    public bool m_LimitX => m_MapExpandType != MapExpandType.Infinity;
    public bool m_LimitY => m_MapExpandType == MapExpandType.Square;

    /// <summary>The room between the walls; it has no extent along an open axis.</summary>
    public Area Inside { get; private set; }

    /// <summary>What the camera may show, along the axes that have walls.</summary>
    public Area Seen => Area.Around(Inside.Center, Inside.Size + 2 * Surround);

    public BoxCollider m_WallLeft => m_Walls.Left;
    public BoxCollider m_WallRight => m_Walls.Right;
    public BoxCollider m_WallTop => m_Walls.Top;
    public BoxCollider m_WallBottom => m_Walls.Bottom;

    /// <summary>The tiles that are furnished, or have something to remember.</summary>
    public IReadOnlyCollection<MapPart> m_AllMapParts => m_Parts.Values;

    /// <summary>Lays a map around the world's origin. Null for one that has no ground.</summary>
    public static MapControllerGenerate? Create(MapPartType type, SceneObject? parent = null, float? courtHeight = null)
    {
        if (type == MapPartType.None || Assets.Load<GroundData>(type.ToString()) is not { } data) return null;
        var map = Template.Load(TemplatePath)?.Instantiate<MapControllerGenerate>(parent);
        if (courtHeight is { } height) map?.Court.Y = height;
        map?.InitializeMap(type, data);
        return map;
    }

    /// <summary>The nearest point that is at least a margin away from the walls.</summary>
    public Vector2 KeepInside(Vector2 point, float margin = 0)
    {
        var kept = Inside.Grown(-margin).Clamp(point);
        return new Vector2(m_LimitX ? kept.X : point.X, m_LimitY ? kept.Y : point.Y);
    }

    /// <summary>The tile whose middle is nearest to a point.</summary>
    public (int X, int Y) SearchMapPartFromPos(Vector2 point)
    {
        var (column, row) = GroundData.TileAt(point);
        return (m_LimitX ? 0 : column, m_LimitY ? 0 : row);
    }

    /// <summary>Nothing is left inside the fence that the hero could be caught on while he dodges.</summary>
    public void ClearArena()
    {
        foreach (var part in m_Parts.Values) part.MakeRoomFor(m_BossFence, PropPoof);
    }

    /// <summary>Takes the map off the field, and gives back what it has borrowed from the pool.</summary>
    public void TakeAway()
    {
        foreach (var part in m_Parts.Values) part.Clear();
        m_BossFence.HideFence();
        Object.Destroy();
    }

    protected override void OnLateFrame() => LayTiles();

    void InitializeMap(MapPartType type, GroundData data)
    {
        Object.Name = type.ToString();
        m_MapPartType = type;
        m_Data = data;
        m_Ground.Data = data;
        (m_MapExpandType, var room) = data.Growth switch
        {
            Growth.None => (MapExpandType.Square, Court),
            Growth.Up => (MapExpandType.OnlyVertical, new Vector2(data.Inside.Width - WallThickness, 0)),
            _ => (MapExpandType.Infinity, Vector2.Zero),
        };
        if (m_LimitY) m_Ground.Enclosure = room + new Vector2(WallThickness);
        Inside = Area.Around(Vector2.Zero, room);
        m_Walls.Build(room, m_LimitX, m_LimitY);
        m_BossFence.FitTo(this, data.Theme);
        GamePrefabManager.CreateRecyleBin(PropTemplate, 0);
        LayTiles();
    }

    void LayTiles()
    {
        var view = Camera.Main?.View ?? default;
        var (low, high) = (SearchMapPartFromPos(view.Grown(Ahead).Min), SearchMapPartFromPos(view.Grown(Ahead).Max));
        if (m_LaidRange == (low.X, low.Y, high.X, high.Y)) return;
        m_LaidRange = (low.X, low.Y, high.X, high.Y);

        foreach (var ((x, y), part) in m_Parts)
        {
            if (x >= low.X - 1 && x <= high.X + 1 && y >= low.Y - 1 && y <= high.Y + 1) continue;
            part.Clear();
            if (part.IsUntouched) m_Parts.Remove((x, y));
        }
        for (int y = low.Y; y <= high.Y; y++)
        {
            for (int x = low.X; x <= high.X; x++) Furnish(PartAt((x, y)));
        }
        if (m_BossFence.Object.ActiveSelf) ClearArena();
    }

    void Furnish(MapPart part)
    {
        if (part.IsLaid) return;
        part.Lay(PropTemplate, Object);
        if (m_HasPieces) part.Pieces.Lay(this);
    }

    MapPart PartAt((int X, int Y) tile)
    {
        if (m_Parts.TryGetValue(tile, out var part)) return part;
        var layout = m_Data.LayoutOf(tile.X, tile.Y);
        if (m_LimitX) layout = layout with { Spots = [.. layout.Spots.Where(IsClearOfWalls)] };
        return m_Parts[tile] = new MapPart(--m_LastPartID, GroundData.MiddleOf(tile.X, tile.Y), layout);
    }

    bool IsClearOfWalls(Vector2 spot) => KeepInside(spot, SpotMargin) == spot;
}
