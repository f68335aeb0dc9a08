namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>How often and where a world lays traps.</summary>
public sealed class TrapSpawnConfig
{
    public int traps_per_spawn = 3;
    public float trap_spawn_interval = 20;
    public float trap_spawn_distance_min;
    public float trap_spawn_distance_max = 2;
    public List<TrapRateConfig> trap_rate = [];
}
