namespace Gildrun.Data;

/// <summary>How big a foe an enemy is.</summary>
public enum EnemyRank { Mob, Boss, Elite }

/// <summary>What a hit can do beside its damage.</summary>
public enum DamEffect { None, Fire, Ice, PoisonSmoke, Poison, Stun, SmallElectric, Firework, Bleed }

/// <summary>How the bullets of one shot are spread: in a fan around the aim, or all round.</summary>
public enum FireType { None, SpreadShoot, RoundShoot }
