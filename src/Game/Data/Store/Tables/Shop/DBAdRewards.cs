using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Shop;

/// <summary>One step of the ladder of ad rewards.</summary>
[RefreshedAs("ad_rewards")]
public sealed class DBAdRewards : ConfigRow
{
    public int reward_id;
    public int goal;
    public List<ItemRewardDataConfig> rewards = [];
    public AdRewardsData data = new();

    /// <summary>A copy that shares the reward list.</summary>
    public DBAdRewards Clone() => (DBAdRewards)MemberwiseClone();
}
