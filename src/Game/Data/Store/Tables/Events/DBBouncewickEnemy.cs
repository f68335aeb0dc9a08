namespace Gildrun.Data.Store.Tables.Events;

/// <summary>An enemy of the ball game.</summary>
[RefreshedAs("bouncewick_enemy")]
public sealed class DBBouncewickEnemy : ConfigRow
{
    public string name_code = "";
    public string enemy_rank = "";
    public string atk_type = "";
    public float atk;
    public float hp;
    public DBBouncewickEnemyData data = new();
}
