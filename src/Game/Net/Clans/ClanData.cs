using Gildrun.Core;

namespace Gildrun.Net;

/// <summary>One clan.</summary>
public sealed class ClanData
{
    public int id;
    public string clan_name = "";
    public int clan_max_member;
    public int clan_current_member;
    public int clan_level;
    public long clan_exp;
    public string clan_avatar_namecode = "";
    public string clan_desc = "";

    /// <summary>The key of a text that says the same in the player's language. Not every server sends one.</summary>
    public string clan_desc_term = "";

    /// <summary>1 when joining needs the leader's approval.</summary>
    public int request_type;

    public int request_level;
    public int create_fee;
    public int can_play_challenge;
    public string total_medal_clan_sum = "";
    public string clan_avatar_frame_namecode = "";
    public string createdAt = "";
    public string updatedAt = "";

    /// <summary>The clan's own words for a label; none when it has not written any.</summary>
    public string Motto => Markup.Neutral(LanguageUtils.GetLocalizeString(clan_desc_term, clan_desc, LanguageCategory.Clan));
}

/// <summary>A clan with its members.</summary>
public class BaseClanData
{
    public ClanData? clan;
    public List<ClanMember> clanMembers = [];
}

/// <summary>The answer to most changes of a clan.</summary>
public sealed class BaseClanResponse : DataResponse<BaseClanData>;

/// <summary>The player's clan: there is one when the data is present and has room for members.</summary>
public sealed class CheckClanInfoResponse : DataResponse<ClanData>;

/// <summary>A clan with its members and its leader.</summary>
public sealed class GetClanDetailData : BaseClanData
{
    public ClanMember? clanAdmin;

    /// <summary>The player has asked to join it, and has no answer yet. Not every server tells.</summary>
    public bool has_asked;

    /// <summary>Told to the leader: whom he has to remove before the clan can end. Not every server tells.</summary>
    public List<string> kept_by = [];

    /// <summary>Told to the leader: gear that nobody took lies in the chat, and goes back to its givers when the clan ends.</summary>
    public bool has_gifts;
}

/// <summary>The answer to a request for a clan's details.</summary>
public sealed class GetClanDetailResponse : DataResponse<GetClanDetailData>;

/// <summary>A page of found clans.</summary>
public sealed class SearchClanData : Paged
{
    public List<ClanData> clan = [];
}

/// <summary>The answer to a search for clans.</summary>
public sealed class SearchClanResponse : DataResponse<SearchClanData>;

/// <summary>The player's clan tokens and what was bought with them this season.</summary>
public sealed class PlayerClanPropertyData
{
    public int id;
    public string player_uid = "";
    public int clan_token;
    public Dictionary<string, int> slot_buy_season = [];
    public string createdAt = "";
    public string updatedAt = "";
}

/// <summary>The answer to reading or changing the player's clan tokens.</summary>
public sealed class PlayerClanResponse : DataResponse<PlayerClanPropertyData>;
