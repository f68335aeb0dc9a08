/*
 * Describes the home's door to the monthly cards; its badge asks for first claims alone, while
 * Tempts also answers to second claims.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>The monthly card.</summary>
static class MonthlyCardDoor
{
    public static HomeDoor Row => new(GameFeature.MonthlyCard, DoorPlace.More, "btnMonthlyCard")
    {
        Cell = 2,
        Sells = true,
        Open = () => PopupMonthlyCard.Open(),
        Badge = HomeDoor.When(MonthlyCardUtils.HasDailyReward),
        Tempts = MonthlyCardUtils.ShouldShowNoti,
        Logged = QLGameLogCode.monthly_card_click_home,
    };
}
