namespace Gildrun.Net.Rankings;

/// <summary>A season event's leaderboards by coins and by tokens, and the player's own entries.</summary>
public sealed class SeasonEventRankData
{
    public List<SeasonEventRankInfo> rankByCoin = [];
    public List<SeasonEventRankInfo> rankByToken = [];
    public List<SeasonEventRankInfo> rankByUser = [];
}
