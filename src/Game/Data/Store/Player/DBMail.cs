namespace Gildrun.Data;

/// <summary>A letter in the player's mailbox.</summary>
[PlayerTable]
public sealed class DBMail : CachableObject
{
    public const int GiftType = 1, InviteType = 2;

    [Key] public int id;

    /// <summary>1: carries a reward; 2: an invitation from a friend; anything else: a plain notice.</summary>
    public int email_type;

    public string title = "";
    public string content = "";
    public string send_by = "";
    public string gacha = "";
    public DateTime expire_time;
    public DateTime createdAt;
    public DateTime updatedAt;
    public int receiver_type;
    public string receiver_id = "";
    public int is_read;
    public int is_claimed;
    public string user_send_fullname = "";
    public string tracking_location = "";
    public OfferData? gift;

    /// <summary>The gift as a table spells it, from a server that cannot tell what it is worth to this player.</summary>
    public List<ItemRewardDataConfig> rewards = [];

    public MailData? data;

    public string getId() => $"{id}";

    public TimeSpan GetTimeLeft() => expire_time - Clock.UtcNow;

    public bool IsExpired() => GetTimeLeft() <= TimeSpan.Zero;

    /// <summary>False also for a gift of which nothing could be read.</summary>
    public bool HasGift() => gift?.GetListItemRewardData().Count > 0;
}
