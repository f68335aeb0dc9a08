namespace Gildrun.Engine;

/// <summary>The coarse order of the world: all of a later layer lies over all of an earlier one.</summary>
public enum SortingLayer { Default, Entity }
