using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>A line of a clan's chat: a text, a notice or a piece of gear that somebody gives away.</summary>
sealed class ChatLine
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    [Indexed("ChatByClan", 1)] public int ClanId { get; set; }

    /// <summary>Counts up over all clans with each new line, and again when a gift is taken.</summary>
    [Indexed("ChatByClan", 2)] public long Change { get; set; }

    /// <summary>What <see cref="Change"/> was at first.</summary>
    public long Born { get; set; }

    public string Uid { get; set; } = "";
    public string Name { get; set; } = "";
    public string Avatar { get; set; } = "";
    public LineKind Kind { get; set; }
    public string Message { get; set; } = "";

    /// <summary>The key under which the game has this message in its player's language.</summary>
    public string Term { get; set; } = "";

    /// <summary>The piece that is given away, as JSON.</summary>
    public string Gift { get; set; } = "";

    /// <summary>The giver's own id of that piece; he can give it only once.</summary>
    public string ItemId { get; set; } = "";

    public string TakenBy { get; set; } = "";
    public DateTime Sent { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    public bool IsOpenGift => Kind == LineKind.Gift && TakenBy.Length == 0;
}

enum LineKind
{
    Text,
    Gift,
    Notice,

    /// <summary>A notice about somebody's role, which has an event of its own.</summary>
    RoleNotice,
}
