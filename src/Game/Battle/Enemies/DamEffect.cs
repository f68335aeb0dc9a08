namespace Gildrun.Battle.Enemies;

/// <summary>What a hit can do beside its damage.</summary>
public enum DamEffect { None, Fire, Ice, PoisonSmoke, Poison, Stun, SmallElectric, Firework, Bleed }
