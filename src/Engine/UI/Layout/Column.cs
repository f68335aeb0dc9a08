namespace Gildrun.Engine;

/// <summary>Puts its children one below another.</summary>
public sealed class Column() : LineLayout(Vector2.UnitY, Anchor.Top);
