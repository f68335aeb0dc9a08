using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Offers;

/// <summary>The offers that run for a while, with the time of the one that ends first.</summary>
static class LimitedOfferDoor
{
    public static HomeDoor Row => new(GameFeature.LimitedOffer, DoorPlace.Offer, "btnLimitedOffer")
    {
        Cell = 6,
        Open = () => PopupLimitedOffer.Open(),
        Runs = () => LimitedOfferMgr.getInstance().HasOffer(),
        TimeLeft = () => LimitedOfferMgr.getInstance().m_ListLimitedOffers.Select(ShopOfferUtils.GetSecondsLeft).FirstOrDefault(),
    };
}
