/*
 * Opening by category picks the tab, loads the shelves with the categories of that tab and scrolls
 * to the wanted one. UpdateItem, which the base class runs on opening and after purchases, redraws
 * the tab bar and not the shelves. TabOf is the one mapping behind both the opening tab and the
 * shelf filter.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The whole shop in tabs, for the scenes that have no shop tab.</summary>
public sealed class PopupShop : ShopPopup<PopupShop>
{
    [Child] ButtonTabHolder buttonTabHolder = null!;
    [Child] ShopShelves _panelShop = null!;
    [Child] SceneObject txtShop = null!;
    [Child] SceneObject btnNoAds = null!;

    /// <summary>The tabs, from left to right.</summary>
    public enum Tab { Offers, Chests, Shards, Money, All }

    /// <summary>Opens on the tab that holds the category.</summary>
    public void Show(ShopCategory category)
    {
        Show();
        // The shelves are loaded for this tab first, so that the category is there to scroll to.
        OnTabSelected((int)TabOf(category));
        _panelShop.ScrollTo(category);
    }

    public void OnTabSelected(int tabId)
    {
        buttonTabHolder.SetTab(tabId);
        _panelShop.LoadShop(category => (Tab)tabId == Tab.All || TabOf(category) == (Tab)tabId);
    }

    public void ClickNoAds() => PopupTooltip.getInstance().ShowInfo(Texts.Of("Shop/no_ads_tooltip"), btnNoAds);

    protected override void UpdateItem()
    {
        var gameData = DBHelper.CurrentGameData;
        bool hasBought = gameData.data.purchase_count >= 1;
        txtShop.SetActive(hasBought);
        btnNoAds.SetActive(!hasBought);
        // The tabs are all freed first, since a level gained may have lifted a lock; the checks
        // below lock again what still applies.
        buttonTabHolder.EnableAllTab();
        buttonTabHolder[(int)Tab.Chests].Badge.SetCalling(ShopUtils.GetRows(ShopCategory.Chest).Exists(ShopUtils.IsFreeToOpen));
        if (gameData.level < ShopUtils.ChestTabLevel) buttonTabHolder.DisableTab((int)Tab.Chests);
        if (gameData.level < ShopUtils.ShardTabLevel || !ShopUtils.CanShowShopCategory(ShopCategory.HeroShard))
            buttonTabHolder.DisableTab((int)Tab.Shards);
    }

    /// <summary>
    /// SkipAds, for one, has no tab of its own and falls to All, where the filter lets everything
    /// pass.
    /// </summary>
    static Tab TabOf(ShopCategory category) => category switch
    {
        ShopCategory.Offers => Tab.Offers,
        ShopCategory.Chest or ShopCategory.SpecialChest => Tab.Chests,
        ShopCategory.HeroShard => Tab.Shards,
        ShopCategory.Gold or ShopCategory.Ruby => Tab.Money,
        _ => Tab.All,
    };
}
