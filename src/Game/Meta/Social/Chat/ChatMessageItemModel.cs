using System.Globalization;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>What a line of the chat is. The names are the server's.</summary>
public enum ClanChatType { text, gift, notif }

/// <summary>A line of the clan's chat.</summary>
public sealed class ChatMessageItemModel
{
    // On the violet of a notice, and on paper.
    const string NameOnNight = "FFEB04", NameOnPaper = "B4520E";

    public int messageID { get; private init; }
    public ClanChatType type { get; private init; }

    /// <summary>The words, or for a notice the key of its text.</summary>
    public string Text { get; private init; } = "";

    public string username { get; private init; } = "";
    public string avatar { get; private init; } = "";
    public bool IsMine { get; private init; }
    public ClanChatMessageGiftContent? Gift { get; private init; }
    public bool gift_received { get; set; }

    /// <summary>Whether it tells that somebody is a member now, or no more, or has another role.</summary>
    public bool TellsWhoIsIn => type == ClanChatType.notif && Text is "clan_notice_join" or "clan_notice_leave" or "clan_notice_kick"
        or "clan_notice_leader" or "clan_notice_sub_leader" or "clan_notice_member";

    /// <summary>When it was said, on the player's clock.</summary>
    public DateTime TimestampAsDateTime { get; private init; }

    /// <summary>The same in words: the time alone if that was today.</summary>
    public string Moment => TimestampAsDateTime.ToString(
        TimestampAsDateTime.Date == Clock.Now.Date ? "HH:mm" : "dd/MM HH:mm", CultureInfo.InvariantCulture);

    /// <summary>The lines that can be shown, the oldest first.</summary>
    /// <param name="messages">The newest first.</param>
    public static List<ChatMessageItemModel> InOrder(IEnumerable<ClanChatMessageData> messages) =>
        [.. messages.Reverse().Where(message => message.content is not null).Select(Of)];

    /// <summary>Puts a clan's new lines in front of the known ones, and answers those that can be shown, the oldest first.</summary>
    /// <param name="messages">The oldest first, as they are said.</param>
    public static List<ChatMessageItemModel> TakeNew(List<ClanChatMessageData> known, IEnumerable<ClanChatMessageData>? messages, int clanID)
    {
        var fresh = (messages ?? []).Where(message => message.clan_id == $"{clanID}" && !known.Exists(line => line.id == message.id)).ToList();
        foreach (var message in fresh) known.Insert(0, message);
        return [.. fresh.Where(message => message.content is not null).Select(Of)];
    }

    /// <summary>A notice about a member, with his name in the colour of names.</summary>
    public string Notice() => NoticeWith(NameOnNight);

    /// <summary>The line in a few words, for the feed in the clan's home.</summary>
    public string Brief() =>
        type == ClanChatType.text ? $"{Coloured(username, NameOnPaper, after: ":")} {Markup.Neutral(Text)}" : NoticeWith(NameOnPaper);

    static ChatMessageItemModel Of(ClanChatMessageData message)
    {
        var content = message.content!;
        return new ChatMessageItemModel
        {
            messageID = message.Number,
            type = Enum.TryParse(content.type, out ClanChatType type) ? type : ClanChatType.text,
            Text = content.term == "" ? content.message : LanguageUtils.GetLocalizeString(content.term, content.message, LanguageCategory.Clan),
            username = message.username,
            avatar = message.avatar,
            IsMine = message.player_uid == DBHelper.GetPlayerId(),
            Gift = content.gifts,
            gift_received = content.is_received_gift > 0,
            TimestampAsDateTime = Clock.ToLocal(message.SentAt),
        };
    }

    string NoticeWith(string color)
    {
        string key = type == ClanChatType.gift ? "clan_notice_send_gift" : Text;
        return LanguageUtils.GetLocalizeShort(key, LanguageCategory.Clan).Replace("{x}", Coloured(username, color));
    }

    static string Coloured(string name, string color, string after = "") =>
        $"<color=#{color}>{Texts.PlayerName(name)}{after}</color>";
}
