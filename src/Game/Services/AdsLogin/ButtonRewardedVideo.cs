using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>Has a button that costs an ad show a skip token as its price when one will pay, and turn grey while no ad is ready.</summary>
public sealed class ButtonRewardedVideo : Component
{
    const int AdsToKnowThem = 3;
    const float Inset = 14, Gap = 10;

    public bool m_AllowUseSkipAds = true;

    [Child] Rect m_AdPanel = null!;
    [Child] Label m_NumTokenText = null!;
    [Child("Caption")] Label? m_Caption = null;
    [Child] Label? m_TxtTokens = null;
    [Child] SceneObject? m_WhatAdsAre = null;

    public void UpdateUI()
    {
        bool skips = m_AllowUseSkipAds && QLAdUtils.CheckCanUseSkipAdsToken();
        bool spendsToken = m_AllowUseSkipAds && QLAdUtils.TakesToken;
        Object.GetOrAdd<Group>().Grey = skips || AdMediationMgr.IsRewardedVideoReady() ? 0 : 1;
        m_AdPanel.SetActive(!spendsToken);
        m_NumTokenText.SetActive(spendsToken);
        m_TxtTokens?.SetActive(spendsToken);
        m_TxtTokens?.ShowOwned(QLAdUtils.GetSkipAdsToken(), price: 1);
        m_WhatAdsAre?.SetActive(!skips && DBHelper.State.ad_watched < AdsToKnowThem);
        ShareRoom();
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, UpdateUI);

        // Tokens are bought, too.
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        AdMediationMgr.CheckReloadRewardVideo();
        UpdateUI();
    }

    protected override void OnStart() => ShareRoom();

    protected override void OnDisable() => Messages.Remove(this);

    // The words get what the price leaves them.
    void ShareRoom()
    {
        if (m_Caption is null || Object.Get<Button>() is not { } button) return;

        float price = m_AdPanel.Object.ActiveSelf ? m_AdPanel.Width : m_NumTokenText.Measure().X;
        m_Caption.Room = Math.Max(1, button.Rect.Width - 2 * Inset - Gap - price);
    }
}
