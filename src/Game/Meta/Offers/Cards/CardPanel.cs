/*
 * Draws one thirty-day card and wires its buttons to the purchase, the daily claim and the second
 * claim for an ad. UpdateUI is the single refresh: it sets rewards, status and buttons from the
 * player's card, and it is also the callback handed to the sales and to the countdown. The panel
 * keeps no copy of the card's state, so every refresh reads it anew. Subclasses name the card
 * through CardName and may extend UpdateUI and OnClaimed.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>A card of thirty days: what it pays at once and each day, its time, and the one button that is due.</summary>
public abstract class CardPanel : Component
{
    static readonly Color s_Running = MyUtils.ParseColor("#7dff5a");

    [Child] TimeLeft m_Status = null!;
    [Child] ItemReward m_PurchaseReward = null!;
    [Child] ItemReward m_DailyReward = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] PriceButton m_BtnClaim = null!;
    [Child] PriceButton m_BtnReClaim = null!;

    /// <summary>The name of the card, and of the shop's row that has its price.</summary>
    protected abstract string CardName { get; }

    /// <summary>
    /// A named card that is not among the current ones gets a blank model, so callers need no null
    /// check. That blank is a new object at each read and is not added to the player's data.
    /// </summary>
    MonthlyCardModel Card => MonthlyCardUtils.GetMonthlyCardByName(CardName) ?? new MonthlyCardModel(CardName);

    public virtual void UpdateUI()
    {
        // Without a shop row there is no price to show, so the panel is left as it was and no
        // button is wired.
        if (DBHelper.GetShopByNameCode(CardName) is not { } row) return;

        ShowFirst(m_PurchaseReward, MonthlyCardUtils.GetPurchasedReward(CardName));
        ShowFirst(m_DailyReward, MonthlyCardUtils.GetDailyReward(CardName));
        ShowStatus();
        m_BtnBuy.Show(() => DealOf(row));
        m_BtnClaim.Sell(new Sale(ClaimDeal, _ => OfflineLogic.ClaimMonthlyCard(CardName)) { Changed = OnClaimed });
        m_BtnReClaim.Sell(new Sale(ReClaimDeal, _ => OfflineLogic.ReClaimMonthlyCard(CardName)) { Changed = OnClaimed });
        ShowButtons();
    }

    public void OnClickBuyMonthlyCard()
    {
        if (DBHelper.GetShopByNameCode(CardName) is not { } row) return;

        QLGameLog.LogEvent($"click_buy_{CardName}", ("level", DBHelper.CurrentGameData.level), ("iap_id", row.data.iap_id));
        new Sale(() => DealOf(row), purchase => OfflineLogic.PurchaseMonthlyCard(purchase, CardName))
        {
            Name = $"Shop/{CardName}",
            Changed = UpdateUI,
        }.Start(this);
    }

    protected virtual void OnClaimed() => UpdateUI();

    static void ShowFirst(ItemReward cell, List<ItemRewardDataConfig> rewards)
    {
        // Only the first reward has a cell. It gets a clone, so what the cell does with its data
        // does not touch the list's own item.
        if (rewards is [var first, ..]) cell.SetData(first.Clone());
        else cell.Hide();
    }

    Deal DealOf(DBShopItem row) => new(Price.Money(row.data.iap_id, (decimal)row.data.price)) { Left = Card.IsRunning() ? 0 : 1 };

    // Once the day's is taken, the button counts to the next; the last day has none.
    Deal ClaimDeal()
    {
        double wait = MonthlyCardUtils.CanClaimDailyReward(Card) ? 0 : Card.GetSecondsToNextClaim();
        // With 20,000 seconds to the next claim and 50,000 left on the card, Left is null and the
        // button waits; with only 15,000 left, no further claim fits and Left is 0.
        return new Deal(Price.Free) { Wait = wait, Left = wait < Card.GetTimeRemainBySecond() ? null : 0 };
    }

    Deal ReClaimDeal() => new(Price.Ad($"{CardName}_reclaim_ad")) { Left = MonthlyCardUtils.CanReClaimDailyReward(CardName) ? 1 : 0 };

    void ShowButtons()
    {
        bool isRunning = Card.IsRunning();
        // The second claim shows only after the day's first is taken. The check by name already
        // demands a running card, so the three buttons exclude each other: buy when not running,
        // otherwise claim or claim again.
        bool paysAgain = !MonthlyCardUtils.CanClaimDailyReward(Card) && MonthlyCardUtils.CanReClaimDailyReward(CardName);
        m_BtnBuy.SetActive(!isRunning);
        m_BtnClaim.SetActive(isRunning && !paysAgain);
        m_BtnReClaim.SetActive(paysAgain);
        // Hidden badges are searched too, so one that is hidden now can still be found and lit; a
        // button without a badge is skipped.
        m_BtnClaim.Object.GetInChildren<CountBadge>(includeHidden: true)?.SetCalling(MonthlyCardUtils.CanClaimDailyReward(Card));
    }

    void ShowStatus()
    {
        bool isRunning = Card.IsRunning();
        m_Status.Label.Color = isRunning ? s_Running : Color.White;
        m_Status.Format = MyUtils.FormatTimeSecondsSimple;
        // Stopped before either branch, because a count begun by an earlier refresh must not go on
        // under the unpurchased label.
        m_Status.Stop();
        if (isRunning) m_Status.Count(Card.GetTimeRemainBySecond, UpdateUI);
        else m_Status.Label.Term = "MonthlyCard/unpurchased";
    }
}
