namespace Gildrun.Engine;

/// <summary>Knows where every collider is. A move only marks it; it is measured again when somebody next asks.</summary>
static class Space
{
    const int LayerCount = 32;
    const int Kinds = 4;

    // A collider goes into the first grid whose cells are at least as wide as it reaches.
    static readonly float[] s_CellSizes = [1, 4, 16];
    static readonly ShapeGrid?[] s_ByKind = new ShapeGrid?[LayerCount * Kinds * s_CellSizes.Length];
    static readonly List<Collider> s_Stale = [];
    static readonly List<Collider> s_Near = [];

    public static List<ShapeGrid> Grids { get; } = [];

    public static void MarkStale(Collider collider)
    {
        collider.IsStale = true;
        s_Stale.Add(collider);
    }

    public static void CatchUp()
    {
        foreach (var collider in s_Stale)
        {
            collider.IsStale = false;
            if (collider.Visit != 0) Place(collider, collider.Measure());
        }
        s_Stale.Clear();
    }

    public static void Place(Collider collider, in Shape shape)
    {
        var extent = shape.Extent;
        collider.Shape = shape;
        collider.Box = new(shape.Center - extent, shape.Center + extent);
        GridFor(collider, MathF.Max(extent.X, extent.Y)).Put(collider, extent);
    }

    /// <summary>The colliders whose rectangles overlap the area. The list holds until the next call.</summary>
    public static List<Collider> Near(in Area area, Layer layers, bool triggers)
    {
        s_Near.Clear();
        foreach (var grid in Grids)
            if ((grid.Layer & layers) != 0 && (triggers || !grid.HoldsTriggers)) grid.Gather(area, s_Near);
        return s_Near;
    }

    /// <summary>Those that a circle may touch on its way.</summary>
    public static List<Collider> Along(Vector2 from, Vector2 to, float radius, Layer layers, bool triggers) =>
        Near(new Area(Vector2.Min(from, to), Vector2.Max(from, to)).Grown(radius), layers, triggers);

    static ShapeGrid GridFor(Collider collider, float reach)
    {
        int size = 0;
        while (size < s_CellSizes.Length - 1 && reach > s_CellSizes[size]) size++;

        var layer = collider.Object.Layer;
        var hasBody = collider.Body is not null;
        int kind = BitOperations.Log2((uint)layer) * Kinds + (collider.IsTrigger ? 2 : 0) + (hasBody ? 1 : 0);
        ref var grid = ref s_ByKind[kind * s_CellSizes.Length + size];
        if (grid is null) Grids.Add(grid = new ShapeGrid(layer, collider.IsTrigger, hasBody, s_CellSizes[size]));
        return grid;
    }

    [OnReset]
    static void Reset()
    {
        Array.Clear(s_ByKind);
        Grids.Clear();
        s_Stale.Clear();
        s_Near.Clear();
    }
}
