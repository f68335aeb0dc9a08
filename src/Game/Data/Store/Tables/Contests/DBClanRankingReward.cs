namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What a rank in the clan expedition is paid.</summary>
[RefreshedAs("clan_challengemode_reward")]
public sealed class DBClanRankingReward : RankRewardRow
{
    public int difficulty;
}
