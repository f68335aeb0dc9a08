namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What an arena rank is paid each day.</summary>
[RefreshedAs("pvp_daily_reward")]
public sealed class DBArenaDailyReward : ArenaRewardRow;
