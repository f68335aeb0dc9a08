using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>A pack of the festival, with how often it can still be bought.</summary>
public sealed class SeasonEventOfferItem : Component
{
    [Child] ShopOfferItem m_Card = null!;
    [Child] Label m_Left = null!;

    public void SetOffer(DBShopItem row)
    {
        m_Card.SetShopItem(row);
        m_Left.SetTerm("SeasonEvent/exchange_left", OfflineLogic.GetPurchasesLeft(row) ?? 0);
    }
}
