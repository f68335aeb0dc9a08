/*
 * Describes the home button for the first-purchase reward, which runs until the reward is claimed
 * and has a badge while it can be claimed.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The reward for a first purchase, until it is claimed.</summary>
static class FirstPurchaseDoor
{
    public static HomeDoor Row => new(GameFeature.FirstPurchaseReward, DoorPlace.More, "btnFirstPurchaseReward")
    {
        Cell = 9,
        Sells = true,
        Open = () => PopupFirstTimePurchaseReward.Open(),
        Runs = () => !DBHelper.CheckHasClaimedFirstPurchaseReward(),
        Badge = HomeDoor.When(DBHelper.CheckCanClaimFirstPurchaseReward),
    };
}
