using Gildrun.Core;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Testers;

/// <summary>Shows whether ads are ready, and plays them.</summary>
public sealed class UITestAds : Component
{
    const string Place = "Test";

    [Child] Label m_LbRewardedAd_Status = null!;
    [Child] Label m_LbInterstitialAd_Status = null!;
    [Child] Label m_Slots = null!;

    public void OnRewardedVideoStateChange() =>
        ShowState(m_LbRewardedAd_Status, AdMediationMgr.IsRewardedVideoReady(), AdMediationMgr.IsRewardedVideoLoading());

    public void OnInterstitialStateChange() =>
        ShowState(m_LbInterstitialAd_Status, AdMediationMgr.IsInterstitialReady(), AdMediationMgr.IsInterstitialLoading());

    public void OnClickRewardedAd() => QLAdUtils.ShowRewardedVideoAsync(Place, use_skip_ads_token: false).Forget("Showing a test's ad");

    public void OnClickInterstitialAd()
    {
        if (AdMediationMgr.IsInterstitialReady())
        {
            QLAdUtils.ShowInterstitial(Place);
            return;
        }
        Toast.ShowNoAdAvailable();
        AdMediationMgr.CheckReloadInterstitial(forceLoad: true);
    }

    /// <summary>Lists every kind of ad, with what has become of the next one.</summary>
    public void OnClickMaxSDK()
    {
        SimpleLog.Log("Ad OnClick MaxSDK Debugger");
        m_Slots.Text = AdMediationMgr.Describe();
    }

    public void OnClickResetAdsRewardLevel() => Claiming.Accept(OfflineLogic.ChangeForTest(gameData => gameData.data.ResetAdReward()));

    public void ShowBanner() => QLAdUtils.ShowBanner();

    public void HideBanner() => QLAdUtils.HideBanner();

    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, OnRewardedVideoStateChange);
        Messages.Observe(this, NotificationKey.OnInterstitialStateChange, OnInterstitialStateChange);
        OnRewardedVideoStateChange();
        OnInterstitialStateChange();
    }

    protected override void OnDisable() => Messages.Remove(this);

    static void ShowState(Label label, bool isReady, bool isLoading) =>
        label.Term = isReady ? "Tester/ad_ready" : isLoading ? "Tester/ad_loading" : "Tester/ad_not_ready";
}
