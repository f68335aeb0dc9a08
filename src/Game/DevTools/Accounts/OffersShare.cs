using Gildrun.Data;
using Gildrun.Meta.Offers;

namespace Gildrun.DevTools;

/// <summary>The player has just seen the offers that open by themselves, so he finds his home at rest and them behind their doors.</summary>
public sealed class OffersShare : ReachShare
{
    public override void Give(Reach reach) => DBHelper.StampOfferPopup(OfferAdUtils.Key, LimitedOfferMgr.AnyOffer, OfferMgr.AnyOffer);
}
