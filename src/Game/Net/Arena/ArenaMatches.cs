namespace Gildrun.Net;

/// <summary>One opponent in the arena, whose team stands in six JSON texts.</summary>
public sealed class ArenaCompetitorData
{
    public int level;
    public string competitor_uid = "";

    /// <summary>The short id that players tell one another.</summary>
    public string game_id = "";

    public string username = "";
    public int total_point;
    public string avatar = "";

    /// <summary>Above 0 once the player has beaten this opponent.</summary>
    public int is_fought;

    public float total_power;
    public string arena_heros = "";
    public string weapons = "";
    public string alchemys = "";
    public string pets = "";
    public string hero_bonuses = "";
    public string player_upgrade = "";
}

/// <summary>The opponents on offer in the arena.</summary>
public sealed class GetListCompetitorResponse : BaseResponse
{
    public List<ArenaCompetitorData> data = [];
}

/// <summary>One past fight in the arena.</summary>
public sealed class ArenaRecordData
{
    public string avatar = "";
    public string username = "";
    public int is_win;
    public float total_power;
    public int point;
    public DateTime createdAt;
}

/// <summary>The fights that the player began, and those that others began.</summary>
public sealed class GetArenaRecordData
{
    public List<ArenaRecordData> list_attack = [];
    public List<ArenaRecordData> list_defense = [];
}

/// <summary>The answer to a request for the player's past arena fights.</summary>
public sealed class GetArenaRecordResponse : DataResponse<GetArenaRecordData>;
