/*
 * Shows the festival's shop rows on two shelves behind two tabs. Show loads the festival's data,
 * renews both row lists and only then opens, and UpdateItem lays those lists out, again whenever
 * the language changes. Whatever draws the shelves reads the lists as last renewed, so the order
 * of load, renew and open matters. The popup hides itself when the festival's time has run out.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The festival's packs: those of every festival, and the special ones of this.</summary>
public sealed class PopupSeasonEventOffer : ShopPopup<PopupSeasonEventOffer>
{
    /// <summary>The two kinds of packs, from left to right.</summary>
    public enum EventOfferTab { LimitedOffers, SpecialOffers }

    [Child] Label txtTitle = null!;
    [Child] TimeLeft txtTimer = null!;
    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] Layout offerHolder = null!;
    [Child] Layout specialOfferHolder = null!;
    [Child] SceneObject m_ImgDeco = null!;
    [Child] SceneObject m_ImgBotBG = null!;
    [Child] SceneObject m_ImgPopupBG = null!;

    /// <summary>
    /// Given as a function, so the manager's list is looked up when the function runs and not when
    /// the popup is built.
    /// </summary>
    readonly SteadyRows<DBShopItem> m_Limited = new(() => SeasonEventManager.getInstance().m_ListLimitedOffers);
    readonly SteadyRows<DBShopItem> m_Special = new(() => SeasonEventManager.getInstance().m_ListSpecialOffers);

    /// <summary>Nothing opens when the festival does not run.</summary>
    public static void ShowSeasonEventOffer()
    {
        if (SeasonEventManager.CheckSeasonEventAvailable()) Open();
    }

    public override void Show()
    {
        SeasonEventManager.getInstance().LoadSeasonEventData();
        m_Limited.Renew();
        m_Special.Renew();
        base.Show();
        var season = SeasonEventUtils.GetSeasonEventConfigModel();
        SeasonEventArt.Show(m_ImgDeco, season?._OfferHeaderImg);
        SeasonEventArt.Show(m_ImgBotBG, season?._BotBgImg);
        SeasonEventArt.Show(m_ImgPopupBG, season?._PopupBGImg);
        txtTimer.Count(DBHelper.GetSeasonEventTimeRemainInSeconds, Hide);

        // Special packs come first when there are some: with 2 of them the tab number is 1, with
        // none it is 0 and the tabs are hidden, as only one shelf has anything to show.
        bool hasSpecial = m_Special.All.Count > 0;
        m_Tabs.SetActive(hasSpecial);
        m_Tabs.SetTab((int)(hasSpecial ? EventOfferTab.SpecialOffers : EventOfferTab.LimitedOffers));
    }

    protected override void UpdateItem()
    {
        txtTitle.Text = SeasonEventUtils.GetWords("season_event_offer_title");
        Fill(offerHolder, m_Limited.All);
        Fill(specialOfferHolder, m_Special.All);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateItem);
        Messages.Observe(this, GameEvent.EVENT_SHOP_BUY_ITEM, LogClick);
    }

    static void Fill(Layout shelf, List<DBShopItem> rows) =>
        shelf.SetItems(rows, (SeasonEventOfferItem cell, DBShopItem row) => cell.SetOffer(row));

    /// <summary>
    /// A request without a shop row is still logged, with null as its shop_item.
    /// </summary>
    static void LogClick(Message request) => QLGameLog.LogEvent(
        QLGameLogCode.season_event_purchase_click, ("event_code", SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode),
        ("shop_item", ShopHelper.RowOf(request)?.name_code), ("current_day", DBHelper.GetCurrentSeasonEventDay()));
}
