namespace Gildrun.Net.Rankings;

/// <summary>A mini event's leaderboard, and the player's own entry as the first of a second list.</summary>
public sealed class MiniEventRankData
{
    public List<MiniEventRankInfo> rank_server = [];
    public List<MiniEventRankInfo> rank_user = [];
}
