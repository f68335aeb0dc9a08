namespace Gildrun.Engine;

/// <summary>To which side the lines of a text keep.</summary>
public enum TextAlign { Center, Left, Right }
