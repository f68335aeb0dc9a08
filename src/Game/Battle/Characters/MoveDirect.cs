namespace Gildrun.Battle.Characters;

/// <summary>A side; its number is the sign of x.</summary>
public enum MoveDirect { Left = -1, None, Right }
