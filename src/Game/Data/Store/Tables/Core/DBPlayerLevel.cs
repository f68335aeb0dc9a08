namespace Gildrun.Data;

/// <summary>The EXP needed for one account level, and its reward.</summary>
[RefreshedAs("player_level", HasIds = false)]
public sealed class DBPlayerLevel : ConfigRow
{
    public int level;
    public long xp;
    public List<ItemRewardDataConfig> rewards = [];
    public int reward_amount;

    public override string getId() => $"{level}";
}
