namespace Gildrun.Data.Store.Tables.Battle;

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
