using System.Globalization;

namespace Gildrun.Net;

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

    /// <summary>The id as the gifts know it; 0 for one that is no number.</summary>
    public int Number => int.TryParse(id, out int number) ? number : 0;

    /// <summary>When it was sent, in UTC, which a server without a zone means too.</summary>
    public DateTime SentAt => DateTime.TryParse(sent_at, CultureInfo.InvariantCulture, Utc, out var moment) ? moment : default;

    const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
}

/// <summary>What a chat message says or gives.</summary>
public sealed class ClanChatMessageContent
{
    /// <summary>"text", "gift" or "notif".</summary>
    public string type = "";

    public string message = "";

    /// <summary>The key of a text that says the same in the player's language. Not every server sends one.</summary>
    public string term = "";

    public ClanChatMessageGiftContent? gifts;
    public int is_received_gift;

    /// <summary>The id of the one who took the gift, from a server that tells.</summary>
    public string received_by = "";
}

/// <summary>An item offered in the clan chat.</summary>
public sealed class ClanChatMessageGiftContent
{
    public string item_id = "";
    public string player_uid = "";
    public string name_code = "";
    public int rarity;
    public int level;
}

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

/// <summary>A reply of the clan chat that carries messages.</summary>
public sealed class ClanChatMessageResponse : DataResponse<List<ClanChatMessageData>>
{
    /// <summary>The gift that was not posted, for it was before or went back by letter. Not every server tells.</summary>
    public string item_id = "";
}

/// <summary>A reply of the clan chat that lists the gifts received.</summary>
public sealed class ClanChatGetListGiftResponse : DataResponse<List<ClanChatMessageReceiveGiftData>>;
