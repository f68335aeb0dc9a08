using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Services;

// The way from a request for a prize to its one answer.
public static partial class QLAdUtils
{
    static bool s_IsWaitingForAd;

    /// <summary>Whether an ad is up, or being waited for.</summary>
    public static bool CheckIntersAd() => PopupAd.IsOpen || s_IsWaitingForAd;

    /// <summary>Shows an ad, whatever tokens the player has. While another is up or awaited, the answer is no.</summary>
    public static void DoShowRewardVideo(string buttonName, Action<bool> callbackAction, Dictionary<string, object>? customLogData = null)
    {
        if (CheckIntersAd() || ApplicationManager.CheckIsLowMem())
        {
            callbackAction(false);
            return;
        }
        QLGameLog.LogAdEvent(QLGameLogCode.ad_button_click, buttonName, customLogData);
        MyAppsFlyer.TrackAdRewardCallShow(buttonName);
        var request = new AdRequest(buttonName, callbackAction, customLogData);
        if (!request.TryShow()) RetryAd2(request).Forget("Waiting for an ad");
    }

    static async Task RetryAd2(AdRequest request)
    {
        s_IsWaitingForAd = true;
        PopupLoading.Show();
        bool isShown = false;
        for (int attempt = 1; !isShown && attempt <= MyFirebase.GetRemoteConfigInt(MyFirebase.RETRY_AD_TIME, 2); attempt++)
        {
            QLGameLog.LogAdRetry(attempt);
            await Later.RealSeconds(MyFirebase.GetRemoteConfigFloat(MyFirebase.RETRY_AD_DELAY, 2));
            isShown = request.TryShow();
        }
        s_IsWaitingForAd = false;
        PopupLoading.Hide();
        if (!isShown) request.GiveUp();
    }

    [OnReset]
    static void Reset() => s_IsWaitingForAd = false;

    sealed record AdRequest(string Place, Action<bool> Answer, Dictionary<string, object>? LogData)
    {
        public bool TryShow() => AdMediationMgr.ShowRewardedVideo(Place, Finish, LogData);

        public void GiveUp()
        {
            QLGameLog.LogAdEvent(QLGameLogCode.ad_fail, Place, LogData);
            Toast.ShowNoAdAvailable();
            Answer(false);
        }

        void Finish(bool earned)
        {
            LogIntersCloseTime();
            QLGameLog.LogAdEvent(earned ? QLGameLogCode.ad_got_reward : QLGameLogCode.ad_skip, Place, LogData);
            if (earned) Log.Guard("Counting a watched ad", Count);
            Answer(earned);
        }

        void Count()
        {
            GameTracking.TrackRewardAds(Place);
            CountWatched();
        }
    }
}
