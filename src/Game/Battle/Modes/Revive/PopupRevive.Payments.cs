/*
 * Takes a ticket, rubies or a watched ad for a revive. The first two ask through Agrees, send
 * their request and leave the answer to WhenPaid; the ad reports to OnAdEarned. All three meet in
 * OnRequestReviveSuccess, and the run's counters rise only after payment has succeeded.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// The three ways to pay. Each is paid before the hero rises.
public sealed partial class PopupRevive
{
    bool CanPay => IsShowing() && !IsWatchingAd;

    public void ClickRevive() => PayTicket().Forget("Reviving for a ticket");

    async Task PayTicket()
    {
        if (!await Agrees(Price.Of(RewardType.revive, 1), "Default/revive_ticket")) return;
        APIHelper.UsingRevive(m_Location, WhenPaid(() =>
        {
            RunData.m_ReviveCount++;
            RunData.m_CountSaveByTicket++;
            QLGameLog.LogAdEvent(QLGameLogCode.save_me_revive, ButtonName);
            QLGameLog.LogEvent(QLGameLogCode.revive_free);
        }));
    }

    public void ClickRuby() => PayRubies().Forget("Reviving for rubies");

    async Task PayRubies()
    {
        if (!await Agrees(Price.Ruby(m_RubyPrice), "Default/save_me_desc_ruby")) return;
        APIHelper.UsingReviveRuby(m_RubyPrice, m_ReviveCount, WhenPaid(() =>
        {
            RunData.m_ReviveRuby += m_RubyPrice;
            RunData.m_ReviveCountByRuby++;
            RunData.m_CountSaveByRuby++;
            QLGameLog.LogAdEvent(QLGameLogCode.save_me_ruby_click, ButtonName);
            Track(QLGameLogCode.revive_gem, m_RubyPrice);
        }));
    }

    public void ClickWatchAds()
    {
        if (!CanPay) return;
        QLGameLog.LogAdEvent(QLGameLogCode.save_me_ad_click, ButtonName);
        WatchAd("revive", OnAdEarned, m_OnReviveFail);
    }

    void OnAdEarned()
    {
        RunData.m_CountSaveByAd++;
        Track(QLGameLogCode.revive_ads);
        OnRequestReviveSuccess();
    }

    // The offer comes in the middle of a fight, over whatever was being clicked. Whoever lacks the price hears of that from the rule.
    async Task<bool> Agrees(Deal deal, string term)
    {
        if (!CanPay) return false;
        // Rubies or tickets that are lacking skip the question, and the request goes out all the
        // same so that its answer can tell the player.
        bool agrees = deal.Missing > 0 || await PopupConfirmRuby.ShowAsync(null, new() { deal = deal, text = Texts.Of(term) });
        // Asked again because the offer may have closed, or an ad begun, while the question was
        // open.
        return agrees && CanPay;
    }

    Answered<UsingReviveResponse> WhenPaid(Action record) => (ok, _, response) =>
    {
        // A failed payment records nothing and does not remove the offer here.
        if (!ok)
        {
            ErrorMgr.ShowError(response, OnShopClose, inGame: true);
            return;
        }
        record();
        OnRequestReviveSuccess();
    };

    void OnRequestReviveSuccess()
    {
        // The offer goes first, so the callback that follows no longer finds it on the screen.
        RemovePopup();
        m_OnReviveSuccess?.Invoke();
    }
}
