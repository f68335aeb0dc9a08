namespace Gildrun.Engine;

/// <summary>Where a battlefield goes on for ever: to all sides, up and down between two walls, or nowhere.</summary>
public enum Growth { All, Up, None }
