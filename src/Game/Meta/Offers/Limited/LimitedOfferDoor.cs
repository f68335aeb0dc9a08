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

/// <summary>The offers that run for a while, with the time of the one that ends first.</summary>
static class LimitedOfferDoor
{
    public static HomeDoor Row => new(GameFeature.LimitedOffer, DoorPlace.Offer, "btnLimitedOffer")
    {
        Cell = 6,
        Open = () => PopupLimitedOffer.Open(),
        TimeLeft = () => LimitedOfferMgr.getInstance().m_ListLimitedOffers is [var first, ..] ? ShopOfferUtils.GetSecondsLeft(first) : 0,
    };
}
