namespace Gildrun.Net;

/// <summary>One endless season.</summary>
public sealed class EndlessSeasonInfoData
{
    public int id;
    public int season_number;
    public DateTime start_date;
    public DateTime end_date;
    public DateTime createdAt;
    public DateTime updatedAt;
    public EndlessSeasonInfoData_Smaller? data;
}

/// <summary>The rules of an endless season.</summary>
public sealed class EndlessSeasonInfoData_Smaller
{
    public string perk_ban = "";
    public int perk_limit = 6;
}

/// <summary>The answer to a request for the running endless season.</summary>
public sealed class EndlessSeasonInfoResponse : DataResponse<EndlessSeasonInfoData>;

/// <summary>One hero of an endless team.</summary>
public sealed class EndlessHeroInfo
{
    public string name_code = "";
    public int level;
    public int evolve;
}

/// <summary>The weapon of an endless team.</summary>
public sealed class EndlessWeaponInfo
{
    public string name_code = "";
    public int level;
    public int rarity;
}

/// <summary>The wrapper in which the server sends the player's endless entry.</summary>
public sealed class EndlessUserInfo
{
    public EndlessUserInfoData? data;
}

/// <summary>The team that a player entered for an endless season.</summary>
public sealed class EndlessUserInfoData
{
    public int id;
    public List<EndlessHeroInfo> team_formation = [];
    public EndlessWeaponInfo? weapon;
    public string playerUid = "";
    public int season_id;
    public bool is_received_gift;
    public DateTime createdAt;
    public DateTime updatedAt;
}

/// <summary>The answer to a request for the player's endless entry.</summary>
public sealed class EndlessPlayerInfoResponse : DataResponse<EndlessUserInfo>;

/// <summary>The answer to entering a team for the endless season.</summary>
public sealed class CreateEndlessPlayerResponse : DataResponse<EndlessUserInfoData>;
