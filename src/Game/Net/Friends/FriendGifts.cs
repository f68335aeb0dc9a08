namespace Gildrun.Net;

/// <summary>One gift between friends.</summary>
public sealed class FriendGiftData
{
    public int id;
    public string sender = "";
    public string receiver = "";
    public string gift = "";
    public int is_received;
}

/// <summary>The answer to sending gifts to friends.</summary>
public sealed class FriendGiveGiftResponse : DataResponse<FriendGiftData>;

/// <summary>The gifts that the player received, or sent.</summary>
public sealed class FriendListGiftGivenResponse : DataResponse<List<FriendGiftData>>;
