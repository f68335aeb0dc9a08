namespace Gildrun.Battle.Field.Maps;

/// <summary>Where a map goes on for ever: to all sides, nowhere, or up and down between two walls.</summary>
public enum MapExpandType { Infinity, Square, OnlyVertical }
