namespace Gildrun.Net.Friends;

/// <summary>A page of players.</summary>
public sealed class GetListFriendPageData : Paged
{
    public List<FriendData> friends = [];
}
