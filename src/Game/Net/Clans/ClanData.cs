namespace Gildrun.Net.Clans;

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

    /// <summary>1 when joining needs the leader's approval.</summary>
    public int request_type;

    public int request_level;
    public int create_fee;
    public int can_play_challenge;
    public string total_medal_clan_sum = "";
    public string clan_avatar_frame_namecode = "";
    public string createdAt = "";
    public string updatedAt = "";
}
