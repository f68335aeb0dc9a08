namespace Gildrun.Data;

/// <summary>A letter in the player's mailbox.</summary>
[PlayerTable]
public sealed class DBMail : CachableObject
{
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
    public MailData? data;

    public string getId() => $"{id}";
}
