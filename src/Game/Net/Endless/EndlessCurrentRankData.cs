namespace Gildrun.Net.Endless;

/// <summary>The ranking of one endless season, with the player's own entry apart.</summary>
public sealed class EndlessCurrentRankData
{
    public int season_number;
    public List<EndlessUserRanking> season_ranking = [];
    public EndlessUserRanking? user_ranking;
}
