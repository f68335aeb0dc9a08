namespace Gildrun.Data;

/// <summary>What a bracket of a leaderboard is paid, both bounds included.</summary>
public abstract class RankRewardRow : ConfigRow
{
    public int rank_min;
    public int rank_max;
    public List<ItemRewardDataConfig> rewards = [];
    public RankRewardData data = new();
}

/// <summary>Whether a bracket is shown open-ended.</summary>
public sealed class RankRewardData
{
    public int is_last_rank;
}

/// <summary>What a rank in endless mode is paid.</summary>
[RefreshedAs("endless_reward")]
public sealed class DBEndlessReward : RankRewardRow;
