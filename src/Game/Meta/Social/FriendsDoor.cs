using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Social;

/// <summary>The friends, and the invitation of new ones.</summary>
static class FriendsDoor
{
    public static HomeDoor Row => new(GameFeature.Friends, DoorPlace.Left, "btnFriend")
    {
        NeedsClock = true,
        Badge = HomeDoor.When(Calls),
    };

    public static HomeDoor Invitation => new(GameFeature.InviteFriend, DoorPlace.More, "btnInviteFriend")
    {
        Cell = 10,
    };

    static bool Calls() =>
        DBHelper.State is { friend_have_request: > 0 } or { friend_can_send_gift: > 0 } or { friend_can_receive_gift: > 0 };
}
