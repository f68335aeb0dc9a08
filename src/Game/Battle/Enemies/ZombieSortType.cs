namespace Gildrun.Battle.Enemies;

/// <summary>What enemies are ranked by.</summary>
public enum ZombieSortType { HP, Distance }
