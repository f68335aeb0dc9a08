namespace Gildrun.Net.Arena;

/// <summary>The player's place and tier in the last arena season.</summary>
public sealed class CheckRankingData
{
    public string playerUid = "";
    public string ranking = "";
    public string name_code = "";
    public string rank_name = "";
    public string rank_min = "";
    public string rank_max = "";

    /// <summary>The place, or 0 when the player has none.</summary>
    public int GetRank() => int.TryParse(ranking, out int place) ? place : 0;
}
