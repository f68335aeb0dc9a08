/*
 * Offers double speed through two buttons, one for an ad and one for rubies, and reports the
 * outcome through the callbacks given to Show. Both buttons build their sale with SaleOf, and a
 * sale that goes through reaches OnSpeedUpSuccess. Success and skipping both close the popup
 * through End, while a failed ad leaves it open. The speed itself is not changed here: that is up
 * to the rules in OfflineLogic and the caller's callback.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Sells double speed for the rest of a run, for an ad or for rubies. Whoever opens it pauses and resumes the battle.</summary>
public sealed class PopupSpeedUp : BattlePopup<PopupSpeedUp>
{
    const string AdPlace = "speed_up";

    [Child] PriceButton m_BtnSpeedUpAd = null!;
    [Child] PriceButton m_BtnSpeedUpRuby = null!;
    [Child] Label m_LbRubyOwned = null!;
    [Child] Label m_LbSpeedUpRemain = null!;

    Action? m_OnSpeedUpSuccess;
    Action? m_OnSpeedUpFail;
    Action? m_OnSpeedUpSkip;

    /// <param name="onSpeedUpFail">Told of an ad that did not pay; the offer stays open.</param>
    public void Show(Action? onSpeedUpSuccess, Action? onSpeedUpFail, Action? onSpeedUpSkip)
    {
        Show();
        // The callbacks are stored before CheckShouldShow, whose answer ends the popup with
        // m_OnSpeedUpSuccess.
        m_OnSpeedUpSuccess = onSpeedUpSuccess;
        m_OnSpeedUpFail = onSpeedUpFail;
        m_OnSpeedUpSkip = onSpeedUpSkip;
        UpdateUI();
        QLGameLog.LogEvent(QLGameLogCode.speed_up_show);
        AdMediationMgr.CheckReloadRewardVideo();
        PopupBuySpeedUp.CheckShouldShow(_ => End(m_OnSpeedUpSuccess));
    }

    public void UpdateUI()
    {
        // Read afresh on every update; at 0 the ad button disappears and only rubies remain.
        int left = OfflineLogic.GetSpeedUpAdsLeft();
        m_BtnSpeedUpAd.SetActive(left > 0);
        m_BtnSpeedUpAd.Show(AdDeal);
        m_BtnSpeedUpRuby.Show(RubyDeal);
        m_LbSpeedUpRemain.SetTerm("Ingame/speed_up_left", left);
        m_LbRubyOwned.ShowOwned(DBHelper.CurrentGameData.ruby, OfflineLogic.GetSpeedUpPrice());
    }

    public void ClickWatchAds()
    {
        QLGameLog.LogAdEvent(QLGameLogCode.speed_up_ad_click, AdPlace, new() { ["count"] = DBHelper.State.count_speed_up_ad });
        WatchAd().Forget("Speeding up for an ad");

        async Task WatchAd()
        {
            // Success is told by the sale's Changed, so only a sale that did not go through is
            // handled here. If the popup has closed while the ad ran, nobody is told.
            if (!await SaleOf(AdDeal, OfflineLogic.SpeedUpForAd, byAds: true).Run(this) && IsShowing()) m_OnSpeedUpFail?.Invoke();
        }
    }

    public void ClickRuby()
    {
        QLGameLog.LogEvent(QLGameLogCode.speed_up_ruby_click, ("count", DBHelper.State.count_speed_up_ad));
        // Unlike the ad, a ruby sale that fails does not call m_OnSpeedUpFail.
        SaleOf(RubyDeal, OfflineLogic.SpeedUpForRuby, byAds: false).Start(this);
    }

    public void OnSpeedUpSkip() => End(m_OnSpeedUpSkip);

    protected override void FillForRehearsal() => UpdateUI();

    /// <summary>
    /// Money can change while the offer is open, so the owned rubies and the prices are redrawn on
    /// each such message, until OnDisable removes the observer.
    /// </summary>
    protected override void OnEnable() => Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);

    protected override void OnDisable()
    {
        base.OnDisable();
        Messages.Remove(this);
        PopupBuySpeedUp.instance?.Hide();
    }

    Deal AdDeal() => WhileRunLasts(new Deal(Price.Ad(AdPlace)) { Left = OfflineLogic.GetSpeedUpAdsLeft() });

    Deal RubyDeal() => WhileRunLasts(Price.Ruby(OfflineLogic.GetSpeedUpPrice()));

    /// <summary>
    /// Both ways to pay share this and differ in the deal, the rule that books it and the type that
    /// is logged. Present does nothing, so no reward screen comes from here.
    /// </summary>
    Sale SaleOf(Func<Deal> deal, Func<BaseResponse> rule, bool byAds) => new(deal, _ => rule())
    {
        Name = "Ingame/speed_up_bought",
        Present = _ => Task.CompletedTask,
        Changed = () => OnSpeedUpSuccess(byAds),
    };

    void OnSpeedUpSuccess(bool byAds)
    {
        QLGameLog.LogEvent(QLGameLogCode.speed_up_ruby_click, ("type", byAds ? "Ad" : "Ruby"));
        End(m_OnSpeedUpSuccess);
    }

    // Hidden and not removed: it was built ahead, and may be opened again.
    void End(Action? outcome)
    {
        // Only the first outcome counts: once hidden, a late answer from the other offer or a
        // second press finds the popup closed. Hiding comes before the callback, so the callback
        // may open it again.
        if (!IsShowing()) return;
        Hide();
        outcome?.Invoke();
    }
}
