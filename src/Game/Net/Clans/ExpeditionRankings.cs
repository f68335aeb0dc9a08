namespace Gildrun.Net;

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

/// <summary>The ranking of clans at one difficulty of the expedition.</summary>
public sealed class ClanRankingResponse : DataResponse<List<ClanExpeditionRanking>>;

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

/// <summary>The ranking of one clan's members in the expedition.</summary>
public sealed class ClanMemberRankingResponse : DataResponse<List<ClanExpeditionMemberRanking>>;
