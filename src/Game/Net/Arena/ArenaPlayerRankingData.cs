namespace Gildrun.Net.Arena;

/// <summary>One ranked player of the arena.</summary>
public sealed class ArenaPlayerRankingData
{
    public int id;
    public int pvp_season_id;
    public string playerUid = "";
    public int total_point;
    public string username = "";
    public int level;
    public float total_power;

    /// <summary>The place, as decimal text.</summary>
    public string ranking = "";

    public string avatar = "";
}
