namespace Gildrun.Engine;

/// <summary>One corner of a quad: where it lies, which point of the picture it shows (0,0 lower left to 1,1), and its colour.</summary>
public readonly record struct Corner(Vector2 Position, Vector2 Uv, Color Color);
