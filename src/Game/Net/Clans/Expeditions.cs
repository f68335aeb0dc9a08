namespace Gildrun.Net;

/// <summary>One season of the clan expedition.</summary>
public sealed class ClanBattleSeasonData
{
    public int id;
    public int season_number;

    /// <summary>In UTC, like <see cref="to"/>.</summary>
    public DateTime from;

    public DateTime to;
    public int is_actived;
    public string createdAt = "";
    public string updatedAt = "";
}

/// <summary>The answer to a request for the running expedition season.</summary>
public sealed class ClanBattleSeasonResponse : DataResponse<ClanBattleSeasonData>;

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

/// <summary>The answer to reading, making or changing a clan's expedition entry.</summary>
public sealed class ClanChallengeModeResponse : DataResponse<ClanChallengeModeData>;

/// <summary>How one member stands in the expedition.</summary>
public sealed class PlayerClanChallengeModeData
{
    public int id;
    public int clan_id;
    public int season_number_id;
    public string player_uid = "";
    public int rank;
    public int total_medal;
    public int stage;
    public int can_play_challenge;
    public int slot_remain_phase3;
    public string createdAt = "";
    public string updatedAt = "";
    public PlayerClanChallengeChestData reward_phase2 = new();
    public PlayerClanChallengeChestData reward_phase3 = new();
}

/// <summary>The numbers of the chests already claimed in one phase of the expedition.</summary>
public sealed class PlayerClanChallengeChestData
{
    public List<int> chest_data = [];
}

/// <summary>The answer to reading, making or changing the player's expedition entry.</summary>
public sealed class PlayerClanChallengeModeResponse : DataResponse<PlayerClanChallengeModeData>;

/// <summary>The expedition entries of all members of a clan.</summary>
public sealed class ListPlayerClanChallengeModeResponse : DataResponse<List<PlayerClanChallengeModeData>>;
