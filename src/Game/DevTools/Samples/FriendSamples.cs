/*
 * Lists the friend and referral popups as samples. Online gives a sample a world and FindAFriend
 * as its preparation, which asks the server for the friends and keeps one uid in s_Friend for the
 * opener to read. Samples that need more replace this preparation in a with clause: for a friend
 * with a clan, for guests or for a week gone by.
 */
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.DevTools;

sealed class FriendSamples : PopupSamples
{
    const int World = 8, Guests = 3;

    static string s_Friend = "";

    protected override Sample[] Samples =>
    [
        Online(Of<PopupFriendList>()),
        Online(Of<PopupFriendList>()) with { Variant = "Nobody", World = null },
        Online(Of<PopupAddFriend>()),
        Online(Of<PopupAddFriend>(ShowRequests)) with { Variant = "Requests", PrepareOnline = BeAskedForAWeek },
        Online(Of<PopupFriendInfo>(popup => popup.Show(s_Friend))) with { PrepareOnline = FindAFriendWithAClan },
        Online(Of<PopupReferFriend>()) with { PrepareOnline = HaveGuests },
        Of<PopupEnterReferralCode>() with { World = World },
    ];

    static Sample Online(Sample sample) => sample with { World = World, Seconds = 2, PrepareOnline = FindAFriend };

    /// <summary>
    /// Without friends or without an answer the uid becomes empty, so none from an earlier sample
    /// remains.
    /// </summary>
    static async Task FindAFriend() => s_Friend = (await Friends()).FirstOrDefault()?.friend_uid ?? "";

    static async Task FindAFriendWithAClan()
    {
        foreach (var friend in await Friends())
        {
            // Stored before the clan is checked, so when no friend has one, the last friend asked
            // about remains.
            s_Friend = friend.friend_uid;
            var (_, _, answer) = await APIService.Awaited<GetFriendDetailResponse>(answered => APIHelper.GetFriendDetail(s_Friend, answered));
            if (answer?.data?.clan is not null) return;
        }
    }

    static async Task<List<FriendData>> Friends() =>
        (await APIService.Awaited<GetListFriendResponse>(APIHelper.GetListFriend)).response?.data ?? [];

    static async Task HaveGuests()
    {
        // The order counts: the number of guests is set before the referrals are fetched, and the
        // first reward is claimed only after the callback has come back. The Answer turns that
        // callback into something to await.
        ServerLink.Current.Local?.Switches.ExtraReferrals = Guests;
        var counted = new Answer<bool>();
        ReferFriendManager.getInstance().GetReferredFriend((ok, _) => counted.Give(ok));
        await counted;
        OfflineLogic.ClaimReferralReward(DBHelper.GetDBReferralRewards()[0], Guests);
    }

    static async Task BeAskedForAWeek()
    {
        // The friend is looked up before the clock goes seven days on, so the week passes after
        // that request.
        await FindAFriend();
        Clock.Fake(Clock.UtcNow.AddDays(7));
    }

    static void ShowRequests(PopupAddFriend popup)
    {
        popup.Show();
        popup.ShowPanelRequest();
    }
}
