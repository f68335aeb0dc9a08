/*
 * Forms one row of the list in ClanRankingResponse, with rank as a number and ranking as a
 * separate text.
 */
namespace Gildrun.Net.Expeditions;

/// <summary>One clan's place in the expedition.</summary>
public sealed class ClanExpeditionRanking
{
    public int clan_id;
    public string clan_name = "";
    public int clan_level;
    public int rank;
    public int total_medal;
    public int difficulty;
    public int phase;
    public string ranking = "";
    public string clan_avatar_namecode = "";
}
