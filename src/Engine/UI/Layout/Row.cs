namespace Gildrun.Engine;

/// <summary>Puts its children side by side, from left to right.</summary>
public sealed class Row() : LineLayout(Vector2.UnitX, Anchor.Center);
