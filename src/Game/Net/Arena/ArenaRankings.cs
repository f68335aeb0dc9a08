namespace Gildrun.Net;

/// <summary>One tier of the arena and the places that belong to it.</summary>
public sealed class ArenaRankingData
{
    public int id;
    public string rank_name = "";
    public string name_code = "";
    public int is_actived;
    public int rank_min;
    public int rank_max;
}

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

/// <summary>A page of the arena's ranking, with the player's own place and the tiers.</summary>
public sealed class ArenaListRankingData : Paged
{
    public List<ArenaPlayerRankingData> playerRanking = [];
    public List<ArenaRankingData> ranking = [];
    public List<ArenaPlayerRankingData> serverRanking = [];
}

/// <summary>The answer to a request for the arena's ranking.</summary>
public sealed class ArenaListRankingResponse : DataResponse<ArenaListRankingData>;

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

/// <summary>The answer to the question how the last arena season ended for the player.</summary>
public sealed class CheckRankingResponse : DataResponse<CheckRankingData>;

/// <summary>One season of the arena.</summary>
public sealed class GetArenaSeasonData
{
    public int id;
    public int season_number;
    public int is_actived;
    public int is_send_reward;
    public DateTime from;
    public DateTime to;
}

/// <summary>The answer to a request for a season of the arena.</summary>
public sealed class GetArenaSeasonResponse : DataResponse<GetArenaSeasonData>;
