using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Startup;

namespace Gildrun.Services;

/// <summary>
/// Keeps ads ready and puts them on the screen; whether one is due is for <see cref="QLAdUtils"/> to say. A showing answers whether
/// an ad came up, and only then is its callback told, once, how that ended.
/// </summary>
public static class AdMediationMgr
{
    static Slots s_Slots = new();

    /// <summary>A machine that is short of memory shows no ads, and loads none.</summary>
    static bool HasRoom => !ApplicationManager.CheckIsLowMem();

    static bool MayBreak => HasRoom && GameConfigManager.CheckEnable_Ad_Interstitial();

    /// <summary>Sends for the ads that are not ready: at the start, and whenever the player waits anyway.</summary>
    public static void InitAds()
    {
        CheckReloadRewardVideo();
        CheckReloadInterstitial();
    }

    /// <summary>Who has switched ads off never waits for one.</summary>
    public static bool IsRewardedVideoReady() => QLAdUtils.CheckRemoveAds() || s_Slots.Rewarded.State == AdState.Ready;

    public static bool IsRewardedVideoLoading() => s_Slots.Rewarded.State == AdState.Loading;

    public static bool IsInterstitialReady() => s_Slots.Interstitial.State == AdState.Ready;

    public static bool IsInterstitialLoading() => s_Slots.Interstitial.State == AdState.Loading;

    public static bool IsAppOpenAdsReady() => QLAdUtils.CheckRemoveAds() || HasRoom && s_Slots.AppOpen.Load();

    /// <summary>Whether an ad is ready; if not, one is sent for. A load that failed is tried again only by this or a showing.</summary>
    public static bool CheckReloadRewardVideo(bool forceLoad = false) => HasRoom && s_Slots.Rewarded.Load(forceLoad);

    /// <inheritdoc cref="CheckReloadRewardVideo"/>
    public static bool CheckReloadInterstitial(bool forceLoad = false) => MayBreak && s_Slots.Interstitial.Load(forceLoad);

    public static bool ShowRewardedVideo(string place, Action<bool> callback, Dictionary<string, object>? customLogData = null)
    {
        if (!Take(s_Slots.Rewarded, "rewarded", place, customLogData?.GetValueOrDefault("item_namecode"))) return false;

        MyAppsFlyer.TrackAdRewardDisplayed(place);
        PopupAd.Play(hasPrize: true, callback);
        return true;
    }

    public static bool ShowInterstitial(string place, Action<bool> callback) =>
        MayBreak && ShowBreak(s_Slots.Interstitial, "interstitial", place, callback);

    public static bool ShowAppOpenAd(Action<bool>? callback = null) =>
        !QLAdUtils.CheckRemoveAds() && ShowBreak(s_Slots.AppOpen, "app_open_ad", nameof(AdInterPlace.resume_game), callback);

    /// <summary>A banner that is still loading comes up by itself, unless it is hidden in the meantime.</summary>
    public static bool ShowBanner()
    {
        if (!QLAdUtils.ShouldShowBanner()) HideBanner();
        else if (!AdBanner.IsOpen) AdBanner.Open().WaitFor(s_Slots.Banner);
        return AdBanner.IsSeen;
    }

    public static void HideBanner() => AdBanner.Dismiss();

    /// <summary>Every kind of ad with the state of its next one, a line each, for testers.</summary>
    public static string Describe() => $"""
        rewarded: {s_Slots.Rewarded.State}
        interstitial: {s_Slots.Interstitial.State}
        app open: {s_Slots.AppOpen.State}
        banner: {s_Slots.Banner.State}
        """;

    internal static void LogImpression(string format, string place, object? item = null)
    {
        Dictionary<string, object> data = new() { ["ad_format"] = format, ["placement"] = place };
        if (item is not null) data["item_namecode"] = item;
        QLGameLog.LogEvent("ad_impression", data);
        MyAppsFlyer.OnAdRevenuePaidEvent("own", "own", revenue: 0, place, format);
    }

    static bool ShowBreak(AdSlot slot, string format, string place, Action<bool>? callback)
    {
        if (!Take(slot, format, place)) return false;

        PopupAd.Play(hasPrize: false, callback);
        return true;
    }

    static bool Take(AdSlot slot, string format, string place, object? item = null)
    {
        if (PopupAd.IsOpen || !HasRoom || !slot.Take()) return false;

        LogImpression(format, place, item);
        return true;
    }

    [OnReset]
    static void Reset() => s_Slots = new Slots();

    sealed class Slots
    {
        public readonly AdSlot Rewarded = new(NotificationKey.OnRewardedVideoStateChange, MyAppsFlyer.TrackAdRewardLoadFail);
        public readonly AdSlot Interstitial = new(NotificationKey.OnInterstitialStateChange, MyAppsFlyer.TrackAdInterLoadFail);
        public readonly AdSlot AppOpen = new(), Banner = new();
    }
}
