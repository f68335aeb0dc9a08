namespace Gildrun.Data;

/// <summary>A world: how hard it is and what it pays.</summary>
[RefreshedAs("world")]
public sealed class DBWorldConfig : ConfigRow
{
    public string name_code = "";

    /// <summary>"story", "endless", "event_story" or "event_endless".</summary>
    public string type = "";

    public float enemy_scale;

    /// <summary>The world's number, unique over all types.</summary>
    public int index;

    public WorldData? data;
    public List<ItemRewardDataConfig> rewards = [];

    public override string getId() => $"{index}";
}

/// <summary>A world's scales and spawns; the lists hold a factor for each round, and a round beyond their end has factor 1.</summary>
public sealed class WorldData
{
    public float enemy_scale;
    public float perk_scale = 1;
    public float defense_hp_scale = 1;
    public List<float> hp_round_mob = [];
    public List<float> hp_round_miniboss = [];
    public List<float> hp_round_boss = [];
    public List<float> dmg_round_mob = [];
    public List<float> dmg_round_miniboss = [];
    public List<float> dmg_round_boss = [];
    public List<float> move_speed_round_mob = [];
    public List<float> move_speed_round_miniboss = [];
    public List<float> move_speed_round_boss = [];
    public List<float> bullet_speed_round_mob = [];
    public List<float> bullet_speed_round_miniboss = [];
    public List<float> bullet_speed_round_boss = [];
    public TrapSpawnConfig? trap_config;
    public BoxSpawnConfig? box_config;
    public List<ExpDropConfig> exp_config = [];
}
