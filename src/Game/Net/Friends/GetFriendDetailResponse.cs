namespace Gildrun.Net.Friends;

/// <summary>The answer to a request for another player's profile.</summary>
public sealed class GetFriendDetailResponse : DataResponse<GetFriendDetailData>;
