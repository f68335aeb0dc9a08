/*
 * Shows the chosen pack of gold with its worth, countdown and buy button, and logs each step.
 * TriggerOffer is the unasked way in and adds a pace limit, while Show makes its own check, so a
 * direct opening also needs a valid pack.
 */
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Sells the pack of gold that <see cref="OfferGoldUtils"/> has chosen.</summary>
public sealed class PopupOfferGold : OfferPopup<PopupOfferGold>
{
    [Child] OfferCard m_Card = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] PriceButton m_BtnBuy = null!;

    string m_Location = "";

    protected override string Mark => OfferGoldUtils.Key;

    /// <summary>Opens it if it is due, and answers whether it was.</summary>
    public static bool TriggerOffer() =>
        OfferGoldUtils.CanShowOfferGold() && OpenAtPace(OfferGoldUtils.Key, DBHelper.GetConfigInt("offer_gold_interval", 10));

    public override void Show()
    {
        // CanShowOfferGold goes first because it begins the window, or drops the pack if that has
        // shut. Leaving here skips base.Show and the log of a showing.
        if (!OfferGoldUtils.CanShowOfferGold() || OfferGoldUtils.GetShopItem() is not { } row) return;

        base.Show();
        // Fixed before the sale, because MarkBought sets the stored pack to 0: pack 20 must still
        // be reported as offer_gold_20, not offer_gold_0.
        m_Location = $"offer_gold_{OfferGoldUtils.GetCurrentOfferGoldPack()}";
        m_Card.ShowWorth(row);
        m_Card.CountDown(OfferGoldUtils.GetSecondsLeft, Hide);
        gachaBoxItem.ShowContents(row);
        m_BtnBuy.Sell(new ShopOrder(row)
        {
            Name = "Shop/offer_gold_title",
            Location = m_Location,
            MarkBought = OfferGoldUtils.MarkBought,
            Changed = Hide,
            Done = () => Report(QLGameLogCode.offer_gold_purchase_success),
        }.ToSale());
        m_BtnBuy.Button.Click += () => Report(QLGameLogCode.offer_gold_click_purchase);
        QLGameLog.LogOfferShow(row.name_code);
        Report(QLGameLogCode.offer_gold_show_popup);
    }

    void Report(string step) => QLGameLog.LogEvent(step, ("location", m_Location));
}
