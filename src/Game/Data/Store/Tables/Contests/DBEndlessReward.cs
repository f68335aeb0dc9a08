namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What a rank in endless mode is paid.</summary>
[RefreshedAs("endless_reward")]
public sealed class DBEndlessReward : RankRewardRow;
