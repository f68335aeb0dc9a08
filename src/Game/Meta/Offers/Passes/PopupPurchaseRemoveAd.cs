/*
 * Sells the permanent removal of ads, either once enough ads have been watched or when another
 * screen asks for it. CheckShouldShow and ShowAsync both lead to Show, which fills the popup and
 * parks the caller's callback in m_Continue. OnClickBuy hands the item to a ShopOrder, and once
 * that reports a change the callback belongs to the sale. If the popup is disabled before that,
 * the callback is answered with false.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Offers to switch the ads off for good. The more often it has come by itself, the cheaper.</summary>
public sealed class PopupPurchaseRemoveAd : SingletonPopup<PopupPurchaseRemoveAd>
{
    const string FullPrice = "RemoveAds", Reduced = "RemoveAds_Reduce";

    [Child] Label txtDesc = null!;
    [Child] GachaBoxItem m_GachaBoxItem = null!;
    [Child] SceneObject m_SaleTag = null!;
    [Child] Label m_TextReduce = null!;
    [Child] Label txtOriginalPrice = null!;
    [Child] PriceButton m_BtnBuy = null!;

    string m_Location = "";
    Action<bool>? m_Continue;

    /// <summary>Opens after every so many ads that were really watched. True whenever the player still sees ads, opened or not.</summary>
    public static bool CheckShouldShow(string location)
    {
        if (DBHelper.GetGameData()?.data is not { } state || QLAdUtils.CheckRemoveAds()) return false;
        if (state.ad_watched_for_show_remove_ad >= AdsBetweenOffers()) HomeTrigger.OfferForMoney(Begin);
        return true;

        // Resets the count when the offer is really made, not when it is found due. Opening
        // through Show directly leaves both counters as they are.
        void Begin()
        {
            state.ad_watched_for_show_remove_ad = 0;
            state.total_remove_ads_show++;
            DBHelper.SaveGameData();
            getInstance().Show(location);
        }
    }

    /// <summary>Answers whether the player bought it.</summary>
    public static Task<bool> ShowAsync(string location)
    {
        var answer = new Answer<bool>();
        // Show answers false at once when there is nothing to sell, so the task also ends when no
        // popup opens.
        getInstance().Show(location, bought => answer.Give(bought));
        return answer.Task;
    }

    public static DBShopItem? GetRemoveAdsShopItem() => QLAdUtils.GetRemoveAdShopItem();

    /// <param name="continueAction">Told once whether the player bought it: when he has seen it all, or when the popup ends otherwise.</param>
    public void Show(string location, Action<bool>? continueAction = null)
    {
        if (QLAdUtils.CheckRemoveAds() || GetRemoveAdsShopItem() is not { } item)
        {
            continueAction?.Invoke(false);
            return;
        }
        Show();
        m_Location = location;
        // Added, not assigned: a second Show while the first still waits keeps both callers, and
        // both get the same answer.
        m_Continue += continueAction;
        txtDesc.Term = location == "Interstitial" ? "Shop/remove_ads_info_2" : "Shop/remove_ads_info";
        UpdateGachaBoxUI(item);
        QLGameLog.LogEvent(QLGameLogCode.remove_ads_show_popup, ("location", location));
    }

    public void OnClickBuy()
    {
        QLGameLog.LogEvent(QLGameLogCode.remove_ads_click_purchase, ("location", m_Location));
        if (GetRemoveAdsShopItem() is not { } item) return;

        Action<bool>? waiting = null;
        new ShopOrder(item)
        {
            Location = m_Location,
            Changed = () =>
            {
                // Taken before Hide, because OnDisable would otherwise find the callback and
                // answer false to a player who has just bought.
                waiting = TakeWaiting();
                Hide();
                Messages.Post(GameEvent.EVENT_BUY_REMOVE_AD, this);
            },
            Done = () => waiting?.Invoke(true),
        }.ToSale().Start(this);
    }

    protected override void OnDisable() => TakeWaiting()?.Invoke(false);

    static int AdsBetweenOffers()
    {
        if (UserSegmentManager.GetUserSegmentMonetizeAction().m_Focus_RemoveAds) return DBHelper.GetConfigInt("step_show_remove_ad_spam", 3);
        // A step below 2 is replaced by 3: a setting of 1 gives 3, while 2 stays 2.
        return DBHelper.GetConfigInt("step_show_remove_ad", 5) is >= 2 and var step ? step : 3;
    }

    void UpdateGachaBoxUI(DBShopItem item)
    {
        var order = new ShopOrder(item);
        m_BtnBuy.Show(() => order.Deal);
        m_GachaBoxItem.ShowGachaBox(item.box);

        var original = item.name_code == FullPrice ? null : DBHelper.GetShopByNameCode(FullPrice);
        m_SaleTag.SetActive(original is not null);
        if (original is null) return;

        // The discount is read from the item's name: RemoveAds_Reduce30 gives "-30%". Each item
        // but the full-priced one must therefore carry this prefix, and a shorter name would throw
        // here.
        m_TextReduce.Text = $"-{item.name_code[Reduced.Length..]}%";
        txtOriginalPrice.Text = PopupDemoStore.PriceText((decimal)original.data.price);
    }

    /// <summary>
    /// Empties the field as it reads it, so a callback is handed out only once, be it to the sale
    /// or to OnDisable.
    /// </summary>
    Action<bool>? TakeWaiting()
    {
        var waiting = m_Continue;
        m_Continue = null;
        return waiting;
    }
}
