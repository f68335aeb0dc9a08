/*
 * Runs the daily ladder of ad rewards, the chest above it and the paid refresh. Show fills the
 * list once, giving each rung a sale from SaleOf; after that UpdateUI only rebinds the rungs,
 * moves the list and redraws the chest. Purchases, climbs and the timer for the next day all come
 * back to UpdateUI, while claiming the chest redraws only the chest. All of it reads
 * AdRewardsManager.Progress anew, so nothing here needs to be kept in step.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The day's ladder of prizes for ads, and above it the chest that all of the day's ads fill.</summary>
public sealed class PopupAdRewards : SingletonPopup<PopupAdRewards>
{
    const string RefreshItem = "RefreshAdRewards", RefreshPlace = "refresh_ad_rewards", Lesson = nameof(GameFeature.AdRewards);

    [Child] TimeLeft m_Timer = null!;
    [Child] RecyclingList m_Rungs = null!;
    [Child] PriceButton m_BtnRefresh = null!;
    [Child] SceneObject m_ChestRewards = null!;
    [Child] ProgressBar m_ChestProgress = null!;
    [Child] SceneObject m_AllTaken = null!;
    [Child] SceneObject m_BtnChest = null!;
    [Child] SceneObject m_ChestGlow = null!;
    [Child] CountBadge m_ChestBadge = null!;

    static DataAdRewards Progress => AdRewardsManager.Progress;

    /// <summary>
    /// Null when the shop has no such row, which leaves the refresh button hidden. Each read builds
    /// a new order.
    /// </summary>
    ShopOrder? Refresh => DBHelper.GetShopByNameCode(RefreshItem) is not { } row ? null : new ShopOrder(row)
    {
        Location = RefreshPlace,
        ThanksOnly = true,
        MarkBought = gameData => gameData.data.ResetAdReward(),
        Changed = UpdateUI,
        Done = () => QLGameLog.LogEvent(QLGameLogCode.ad_rewards_refresh_iap_success, ("location", RefreshPlace)),
    };

    public override void Show()
    {
        base.Show();
        TutorialMgr.SetTutorialOpened(Lesson);
        UserData.CountShowPopup(Lesson);
        if (Refresh is { } order) m_BtnRefresh.Show(() => order.Deal);
        m_Rungs.SetItems(AdRewardsManager.GetDBAdRewards(), (AdRewardsItem cell, DBAdRewards row) => cell.SetReward(row, SaleOf(row)));
        m_Timer.Format = MyUtils.FormatTimeSecondsSimple;
        m_Timer.UntilNextDay(CheckResetTime);
        // The day is checked on opening as well as by the timer, and this call also does the first
        // full drawing.
        CheckResetTime();
    }

    public void UpdateUI()
    {
        m_Rungs.Rebind();

        // The next ad does not come up under the finger: the rungs only move when the next one is no longer in view.
        int next = Progress.current_level - 1;
        // The row looked for is the one after the next rung. At level 5 the next rung has index 4;
        // if index 5 has no cell, the list scrolls to index 3, leaving one finished rung above.
        // Both indexes are held within the list, so the first and last levels work too.
        if (m_Rungs.Count > 0 && m_Rungs.CellAt(Math.Min(next + 1, m_Rungs.Count - 1)) is null)
            m_Rungs.ScrollTo(Math.Clamp(next - 1, 0, m_Rungs.Count - 1));
        m_BtnRefresh.SetActive(Refresh is not null && Progress.current_level >= DBHelper.GetConfigInt("ad_rewards_level_show_refresh", 10));
        UpdateUIBigReward();
    }

    public void ClaimBigAdRewards()
    {
        if (AdRewardsManager.GetCurrentChest() is not { } chest) return;

        // Too few ads watched only brings up the goal as a hint; the claim starts from the goal
        // upwards.
        if (Progress.ad_watched_today < chest.goal) Toast.Show(Texts.Of("AdRewards/ad_rewards_big_goal", chest.goal));
        else Claiming.Start(this, OfflineLogic.ClaimBigAdRewards, UpdateUIBigReward);
    }

    public void OnClickRefreshIAP()
    {
        QLGameLog.LogEvent(QLGameLogCode.ad_rewards_refresh_iap_click, ("location", RefreshPlace));
        Refresh?.ToSale().Start(this);
    }

    public void OnClickBigRewardGuide() => PopupBigAdRewardsGuide.Open();

    /// <summary>
    /// A rung with a ruby price is bought with rubies, any other costs an ad. Only the rung at the
    /// current level is unlocked, so the ladder has to be climbed in order.
    /// </summary>
    static Deal DealOf(DBAdRewards row) =>
        new(row.data.price_ruby > 0 ? Price.Ruby(row.data.price_ruby) : Price.Ad(OfflineLogic.AdLadderPlace))
        {
            Locked = row.goal == Progress.current_level ? null : "AdRewards/one_after_another",
        };

    Sale SaleOf(DBAdRewards row) => new(() => DealOf(row), _ => OfflineLogic.ClimbAdLadder(row))
    {
        Changed = UpdateUI,
        Done = () =>
        {
            // The offer to remove ads is considered only after a rung that was paid with an ad.
            if (row.data.price_ruby < 1) PopupPurchaseRemoveAd.CheckShouldShow(nameof(PopupAdRewards));
        },
    };

    void CheckResetTime()
    {
        // This runs for its effect on the day's progress, so it has to come before the drawing;
        // its answer is not needed.
        DBHelper.IsNewDailyAdRewards();
        UpdateUI();
    }

    void UpdateUIBigReward()
    {
        var chest = AdRewardsManager.GetCurrentChest();
        int watched = Progress.ad_watched_today;
        // With no chest left the goal is null, and comparing with null gives false, so nothing
        // glows or calls.
        bool isReady = watched >= chest?.goal;
        OfferMgr.ShowReturnList(chest is null ? null : AdRewardsManager.GetBundle(chest), m_ChestRewards);
        // With 3 of 5 ads the bar stands at 0.6 over "3/5"; with 7 it is full over "5/5". A goal
        // of zero counts as ready and so never reaches the division.
        m_ChestProgress.Value = chest is null || isReady ? 1 : (float)watched / chest.goal;
        m_ChestProgress.Caption?.Text = chest is null ? $"{watched}/{Texts.Of("Common/max")}" : $"{Math.Min(watched, chest.goal)}/{chest.goal}";
        m_AllTaken.SetActive(chest is null);
        m_BtnChest.SetActive(chest is not null);
        m_ChestGlow.SetActive(isReady);
        m_ChestBadge.SetCalling(isReady);
    }
}
