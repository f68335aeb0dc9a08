namespace Gildrun.Config;

/// <summary>The traps that can appear on a battlefield.</summary>
public enum TrapType { None, HypnoShroom, BlackHoleTrap, SpikeTrap, ThornvineTrap, ScarecrowTrap, HandcuffTrap }
