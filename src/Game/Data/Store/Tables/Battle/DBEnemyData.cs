namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>An enemy's gun, lifetime and what it leaves at its death.</summary>
public sealed class DBEnemyData
{
    public string gun = "";
    public int auto_expire;
    public float expire_time = 12;
    public int spawn_outside_bound;
    public int drop_gold;
    public int default_aoe_die;
    public string aoe_type = "";
    public float aoe_time = 1;
    public float aoe_value = 1;

    /// <summary>Seconds between two of its decisions.</summary>
    public float time_update = 0.4f;

    public Dictionary<string, List<string>>? skins;
}
