using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The strip of packs.</summary>
static class HomeOffersDoor
{
    public static HomeDoor Row => new(GameFeature.None, DoorPlace.Offer, "btnHomeOffers")
    {
        Cell = 6,
        Ungated = true,
        Icon = "Images/Shop/Offer/Icon/ic_StarterPack",
        Caption = "Home/door_packs",
        Runs = () => Packs.Count > 0,
        Open = () => PopupHomeOffers.getInstance().Show(Packs),
    };

    static List<DBShopItem> Packs => SceneHome.instance?.offerMgr.homeMenuOfferItems ?? [];
}
