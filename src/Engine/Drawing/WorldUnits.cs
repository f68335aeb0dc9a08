namespace Gildrun.Engine;

/// <summary>
/// Put on a scaled object under a canvas, it lets a template of the world stand there unchanged:
/// what is below it keeps its size in world units, instead of being enlarged to the canvas's.
/// </summary>
public sealed class WorldUnits : Component;
