namespace Gildrun.Net.Clans;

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
