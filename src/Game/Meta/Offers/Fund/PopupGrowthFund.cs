/*
 * Sells the two tracks of the growth fund and pays out its rungs. Show binds both price buttons
 * and fills the list once. A purchase or a claim later ends in OnFundChanged, which redraws the
 * popup and posts UPDATE_GROWTH_FUND. The popup keeps no copy of what is bought or claimed: that
 * is asked of GrowthFundUtils at each redraw.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The growth fund: a rung for each step of the player's level, and a column for each way to be paid.</summary>
public sealed class PopupGrowthFund : SingletonPopup<PopupGrowthFund>
{
    [Child] RecyclingList m_Rungs = null!;
    [Child] PriceButton m_BtnFund1 = null!;
    [Child] PriceButton m_BtnFund2 = null!;
    [Child] SceneObject m_TitleFund1 = null!;
    [Child] SceneObject m_TitleFund2 = null!;

    public static void ShowPopupGrowth() => Open();

    public override void Show()
    {
        base.Show();
        m_BtnFund1.Show(() => DealOf(GrowthFundType.Fund1));
        m_BtnFund2.Show(() => DealOf(GrowthFundType.Fund2));
        m_Rungs.SetItems(DBHelper.GetListDBGrowthFund(), (GrowthFundRewardItem cell, DBGrowthFund row) => cell.SetGF(row, ClickReward));
        UpdateGFStatus();
        ScrollToNext();
    }

    public void UpdateGFStatus()
    {
        m_Rungs.Rebind();
        ShowHead(GrowthFundType.Fund1, m_BtnFund1, m_TitleFund1);
        ShowHead(GrowthFundType.Fund2, m_BtnFund2, m_TitleFund2);
    }

    public void ClickPurchaseFund(GrowthFundType type)
    {
        LogPurchase(QLGameLogCode.growth_fund_click_purchase, type);
        new Sale(() => DealOf(type), OfflineLogic.PurchaseGFFund)
        {
            Name = type == GrowthFundType.Fund1 ? "GrowthFund/fund_1" : "GrowthFund/fund_2",
            Changed = () =>
            {
                LogPurchase(QLGameLogCode.growth_fund_purchase_success, type);
                OnFundChanged();
                // A new track can make rungs claimable that were not before, so the list moves to
                // them. A claim does not scroll, which leaves the player at the rung just pressed.
                ScrollToNext();
            },
            Present = _ => PopupDemoStore.Thank(),
        }.Start(this);
    }

    /// <summary>
    /// One is left until the track is bought and 0 after, so each track sells once. Callers hand
    /// this over as a function, so price and count can be read again after the sale.
    /// </summary>
    static Deal DealOf(GrowthFundType type) =>
        new(Price.Money(GrowthFundUtils.GetGrowthFundIapId(type), (decimal)GrowthFundUtils.GetPrice(type)))
        {
            Left = GrowthFundUtils.IsPurchasedGF(type) ? 0 : 1,
        };

    static void ShowHead(GrowthFundType type, PriceButton buy, SceneObject title)
    {
        bool isBought = GrowthFundUtils.IsPurchasedGF(type);
        buy.SetActive(!isBought);
        title.SetActive(isBought);
    }

    static void LogPurchase(string eventName, GrowthFundType type) =>
        QLGameLog.LogEvent(eventName, ("level", DBHelper.CurrentGameData.level), ("iap_id", GrowthFundUtils.GetGrowthFundIapId(type)));

    void ClickReward(DBGrowthFund row, GrowthFundType type)
    {
        // A rung that CanClaim refuses takes the path of the ad, with its own log event; both
        // paths end in Taken.
        if (GrowthFundUtils.CanClaim(row, type))
            Claiming.Start(this, () => OfflineLogic.ClaimGFReward(row, type), () => Taken(QLGameLogCode.growth_fund_claim));
        else
            Claiming.StartAfterAd(this, "gf_reclaim_ad",
                () => OfflineLogic.ReClaimGFReward(row, type), () => Taken(QLGameLogCode.growth_fund_reclaim));

        void Taken(string eventName)
        {
            QLGameLog.LogEvent(eventName, ("level", row.level), ("claim_type", type));
            OnFundChanged();
        }
    }

    void OnFundChanged()
    {
        UpdateGFStatus();
        Messages.Post(GameEvent.UPDATE_GROWTH_FUND, this);
    }

    /// <summary>To the first rung that waits, else to the first that pays again, else to the one that comes next.</summary>
    void ScrollToNext()
    {
        var rows = DBHelper.GetListDBGrowthFund();
        // Without rows the upper bound below would be -1, and Math.Clamp throws when the maximum
        // is under the minimum.
        if (rows.Count == 0) return;

        int next = FirstWhere(GrowthFundUtils.CanClaim) ?? FirstWhere(GrowthFundReward.PaysAgain) ?? DBHelper.GetCurrentGrowthLevel();
        // Aims one row above the target, so index 4 scrolls to row 3. Index 0 would give -1 and is
        // held at 0, and a level past the end is held at the last row.
        m_Rungs.ScrollTo(Math.Clamp(next - 1, 0, rows.Count - 1));

        // A row counts when either track satisfies the test. FindIndex answers -1 for no match,
        // which becomes null here so that ?? moves on to the next choice.
        int? FirstWhere(Func<DBGrowthFund, GrowthFundType, bool> holds) =>
            rows.FindIndex(row => GrowthFundUtils.Tracks.Any(type => holds(row, type))) is >= 0 and var index ? index : null;
    }
}
