namespace Gildrun.Battle.Field.Maps;

/// <summary>What the posts of a boss fence are made of.</summary>
public enum FenceType { Wooden, Thorn }
