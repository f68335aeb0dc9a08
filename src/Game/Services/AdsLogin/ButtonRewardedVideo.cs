using Gildrun.Core.Events;

namespace Gildrun.Services.AdsLogin;

/// <summary>Has a button that costs a card show the skip tokens in place of the card's sign, when those will pay.</summary>
public sealed class ButtonRewardedVideo : Component
{
    public bool m_AllowUseSkipAds = true;

    [Child] SceneObject m_AdPanel = null!;
    [Child] Label m_NumTokenText = null!;

    public void UpdateUI()
    {
        bool skips = m_AllowUseSkipAds && QLAdUtils.CheckCanUseSkipAdsToken();
        m_AdPanel.SetActive(!skips);
        m_NumTokenText.SetActive(skips);
        if (skips) m_NumTokenText.Text = QLAdUtils.CheckRemoveAds() ? "∞/1" : $"{QLAdUtils.GetSkipAdsToken()}/1";
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, _ => UpdateUI());
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);
}
