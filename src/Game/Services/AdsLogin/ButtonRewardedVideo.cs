using Gildrun.Core;

namespace Gildrun.Services;

/// <summary>Has a button that costs an ad show the skip tokens when those will pay, and turn grey while no ad is ready.</summary>
public sealed class ButtonRewardedVideo : Component
{
    public bool m_AllowUseSkipAds = true;

    [Child] SceneObject m_AdPanel = null!;
    [Child] Label m_NumTokenText = null!;

    public void UpdateUI()
    {
        bool skips = m_AllowUseSkipAds && QLAdUtils.CheckCanUseSkipAdsToken();
        Object.GetOrAdd<Group>().Grey = skips || AdMediationMgr.IsRewardedVideoReady() ? 0 : 1;
        m_AdPanel.SetActive(!skips);
        m_NumTokenText.SetActive(skips);
        if (skips) m_NumTokenText.Text = QLAdUtils.CheckRemoveAds() ? "∞/1" : $"{QLAdUtils.GetSkipAdsToken()}/1";
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, UpdateUI);
        AdMediationMgr.CheckReloadRewardVideo();
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);
}
