namespace Gildrun.Net.Chat;

/// <summary>What a chat message says or gives.</summary>
public sealed class ClanChatMessageContent
{
    /// <summary>"text", "gift" or "notif".</summary>
    public string type = "";

    public string message = "";
    public ClanChatMessageGiftContent? gifts;
    public int is_received_gift;
}
