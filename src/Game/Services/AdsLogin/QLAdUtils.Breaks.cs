using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Startup;
using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Services;

// Ads that come between two things and pay nothing, and the rules that keep them rare.
public static partial class QLAdUtils
{
    const string WarnedKey = "warning_before_interstitial";
    const string AppOpenSwitch = "enable_app_open_ad";

    /// <summary>A newcomer's first sitting has only the ads that they ask for.</summary>
    static bool IsFirstSession => GetOpenGameCount() == 1;

    static double MinutesPlayed => (Clock.UtcNow - GameTime.start_game_time).TotalMinutes;

    public static bool CheckUserSegmentShowInter() => !CheckRemoveAds() && UserSegmentManager.getInstance().m_EnableInterstitialAdByCountry;

    /// <summary>Counts the request: the first one ever at each place is let off.</summary>
    public static bool CheckShowAdInterstitial(AdInterPlace place)
    {
        if (!CheckUserSegmentShowInter()) return false;

        string key = $"inter_count_check_{place}";
        Increase(key);
        return GetInt(key) > 1;
    }

    public static bool CheckShowWarningBeforeInterstitial() => UserData.GetDataInt(WarnedKey) == 0;

    public static bool CheckInterPace()
    {
        if (!GameConfigManager.CheckEnable_Ad_Interstitial() || IsFirstSession) return false;
        if (DBHelper.GetConfigInt("reward_hide_inter", 30) is > 0 and var rest && SecondsSince(PREF_WATCH_REWARD_TIME) < rest) return false;
        if (UserData.GetBestWorld() < DBHelper.GetConfigInt("chapter_show_inter", 1)) return false;

        int pace = DBHelper.GetConfigInt("inter_pace", 30);
        return pace < 1
            || SecondsSince(PREF_INTERS_LAST_CLOSE_TIME) >= pace && MinutesPlayed >= DBHelper.GetConfigInt("inter_delay_start", 2);
    }

    /// <summary>Tells <paramref name="onFinish"/> whether an ad was shown.</summary>
    public static void ShowInterstitial(string place, Action<bool>? onFinish = null) =>
        TryShowInterstitial(place, onFinish).Forget("Showing an ad");

    public static void LogPauseTime() => Stamp(PREF_TIME_PAUSE_GAME);

    /// <summary>May greet a player who returns to the minimised game with an ad: on a calm home screen, and never in a run.</summary>
    public static void CheckApplicationResume()
    {
        if (MyFirebase.GetRemoteConfigInt(AppOpenSwitch) < 1 || IsFirstSession || CheckIntersAd()) return;
        if (SceneHome.instance is null || !SceneHome.IsFree) return;

        if (IsLongAgo(PREF_TIME_PAUSE_GAME, "time_show_ad_resume_after_pause", 5)
            && IsLongAgo(PREF_INTERS_LAST_CLOSE_TIME, "time_show_ad_resume_after_other_inter", 30)) ShowAppOpenAds();

        static bool IsLongAgo(string stamp, string limit, float usual) =>
            GetDouble(stamp) > 0 && SecondsSince(stamp) >= DBHelper.GetConfigFloat(limit, usual);
    }

    public static void ShowAppOpenAds() => AdMediationMgr.ShowAppOpenAd(_ => LogIntersCloseTime());

    public static void ShowBanner() => AdMediationMgr.ShowBanner();

    public static void HideBanner() => AdMediationMgr.HideBanner();

    public static bool ShouldShowBanner() =>
        GameConfigManager.CheckEnable_Ad_Banner() && CheckBannerPace()
        && !CheckRemoveAds() && UserSegmentManager.getInstance().m_EnableBannerAdByCountry;

    public static bool CheckBannerPace() =>
        !IsFirstSession && UserData.GetBestWorld() >= DBHelper.GetConfigInt("chapter_show_banner", 1)
        && MinutesPlayed >= DBHelper.GetConfigInt("banner_delay_start", 1);

    // Nobody is kept waiting for an ad that pays nothing: when none is ready, the game goes on.
    static async Task TryShowInterstitial(string place, Action<bool>? onFinish)
    {
        if (!CheckInterPace() || !CheckUserSegmentShowInter() || ApplicationManager.CheckIsLowMem() || await BuysRemoval())
        {
            onFinish?.Invoke(false);
            return;
        }
        QLGameLog.LogAdEvent(QLGameLogCode.ad_interstitial_show, place);
        MyAppsFlyer.TrackAdInterCallShow(place);
        if (!AdMediationMgr.ShowInterstitial(place, shown => EndBreak(place, shown, onFinish))) EndBreak(place, shown: false, onFinish);
    }

    static void EndBreak(string place, bool shown, Action<bool>? onFinish)
    {
        LogIntersCloseTime();
        QLGameLog.LogAdEvent(shown ? QLGameLogCode.ad_interstitial_success : QLGameLogCode.ad_interstitial_fail, place);
        if (shown) MyAppsFlyer.TrackAdInterDisplayed(place);
        if (shown) Log.Guard("Counting an ad", GameTracking.TrackInterAds, place);
        if (shown && PopupInterRewards.CanShow()) PopupInterRewards.getInstance().ShowReward(place, onFinish);
        else onFinish?.Invoke(shown);
    }

    // Offered once in a player's life, before the first such ad that he sees as no beginner.
    static async Task<bool> BuysRemoval()
    {
        if (!CheckShowWarningBeforeInterstitial() || !OfferMgr.MayAskForMoney) return false;
        if (await PopupPurchaseRemoveAd.ShowAsync("Interstitial")) return true;

        UserData.SetDataInt(WarnedKey, 1);
        return false;
    }
}
