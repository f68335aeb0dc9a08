namespace Gildrun.Engine;

/// <summary>One way to furnish a tile: its props, and free spots for boxes and traps, in world units from its middle.</summary>
public sealed record TileLayout(IReadOnlyList<PlacedProp> Props, IReadOnlyList<Vector2> Spots);
