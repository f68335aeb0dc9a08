using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Shop;

/// <summary>Offers skip tokens, and doing without ads, now and then before an ad. Closing keeps it: a battle has built it ahead.</summary>
public sealed class PopupShopSkipAds : ShopPopup<PopupShopSkipAds>
{
    [Child] ShopSkipAds shopToken = null!;
    [Child] ShopOfferItem shopRemoveAds = null!;
    [Child] Label m_LbWhy = null!;
    [Child] SceneObject m_BtnWatch = null!;
    [Child] SceneObject m_SceneShop = null!;

    Action? m_OnClickWatchAds;
    Action? m_OnClose;

    /// <summary>Exactly one of the two actions follows.</summary>
    /// <param name="onClickWatchAds">Goes on to the ad; without it there is no such button.</param>
    public static void Show(string location, Action? onClickWatchAds = null, Action? onClose = null)
    {
        instance?.Hide();
        var popup = Open();
        popup.m_OnClickWatchAds = onClickWatchAds;
        popup.m_OnClose = onClose;
        popup.m_BtnWatch.SetActive(onClickWatchAds is not null);
        popup.m_LbWhy.Term = onClickWatchAds is null ? "Shop/skip_token_desc" : "Shop/skip_token_before_ad";
        popup.m_SceneShop.SetActive(LeadsToShop());
        popup.SetLocation($"{nameof(PopupShopSkipAds)}_{location}");
        QLGameLog.LogEvent("show_shop_skip_ads", ("location", location));
    }

    public void OnClickWatchAds()
    {
        m_OnClose = null;
        Hide();
        m_OnClickWatchAds?.Invoke();
    }

    public void OnClickGoToShop()
    {
        Hide();
        ShopDoor.EnterFromPopup(ShopCategory.SkipAds);
    }

    protected override void UpdateItem()
    {
        shopToken.UpdateUI();
        if (QLAdUtils.GetRemoveAdShopItem() is { } removal) shopRemoveAds.SetShopItem(removal);
        else shopRemoveAds.Hide();
    }

    protected override void FillForRehearsal() => UpdateItem();

    // Whatever he has bought here, his next press needs no ad.
    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, CloseAfterPurchase);

    protected override void OnDisable()
    {
        base.OnDisable();
        var closed = m_OnClose;
        m_OnClose = null;
        closed?.Invoke();
    }

    static bool LeadsToShop() => ShopDoor.IsWithinReach && UIShop.Shown is null && SceneShop.instance is null && !PopupShop.IsOpen;

    void CloseAfterPurchase()
    {
        if (QLAdUtils.CheckCanUseSkipAdsToken()) Hide();
    }
}
