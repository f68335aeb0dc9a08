/*
 * Describes the home button for the remove-ads popup, which runs once the feature is unlocked and
 * for as long as ads are still on.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>The offer to do without ads, until it is taken.</summary>
static class RemoveAdsDoor
{
    /// <summary>
    /// Opens through Show, so a click here neither checks nor resets the count of watched ads.
    /// </summary>
    public static HomeDoor Row => new(GameFeature.RemoveAds, DoorPlace.More, "btnRemoveAds")
    {
        Cell = 11,
        Sells = true,
        Ungated = true,
        NeedsClock = true,
        Runs = () => GameFeaturesUtils.CanUnlockFeature(GameFeature.RemoveAds) && !QLAdUtils.CheckRemoveAds(),
        Open = () => PopupPurchaseRemoveAd.getInstance().Show("Home"),
        Logged = QLGameLogCode.remove_ads_click_home,
    };
}
