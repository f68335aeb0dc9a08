/*
 * Describes the home's door to the growth fund, with a badge while a rung waits on a track that
 * the player owns.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>The growth fund.</summary>
static class GrowthFundDoor
{
    public static HomeDoor Row => new(GameFeature.GrowthFund, DoorPlace.More, "btnGrowthFund")
    {
        Cell = 4,
        Sells = true,
        Open = PopupGrowthFund.ShowPopupGrowth,
        Badge = HomeDoor.When(GrowthFundUtils.ShouldShowGrowthNoti),
        Logged = QLGameLogCode.growth_fund_click_home,
    };
}
