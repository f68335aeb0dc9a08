namespace Gildrun.Battle.Enemies.Damage;

/// <summary>When an enemy's blast strikes: as it starts, as it ends, or at a time of its own.</summary>
public enum EnemyEXAOETime { Start, End, Custom }
