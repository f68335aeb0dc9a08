using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// The three ways to pay. Each is paid before the hero rises.
public sealed partial class PopupRevive
{
    bool CanPay => IsShowing() && !IsWatchingAd;

    public void ClickRevive()
    {
        if (!CanPay) return;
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
        if (!CanPay || !await Sale.Ask(Price.Ruby(m_RubyPrice), Texts.Of("Default/save_me_desc_ruby")) || !CanPay) return;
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

    Answered<UsingReviveResponse> WhenPaid(Action record) => (ok, _, response) =>
    {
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
        RemovePopup();
        m_OnReviveSuccess?.Invoke();
    }
}
