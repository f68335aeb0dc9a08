/*
 * Describes two doors of the home, one to the friends' list and one to the invitation. The
 * friends' badge reads flags in the save, which the door's upkeep has FriendManager refresh from
 * the server. The invitation opens after the referral status has been fetched.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The friends, and the invitation of new ones.</summary>
static class FriendsDoor
{
    public static HomeDoor Row => new(GameFeature.Friends, DoorPlace.Left, "btnFriend")
    {
        Open = () => PopupFriendList.Open(),
        NeedsClock = true,
        Upkeep = BringUpToDate,
        Badge = HomeDoor.When(Calls),
    };

    public static HomeDoor Invitation => new(GameFeature.InviteFriend, DoorPlace.More, "btnInviteFriend")
    {
        Open = () => OnClickFeature_InviteFriend().Forget("Opening the invitation"),
        Upkeep = () => ReferFriendManager.getInstance().UpdateCount(),
        Badge = HomeDoor.When(DBHelper.CanShowReferralRewardsNoti),
        Cell = 10,
    };

    /// <summary>Opens the invitation with the field for a code over it.</summary>
    public static void ToEnterCode() => (Invitation with
    {
        Open = () => OnClickFeature_InviteFriend(entersCode: true).Forget("Opening the invitation for a code"),
    }).Enter();

    // The badge shows what the server answered the last time.
    static void BringUpToDate()
    {
        // Comes before the question to the server, as a new day changes whom the player can still
        // send to.
        FriendUtils.CheckFriendGiftTime();
        FriendManager.getInstance().UpdateDataFriend();
    }

    /// <summary>
    /// One flag above 0 is enough, be it a request, a gift to send or a gift to take.
    /// </summary>
    static bool Calls() =>
        DBHelper.State is { friend_have_request: > 0 } or { friend_can_send_gift: > 0 } or { friend_can_receive_gift: > 0 };

    static async Task OnClickFeature_InviteFriend(bool entersCode = false)
    {
        // Held until the method ends, so through the wait and the opening of the page.
        using var hold = SceneHome.HoldPopups();
        var scene = Scenes.Root;
        // Turns the callback into something that can be awaited.
        var answer = new Answer<bool>();
        using (PopupLoading.BeginWait())
        {
            ReferFriendManager.getInstance().CheckReferredFriendStatus((ok, _) => answer.Give(ok));
            if (!await answer)
            {
                if (!AccountExit.TellOfOtherDevice()) Toast.ShowNoInternet();
                return;
            }
        }
        // If the player has gone to another scene during the wait, the page does not open over it.
        if (!ReferenceEquals(scene, Scenes.Root)) return;

        var page = PopupReferFriend.Open();
        if (entersCode) page.OnClickEnterReferralCode();
    }
}
