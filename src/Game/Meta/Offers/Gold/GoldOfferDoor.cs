/*
 * Describes the home door to the gold offer, which runs only while OfferGoldUtils.GetShopItem
 * finds a pack to sell, whatever that pack's window says.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The offer of gold.</summary>
static class GoldOfferDoor
{
    public static HomeDoor Row => new(GameFeature.None, DoorPlace.Offer, "btnOfferGold")
    {
        Cell = 8,
        Ungated = true,
        Icon = "Images/Home/btnOfferGold",
        Caption = "Home/door_gold",
        Runs = () => OfferGoldUtils.GetShopItem() is not null,
        TimeLeft = OfferGoldUtils.GetSecondsLeft,
        Open = () => PopupOfferGold.Open(),
    };
}
