/*
 * Holds one chat line as plain fields; the id and the sending time are kept as text, and content
 * may be null.
 */
namespace Gildrun.Net.Chat;

/// <summary>One message of the clan chat.</summary>
public sealed class ClanChatMessageData
{
    public string id = "";
    public string clan_id = "";
    public string player_uid = "";
    public ClanChatMessageContent? content;
    public string sent_at = "";
    public string channel_id = "";
    public string avatar = "";
    public string username = "";
    public string email = "";
}
