namespace Gildrun.Net.Friends;

/// <summary>The gifts that the player received, or sent.</summary>
public sealed class FriendListGiftGivenResponse : DataResponse<List<FriendGiftData>>;
