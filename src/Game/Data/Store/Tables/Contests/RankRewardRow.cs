using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What a bracket of a leaderboard is paid, both bounds included.</summary>
public abstract class RankRewardRow : ConfigRow
{
    public int rank_min;
    public int rank_max;
    public List<ItemRewardDataConfig> rewards = [];
    public RankRewardData data = new();
}
