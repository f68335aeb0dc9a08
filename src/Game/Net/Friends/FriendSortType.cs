namespace Gildrun.Net.Friends;

/// <summary>The orders in which a list of friends can stand.</summary>
public enum FriendSortType
{
    Name,
    Level,
}
