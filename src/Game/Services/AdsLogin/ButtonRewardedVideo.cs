using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>Has a button that costs an ad show the skip tokens when those will pay, and turn grey while no ad is ready.</summary>
public sealed class ButtonRewardedVideo : Component
{
    const int AdsToKnowThem = 3;
    const float Inset = 14, Gap = 10, SmallestCaption = 0.75f;

    public bool m_AllowUseSkipAds = true;

    /// <summary>What it reads where a skip token pays, since that is not free; empty for a button that never says it is.</summary>
    public string TokenText = "";

    string? m_UsualText;

    [Child] Rect m_AdPanel = null!;
    [Child] Label m_NumTokenText = null!;
    [Child("Caption")] Label? m_Caption = null;
    [Child] SceneObject? m_WhatAdsAre = null;

    public void UpdateUI()
    {
        bool skips = m_AllowUseSkipAds && QLAdUtils.CheckCanUseSkipAdsToken();
        bool spendsToken = m_AllowUseSkipAds && QLAdUtils.TakesToken;
        Object.GetOrAdd<Group>().Grey = skips || AdMediationMgr.IsRewardedVideoReady() ? 0 : 1;
        m_AdPanel.SetActive(!skips);
        m_NumTokenText.SetActive(skips);
        m_WhatAdsAre?.SetActive(!skips && DBHelper.State.ad_watched < AdsToKnowThem);
        if (skips) m_NumTokenText.Text = QLAdUtils.TokenWords ?? "";
        if (TokenText != "") m_Caption?.Term = spendsToken ? TokenText : m_UsualText;
        ShareRoom();
    }

    protected override void OnCreate()
    {
        m_UsualText = m_Caption?.Term;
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

    // The words get what the sign or the count leaves them. Where that is too little, the token's sign stands without its count.
    void ShareRoom()
    {
        if (m_Caption is null || Object.Get<Button>() is not { } button) return;

        float room = button.Rect.Width - 2 * Inset - Gap;
        if (m_Caption.Measure().X * SmallestCaption > room - m_NumTokenText.Measure().X) m_NumTokenText.Text = "";
        float sign = m_AdPanel.Object.ActiveSelf ? m_AdPanel.Width : m_NumTokenText.Measure().X;
        m_Caption.Room = Math.Max(1, room - sign);
    }
}
