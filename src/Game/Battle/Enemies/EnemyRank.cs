namespace Gildrun.Battle.Enemies;

/// <summary>How big a foe an enemy is.</summary>
public enum EnemyRank { Mob, Boss, Elite }
