/*
 * Describes the entry on the home screen that opens the ad rewards, with its upkeep, badge and log
 * code. Tempts and Stays share one condition, so the two change together.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>The prizes for watching ads.</summary>
static class AdRewardsDoor
{
    public static HomeDoor Row => new(GameFeature.AdRewards, DoorPlace.More, "btnAdRewads")
    {
        Cell = 5,
        NeedsClock = true,
        Upkeep = () => DBHelper.IsNewDailyAdRewards(),
        Open = () => PopupAdRewards.Open(),
        Badge = HomeDoor.When(AdRewardsManager.IsChestReady),
        Tempts = AdRewardsManager.CanShowAdRewardsNoti,
        Stays = AdRewardsManager.CanShowAdRewardsNoti,
        Logged = QLGameLogCode.ad_rewards_click_home,
    };
}
