namespace Gildrun.Net.Friends;

/// <summary>The answer to asking somebody to be a friend.</summary>
public sealed class AddFriendResponse : DataResponse<FriendData>;
