namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What an arena rank is paid at the end of the season.</summary>
[RefreshedAs("pvp_reward")]
public sealed class DBArenaReward : ArenaRewardRow;
