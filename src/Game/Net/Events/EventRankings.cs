namespace Gildrun.Net;

/// <summary>One player's points in a mini event.</summary>
public sealed class MiniEventRankInfo
{
    public string rank_number = "";
    public string username = "";
    public string playerUid = "";
    public string avatar = "";
    public string type = "";
    public int total;
}

/// <summary>A mini event's leaderboard, and the player's own entry as the first of a second list.</summary>
public sealed class MiniEventRankData
{
    public List<MiniEventRankInfo> rank_server = [];
    public List<MiniEventRankInfo> rank_user = [];

    /// <summary>When the ranking begins anew; a server may keep it to itself.</summary>
    public DateTime? ends_at;
}

/// <summary>The answer to a request for a mini event's leaderboard.</summary>
public sealed class GetRankMiniEventResponse : DataResponse<MiniEventRankData>;

/// <summary>One player's totals in a season event.</summary>
public sealed class SeasonEventRankInfo
{
    public string rank_number = "";
    public string username = "";
    public string playerUid = "";
    public string avatar = "";
    public string type = "";
    public string season_name = "";
    public int amount_coin;
    public int amount_token;
}

/// <summary>A season event's leaderboards by coins and by tokens, and the player's own entries.</summary>
public sealed class SeasonEventRankData
{
    public List<SeasonEventRankInfo> rankByCoin = [];
    public List<SeasonEventRankInfo> rankByToken = [];
    public List<SeasonEventRankInfo> rankByUser = [];
}

/// <summary>The answer to a request for a season event's leaderboards.</summary>
public sealed class GetRankSeasonEventResponse : DataResponse<SeasonEventRankData>;
