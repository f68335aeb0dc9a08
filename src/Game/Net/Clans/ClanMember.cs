namespace Gildrun.Net;

/// <summary>A member of a clan, or a player who asks to become one.</summary>
public sealed class ClanMember
{
    public int id;
    public int clan_id;
    public string player_uid = "";
    public string username = "";
    public string avatar = "";
    public int level;

    /// <summary>0 for a member, 1 for the leader, 2 for a sub-leader.</summary>
    public int role;

    public int status;
    public int clan_token;
    public int clan_member_exp;
    public string day_request = "";
    public string day_joined = "";
    public string total_medal_sum = "";
    public string createdAt = "";
    public string updatedAt = "";
}

/// <summary>A clan member's profile.</summary>
public sealed class GetDetailMemberInfoData : PlayerProfileData
{
    public ClanData? clan;

    /// <summary>What is between him and the player. Not every server tells.</summary>
    public FriendData? friend;
}

/// <summary>The answer to a request for a clan member's profile.</summary>
public sealed class GetDetailMemberInfoResponse : DataResponse<GetDetailMemberInfoData>;

/// <summary>The players who wait to join a clan.</summary>
public sealed class GetListRequestJoinData
{
    public List<ClanMember> listRequestJoin = [];
}

/// <summary>The answer to listing, accepting or rejecting requests to join.</summary>
public sealed class GetListRequestJoinResponse : DataResponse<GetListRequestJoinData>;

/// <summary>A clan after a member was removed.</summary>
public sealed class AdminKickMemberData : BaseClanData
{
    public int slot_remain;
}

/// <summary>The answer to removing a member from a clan.</summary>
public sealed class AdminKickMemberResponse : DataResponse<AdminKickMemberData>;

/// <summary>A clan's new leader.</summary>
public sealed class ClanAdminTransferRoleData
{
    public ClanMember? clanAdmin;
}

/// <summary>The answer to handing over the lead of a clan.</summary>
public sealed class ClanAdminTransferRoleResponse : DataResponse<ClanAdminTransferRoleData>;
