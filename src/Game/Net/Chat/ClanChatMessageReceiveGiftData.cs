namespace Gildrun.Net.Chat;

/// <summary>An item that a member took from the clan chat.</summary>
public sealed class ClanChatMessageReceiveGiftData
{
    public int id;
    public int message_id;
    public int clan_id;
    public string player_uid = "";
    public string item_id = "";
    public string name_code = "";
    public int level;
    public int rarity;
    public string createdAt = "";
    public string updatedAt = "";
}
