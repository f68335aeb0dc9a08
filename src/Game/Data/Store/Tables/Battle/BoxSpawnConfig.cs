namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>How often and where a world puts breakable boxes.</summary>
public sealed class BoxSpawnConfig
{
    public float box_spawn_interval = 15;
    public int box_per_spawn = 3;
    public float box_spawn_distance_min = 0.5f;
    public float box_spawn_distance_max = 2;
}
