namespace Gildrun.Net.Chat;

/// <summary>An item offered in the clan chat.</summary>
public sealed class ClanChatMessageGiftContent
{
    public string item_id = "";
    public string player_uid = "";
    public string name_code = "";
    public int rarity;
    public int level;
}
