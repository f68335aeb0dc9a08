namespace Gildrun.Engine;

/// <summary>A prop at its place, in world units from the middle of a tile.</summary>
public readonly record struct PlacedProp(PropArt Art, Vector2 Position, bool Mirrored);
