namespace Gildrun.Net.Friends;

/// <summary>The answer to a search for players.</summary>
public sealed class SearchFriendResponse : DataResponse<GetListFriendPageData>;
