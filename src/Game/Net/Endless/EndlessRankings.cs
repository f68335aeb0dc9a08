namespace Gildrun.Net;

/// <summary>One player's best endless run of a season.</summary>
public sealed class EndlessUserRanking
{
    public int id;
    public int player_endless_mode_id;
    public int floor;
    public float time_play;
    public List<EndlessHeroInfo> team_formation = [];
    public EndlessWeaponInfo? weapon;
    public string playerUid = "";
    public string username = "";
    public string avatar = "";
    public string email = "";
    public int season_id;

    /// <summary>The place, as decimal text.</summary>
    public string ranking = "";
}

/// <summary>The player's endless place.</summary>
public sealed class EndlessRankData
{
    public int rank;
}

/// <summary>The answer to a request for the player's endless place in a time frame.</summary>
public sealed class GetRankEndlessResponse : DataResponse<EndlessRankData>;

/// <summary>The ranking of one endless season, with the player's own entry apart.</summary>
public sealed class EndlessCurrentRankData
{
    public int season_number;
    public List<EndlessUserRanking> season_ranking = [];
    public EndlessUserRanking? user_ranking;
}

/// <summary>The answer to a request for the current or the most recent endless ranking.</summary>
public sealed class GetEndlessCurrentRankData : DataResponse<EndlessCurrentRankData>;
