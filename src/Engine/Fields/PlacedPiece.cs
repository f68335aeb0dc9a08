namespace Gildrun.Engine;

/// <summary>Something that acts, by the name of its template, at its place in world units from the middle of a tile.</summary>
public readonly record struct PlacedPiece(string Name, Vector2 Position);
