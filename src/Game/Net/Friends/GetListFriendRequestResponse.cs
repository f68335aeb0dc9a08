namespace Gildrun.Net.Friends;

/// <summary>The answer to a request for those who want to be the player's friend.</summary>
public sealed class GetListFriendRequestResponse : DataResponse<GetListFriendPageData>;
