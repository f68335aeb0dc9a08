using Gildrun.Net.Account;

namespace Gildrun.Net.Friends;

/// <summary>Another player's profile, with the friendship if there is one.</summary>
public sealed class GetFriendDetailData : PlayerProfileData
{
    public FriendData? friend;
}
