namespace Gildrun.Net;

/// <summary>A friend, a request to become one, or a player found by a search.</summary>
public sealed class FriendData
{
    public int id;
    public string user_uid = "";
    public string friend_uid = "";

    /// <summary>"1" when the two are friends, "2" when the player has asked and waits for the answer, "3" when the other has asked.</summary>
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

/// <summary>The orders in which a list of friends can stand.</summary>
public enum FriendSortType
{
    Name,
    Level,
}

/// <summary>The answer to unfriending, accepting, declining or claiming a gift.</summary>
public sealed class BaseFriendResponse : BaseResponse;

/// <summary>The answer to asking somebody to be a friend.</summary>
public sealed class AddFriendResponse : DataResponse<FriendData>;

/// <summary>The answer to a search for players.</summary>
public sealed class SearchFriendResponse : DataResponse<GetListFriendPageData>;

/// <summary>Another player's profile, with the friendship if there is one.</summary>
public sealed class GetFriendDetailData : PlayerProfileData
{
    public FriendData? friend;

    /// <summary>Not every server tells.</summary>
    public ClanData? clan;
}

/// <summary>The answer to a request for another player's profile.</summary>
public sealed class GetFriendDetailResponse : DataResponse<GetFriendDetailData>;

/// <summary>A page of players.</summary>
public sealed class GetListFriendPageData : Paged
{
    public List<FriendData> friends = [];
}

/// <summary>The player's friends.</summary>
public sealed class GetListFriendResponse : DataResponse<List<FriendData>>;

/// <summary>The answer to a request for those who want to be the player's friend.</summary>
public sealed class GetListFriendRequestResponse : DataResponse<GetListFriendPageData>;
