using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The player has just seen the offers that open by themselves, so he finds his home at rest and them behind their doors.</summary>
public sealed class OffersShare : ReachShare
{
    public override void Give(Reach reach) => DBHelper.StampOfferPopup(OfferAdUtils.Key, LimitedOfferMgr.AnyOffer, OfferMgr.AnyOffer);
}
