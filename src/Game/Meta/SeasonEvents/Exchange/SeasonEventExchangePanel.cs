/*
 * Lists the exchange rows that still have exchanges left and scrolls to the first affordable one
 * on opening. Show renews the rows, and UpdateUI turns them into cells and keeps those for the
 * search. After an exchange, the cells and the hub's currency are redrawn without renewing the
 * rows or scrolling.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The tab on which the festival's coins are spent. It opens at the first thing that the player can pay.</summary>
public sealed class SeasonEventExchangePanel : SeasonEventPanel
{
    public const string Stall = "festival_stall";

    const float GlideSeconds = 0.5f;

    [Child] ScrollView m_ScrollRect = null!;
    [Child] Layout m_ItemsHolder = null!;
    [Child] TimeLeft m_Time = null!;

    readonly SteadyRows<DBSeasonEventShopItem> m_Rows =
        new(() => SeasonEventManager.getInstance().m_ListExchangeItems.Where(row => OfflineLogic.ExchangesLeft(row) > 0));

    List<SeasonEventExchangeItem> m_ListItems = [];

    public override void Show()
    {
        SeenToday.Note(Stall);
        m_Rows.Renew();
        base.Show();

        m_Time.Count(DBHelper.GetSeasonEventTimeRemainInSeconds);
        // The search reads m_ListItems, which only UpdateUI fills, so it must come after the cells
        // are drawn. If none is affordable, no glide starts.
        ScrollToClaimableItem();
    }

    public override void UpdateUI() => m_ListItems = m_ItemsHolder.SetItems(
        m_Rows.All,
        (SeasonEventExchangeItem cell, DBSeasonEventShopItem row) => cell.SetData(row, OnExchangeResult));

    void OnExchangeResult()
    {
        UpdateUI();
        Hub.UpdateCurrency();
    }

    void ScrollToClaimableItem()
    {
        if (GetFirstClaimableExchangeItem() is { } first) m_ScrollRect.GlideTo(first.Object.GetOrAdd<Rect>(), GlideSeconds);
    }

    SeasonEventExchangeItem? GetFirstClaimableExchangeItem() => m_ListItems.Find(cell => cell.IsAffordable);
}
