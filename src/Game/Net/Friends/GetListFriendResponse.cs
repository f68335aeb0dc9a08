namespace Gildrun.Net.Friends;

/// <summary>The player's friends.</summary>
public sealed class GetListFriendResponse : DataResponse<List<FriendData>>;
