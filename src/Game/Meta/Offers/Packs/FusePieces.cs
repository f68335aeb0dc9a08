using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

/// <summary>Stands the piece of the fuse offer on its card: the two that the player holds, and the third between them.</summary>
public sealed class FusePieces : Component
{
    [Child] Image[] m_Pieces = [];

    protected override void OnEnable()
    {
        if (OfferFuseMgr.offer_fuse is not { } offer) return;

        foreach (var piece in m_Pieces) piece.Picture = RewardLook.OfPiece(offer.itemNameCode);
    }
}
