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
