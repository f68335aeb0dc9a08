/*
 * Supplies RubySale with the price, limit, term and buying rule for tokens, and adds a second
 * button for a pack that is paid with an ad. Show sets up both, and either purchase redraws the
 * hub if there is one.
 */
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Sells the festival's tokens, and stays open for more. While the stalls have some for an ad, they are offered here too.</summary>
public sealed class PopupSeasonEventSpinBuyToken : RubySale<PopupSeasonEventSpinBuyToken>
{
    [Child] PriceButton m_BtnAd = null!;

    protected override int PriceOfOne => DBHelper.GetConfigInt("season_event_token_price", 100);

    protected override int Most => DBHelper.GetConfigInt("buy_season_event_token_limit", 100);

    protected override string Ware => "Currency/season_event_token";

    public override void Show()
    {
        base.Show();
        ShowFreeTokens();
    }

    protected override BaseResponse Buy(int count, int price) => OfflineLogic.BuySeasonEventToken(count, price);

    /// <summary>
    /// The base sets the picker back to its start, ready for another purchase.
    /// </summary>
    protected override void OnBought()
    {
        base.OnBought();
        PopupSeasonEventSpin.instance?.UpdateUI();
    }

    void ShowFreeTokens()
    {
        SeasonEventManager.getInstance().LoadSeasonEventData();
        var row = SeasonEventManager.getInstance().m_ListLimitedOffers.Find(offer => offer.data.price_unit == ShopUtils.Ad);
        m_BtnAd.SetActive(row is not null);
        if (row is null) return;

        // Adds up the least amounts of the box's contents: 5 and 10 give "+15".
        int tokens = DBHelper.GetListGachaBox(row.box).Sum(content => content.min);
        m_BtnAd.Verb = $"+{tokens}";
        m_BtnAd.Sell(new ShopOrder(row)
        {
            Location = nameof(PopupSeasonEventSpinBuyToken),
            Changed = () =>
            {
                PopupSeasonEventSpin.instance?.UpdateUI();
                // Looks for the row again after the ad, so the button is hidden once the list has
                // no such pack left.
                ShowFreeTokens();
            },
        }.ToSale());
    }
}
