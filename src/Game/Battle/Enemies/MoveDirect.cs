namespace Gildrun.Battle.Enemies;

/// <summary>The side that someone faces, as the sign of x.</summary>
public enum MoveDirect { Left = -1, None, Right }
