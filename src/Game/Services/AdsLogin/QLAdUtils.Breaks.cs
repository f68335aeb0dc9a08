using Gildrun.Config;
using Gildrun.Core.Time;
using Gildrun.Data.Access;
using Gildrun.Data.Store;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Services.Analytics;
using static Gildrun.Core.Settings.GamePlayerPrefs;

namespace Gildrun.Services.AdsLogin;

// Cards that come between two things and pay nothing, and the rules that keep them rare.
public static partial class QLAdUtils
{
    const string WarnedKey = "warning_before_interstitial";

    /// <summary>Whether a card is up.</summary>
    public static bool CheckIntersAd() => PopupAdCard.IsOpen;

    public static bool CheckUserSegmentShowInter() => !CheckRemoveAds() && UserSegmentManager.getInstance().m_EnableInterstitialAdByCountry;

    /// <summary>Counts the request: the first one ever at each place is let off.</summary>
    public static bool CheckShowAdInterstitial(AdInterPlace place)
    {
        if (!CheckUserSegmentShowInter()) return false;

        string key = $"inter_count_check_{place}";
        SetInt(key, GetInt(key) + 1);
        return GetInt(key) > 1;
    }

    public static bool CheckInterPace()
    {
        if (!GameConfigManager.CheckEnable_Ad_Interstitial()) return false;
        if (DBHelper.GetConfigInt("reward_hide_inter", 30) is > 0 and var rest && SecondsSince(PREF_WATCH_REWARD_TIME) < rest) return false;
        if (UserData.GetBestWorld() < DBHelper.GetConfigInt("chapter_show_inter", 1)) return false;

        int pace = DBHelper.GetConfigInt("inter_pace", 30);
        var played = Clock.UtcNow - GameTime.start_game_time;
        return pace < 1
            || SecondsSince(PREF_INTERS_LAST_CLOSE_TIME) >= pace && played.TotalMinutes >= DBHelper.GetConfigInt("inter_delay_start", 2);
    }

    /// <summary>Tells <paramref name="onFinish"/> whether a card was shown.</summary>
    public static void ShowInterstitial(string place, Action<bool>? onFinish = null) => Break(place, onFinish).Forget("Showing a card");

    static async Task Break(string place, Action<bool>? onFinish)
    {
        if (!CheckInterPace() || !CheckUserSegmentShowInter() || await BuysRemoval())
        {
            onFinish?.Invoke(false);
            return;
        }
        QLGameLog.LogAdEvent(QLGameLogCode.ad_interstitial_show, place);
        PopupAdCard.Play(hasPrize: false, shown =>
        {
            Stamp(PREF_INTERS_LAST_CLOSE_TIME);
            QLGameLog.LogAdEvent(shown ? QLGameLogCode.ad_interstitial_success : QLGameLogCode.ad_interstitial_fail, place);
            if (shown) Log.Guard("Counting a card", GameTracking.TrackInterAds, place);
            if (shown && PopupInterRewards.CanShow()) PopupInterRewards.ShowReward(place, onFinish);
            else onFinish?.Invoke(shown);
        });
    }

    // Offered once in a player's life, before the first such card.
    static async Task<bool> BuysRemoval()
    {
        if (UserData.GetDataInt(WarnedKey) > 0) return false;
        if (await PopupPurchaseRemoveAd.ShowAsync("Interstitial")) return true;

        UserData.SetDataInt(WarnedKey, 1);
        return false;
    }
}
