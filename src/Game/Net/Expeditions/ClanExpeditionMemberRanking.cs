/*
 * Forms one row of the list in ClanMemberRankingResponse. Here rank is a number and ranking a
 * text, and nothing in the class keeps the two in step.
 */
namespace Gildrun.Net.Expeditions;

/// <summary>One member's place in the expedition.</summary>
public sealed class ClanExpeditionMemberRanking
{
    public int clan_id;
    public string clan_name = "";
    public int clan_level;
    public int total_medal;
    public int rank;
    public int season_number_id;
    public string player_uid = "";
    public int stage;
    public int can_play_challenge;
    public int best_achievement;
    public string username = "";
    public int level;
    public string ranking = "";
    public string avatar = "";
}
