namespace Gildrun.Net.Friends;

/// <summary>A friend, a request to become one, or a player found by a search.</summary>
public sealed class FriendData
{
    public int id;
    public string user_uid = "";
    public string friend_uid = "";

    /// <summary>"1" when the two are friends.</summary>
    public string status = "";

    public int level;
    public string best_world = "";
    public string username = "";
    public string avatar = "";

    public int CompareTo(FriendSortType sortType, FriendData otherModel) => sortType switch
    {
        FriendSortType.Name => string.Compare(username, otherModel.username, StringComparison.CurrentCultureIgnoreCase),
        FriendSortType.Level => otherModel.level.CompareTo(level),
        _ => 0,
    };
}
