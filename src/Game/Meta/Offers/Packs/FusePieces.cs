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
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Stands the piece of the fuse offer on its card: the two that the player holds, and the third between them.</summary>
public sealed class FusePieces : Component
{
    [Child] Image[] m_Pieces = [];

    protected override void OnEnable()
    {
        if (OfferFuseMgr.offer_fuse is not { } offer) return;

        foreach (var piece in m_Pieces) piece.Picture = GameUtils.LoadEquipmentImage(offer.itemNameCode);
    }
}
