namespace Gildrun.Data;

/// <summary>An enemy or a boss.</summary>
[RefreshedAs("enemy")]
public sealed class DBEnemy : ConfigRow
{
    public string name_code = "";
    public string type = "";
    public string move_type = "";
    public string atk_type = "";
    public float hp;

    /// <summary>Damage of a shot.</summary>
    public float atk_ds;

    /// <summary>Damage of a touch.</summary>
    public float atk_dm;

    public float move_speed;
    public float atk_cd;
    public float spawn_radius;
    public string drop = "";
    public DBEnemyData? data;
}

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
