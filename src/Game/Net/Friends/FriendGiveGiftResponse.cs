namespace Gildrun.Net.Friends;

/// <summary>The answer to sending gifts to friends.</summary>
public sealed class FriendGiveGiftResponse : DataResponse<FriendGiftData>;
