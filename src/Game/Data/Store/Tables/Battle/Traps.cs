namespace Gildrun.Data;

/// <summary>The traps that can appear on a battlefield.</summary>
public enum TrapType { None, HypnoShroom, BlackHoleTrap, SpikeTrap, ThornvineTrap, ScarecrowTrap, HandcuffTrap }

/// <summary>The weight of one kind of trap.</summary>
public sealed class TrapRateConfig
{
    public string trap_type = "";
    public float rate;
}

/// <summary>How often and where a world lays traps.</summary>
public sealed class TrapSpawnConfig
{
    public int traps_per_spawn = 3;
    public float trap_spawn_interval = 20;
    public float trap_spawn_distance_min;
    public float trap_spawn_distance_max = 2;
    public List<TrapRateConfig> trap_rate = [];
}
