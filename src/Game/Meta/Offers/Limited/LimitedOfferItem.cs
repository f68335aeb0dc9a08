using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One limited offer on its card, with its price below.</summary>
public sealed class LimitedOfferItem : Component
{
    [Child] OfferCard m_Card = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] Label txtDesc = null!;
    [Child] Label txtLeft = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] OldPrice txtOldPrice = null!;

    /// <param name="onEnd">Told when its time has run out.</param>
    public void SetShopItem(DBShopItem shopItem, Action onEnd)
    {
        Object.Name = $"{nameof(LimitedOfferItem)}_{shopItem.name_code}";
        GameUtils.LoadLimitedOfferItemBG(m_Card.bg, shopItem);
        m_Card.txtTitle.Term = OfferTexts.NameOf(shopItem);
        m_Card.ShowWorth(shopItem);

        // Testers also see those whose time has not begun, or is over.
        m_Card.CountDown(() => Constants.TEST_SHOP_ITEM ? double.PositiveInfinity : ShopOfferUtils.GetSecondsLeft(shopItem), onEnd);
        gachaBoxItem.ShowContents(shopItem);
        txtDesc.Text = LanguageUtils.FindTerm($"LimitedOffer/{shopItem.name_code}_desc") ?? "";

        var order = new ShopOrder(shopItem) { IsOffer = true, Name = OfferTexts.NameOf(shopItem) };
        var deal = order.Deal;
        txtLeft.SetActive(deal.Left > 0);
        txtLeft.SetTerm("Shop/left_count", deal.Left ?? 0);
        txtOldPrice.Show(deal.Price);
        m_BtnBuy.Wording = ShopLook.KeysOf;
        m_BtnBuy.Sell(order.ToSale());
    }
}
