namespace Gildrun.Net.Friends;

/// <summary>The answer to unfriending, accepting, declining or claiming a gift.</summary>
public sealed class BaseFriendResponse : BaseResponse;
