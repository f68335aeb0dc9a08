using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Shop;

/// <summary>A big prize for so many ads in one day.</summary>
[RefreshedAs("ad_rewards_big")]
public sealed class DBAdRewardsBig : ConfigRow
{
    public int reward_id;
    public int goal;
    public string box = "";
    public List<ItemRewardDataConfig> rewards = [];
    public DBAdRewardsBigData data = new();

    /// <summary>A copy that shares the reward list.</summary>
    public DBAdRewardsBig Clone() => (DBAdRewardsBig)MemberwiseClone();
}
