using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>A pack of the festival, with how often it can still be bought. It is gone when it is bought out.</summary>
public sealed class SeasonEventOfferItem : Component
{
    [Child] ShopOfferItem m_Card = null!;
    [Child] Label m_Left = null!;

    public void SetOffer(DBShopItem row)
    {
        int left = OfflineLogic.GetPurchasesLeft(row) ?? 0;
        Object.SetActive(left > 0);
        m_Card.SetShopItem(row);
        m_Left.SetTerm("SeasonEvent/exchange_left", left);
    }
}
