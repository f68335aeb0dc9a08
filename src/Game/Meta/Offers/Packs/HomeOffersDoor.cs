using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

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
