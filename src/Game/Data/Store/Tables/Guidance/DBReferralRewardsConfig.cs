namespace Gildrun.Data;

/// <summary>The reward for so many referred friends.</summary>
[RefreshedAs("referral_rewards")]
public sealed class DBReferralRewardsConfig : ConfigRow
{
    public int reward_id;
    public int goal;
    public List<ItemRewardDataConfig> rewards = [];
    public DBData? data;
}
