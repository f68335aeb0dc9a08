namespace Gildrun.Data;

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

/// <summary>How an enemy stands on the ball game's board.</summary>
public sealed class DBBouncewickEnemyData
{
    public float animScale = 1;
    public float positionOffset;
}
