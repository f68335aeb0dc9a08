namespace Gildrun.Data;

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

/// <summary>The price of an ad-reward step that is bought, and how its amount grows with the chapter.</summary>
public sealed class AdRewardsData
{
    public int price_ruby;
    public float bonus_by_chapter;
}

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

/// <summary>How a big ad prize grows with the chapter.</summary>
public sealed class DBAdRewardsBigData
{
    public float bonus_by_chapter;
}
