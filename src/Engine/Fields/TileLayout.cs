namespace Gildrun.Engine;

/// <summary>One way to furnish a tile: its props, its pieces, and free spots for boxes and traps, in world units from its middle.</summary>
public sealed record TileLayout(IReadOnlyList<PlacedProp> Props, IReadOnlyList<PlacedPiece> Pieces, IReadOnlyList<Vector2> Spots);
