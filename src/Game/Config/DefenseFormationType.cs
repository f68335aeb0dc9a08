namespace Gildrun.Config;

/// <summary>How the things to defend stand on the map.</summary>
public enum DefenseFormationType { Default, Horizontal2, Vertical2, Triangular, TriangularInvert, Square }
