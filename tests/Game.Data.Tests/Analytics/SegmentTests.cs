/*
 * Checks how players are sorted into segments and how ads and purchases are counted by login day.
 * The tests set the counters in State, then let UserSegmentManager pick a segment or GameTracking
 * record an event. The segment depends on the former one too, so it is set before the check.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using static Gildrun.Services.MyUserSegment;

namespace Gildrun.Tests;

public sealed class SegmentTests : GuestTest
{
    /// <summary>
    /// Up to day 3 the country decides, unless there is a purchase. Spending seems to be judged per
    /// purchase: 65 over two gives IAP_Whale, over four only IAP_Dolphin.
    /// </summary>
    [Theory]
    [InlineData("us", 2, 0, 0, 0, Unknow, Tier_Whale)]
    [InlineData("BR", 3, 50, 0, 0, Unknow, Tier_Minnow)]
    [InlineData("", 1, 0, 0, 0, Unknow, Tier_NonSpender)]
    [InlineData("us", 4, 0, 0, 0, Tier_Whale, Ad_NonValue)]
    [InlineData("us", 7, 40, 0, 0, Unknow, Ad_AddictedAds)]
    [InlineData("us", 2, 0, 1, 12, Unknow, IAP_Dolphin)]
    [InlineData("us", 5, 0, 2, 65, Unknow, IAP_Whale)]
    [InlineData("us", 5, 0, 4, 65, Unknow, IAP_Dolphin)]
    [InlineData("us", 10, 0, 0, 0, Ad_ExploreGame, Ad_ExploreGame)]
    [InlineData("us", 10, 85, 0, 0, Ad_ExploreGame, Ad_SpamAds)]
    [InlineData("us", 10, 0, 1, 15, Ad_SpamAds, IAP_Dolphin)]
    [InlineData("us", 10, 0, 1, 15, IAP_Minnow, IAP_Minnow)]
    [InlineData("us", 10, 85, 0, 0, Tier_NonSpender, Ad_NonValue)]
    public void PlayersAreSorted(string country, int day, int ads, int purchases, float usd, MyUserSegment old, MyUserSegment expected)
    {
        APIHelper.SetPlayerToken($"{Data.playerUid}|secret");
        ApplicationManager.SetCountryCode(country);
        State.login_day_count = day;
        State.ad_watched = ads;
        State.purchase_count = purchases;
        State.usd_spent = usd;
        // The former segment matters: on day 10, 85 ads lead from Ad_ExploreGame to Ad_SpamAds,
        // but from Tier_NonSpender only to Ad_NonValue.
        State.SetUserSegment(old);

        Assert.Equal(expected, UserSegmentManager.CheckMyUserSegment());
        Assert.Equal(expected, UserSegmentManager.GetUserSegment(Data));
    }

    [Theory]
    [InlineData(3, 1, 0)]
    [InlineData(4, 0, 1)]
    [InlineData(8, 0, 0)]
    public void AdsAndPurchasesCountForTheDayThatTheyFallIn(int day, int early, int firstWeek)
    {
        State.login_day_count = day;

        GameTracking.TrackRewardAds("test");
        GameTracking.TrackPurchase(Data, 1, "test", new PurchaseItemData(), 9.99f);

        // The two periods do not overlap: day 4 counts for the second only, and day 8 just for the
        // total.
        Assert.Equal((1, early, firstWeek), (State.ad_watched, State.count_ad_video_D3, State.count_ad_video_D7));
        Assert.Equal((1, early, firstWeek), (State.purchase_count, State.count_iap_D3, State.count_iap_D7));
        // A purchase starts the first win counter at 0, while 9.99 is below ten and leaves the
        // other at -1.
        Assert.Equal((0, -1), (State.count_win_after_purchase, State.count_win_after_purchase_10_usd));
    }
}
