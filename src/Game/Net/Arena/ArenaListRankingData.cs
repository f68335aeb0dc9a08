namespace Gildrun.Net.Arena;

/// <summary>A page of the arena's ranking, with the player's own place and the tiers.</summary>
public sealed class ArenaListRankingData : Paged
{
    public List<ArenaPlayerRankingData> playerRanking = [];
    public List<ArenaRankingData> ranking = [];
    public List<ArenaPlayerRankingData> serverRanking = [];
}
