namespace Gildrun.Net.Expeditions;

/// <summary>How a clan stands in the expedition.</summary>
public sealed class ClanChallengeModeData
{
    public int id;
    public int season_number_id;
    public int clan_id;
    public int total_medal;
    public int rank;

    /// <summary>1 is easy, 2 normal, 3 hard.</summary>
    public int difficulty;

    public int phase;
    public string createdAt = "";
    public string updatedAt = "";
}
