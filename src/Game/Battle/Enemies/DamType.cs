namespace Gildrun.Battle.Enemies;

/// <summary>The kind of a hit.</summary>
public enum DamType { Default = -1, Bullet, Melee, Electric, Laser, Burn, Chasm, Poison, AOE }
