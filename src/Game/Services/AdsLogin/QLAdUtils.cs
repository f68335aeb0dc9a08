using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Services;

/// <summary>Decides whether an ad is shown, and what the player gets instead of one. Whoever asks gets exactly one answer.</summary>
public static partial class QLAdUtils
{
    const string RemoveAdKey = "remove_ad";

    public static bool CheckRemoveAds() => UserData.GetDataInt(RemoveAdKey) > 0;

    public static void SetRemoveAds(bool isRemoveAds)
    {
        UserData.SetDataInt(RemoveAdKey, isRemoveAds ? 1 : 0);
        if (isRemoveAds) HideBanner();
        TellButtons();
    }

    public static int GetSkipAdsToken() => Math.Max(0, DBHelper.State.skip_ads_token);

    /// <summary>Whether a token is spent in place of an ad.</summary>
    public static bool TakesToken => TokensFor(ads: 1) > 0;

    /// <summary>How many tokens go in place of so many ads. Whoever has switched ads off spends none.</summary>
    public static int TokensFor(int ads) => CheckRemoveAds() ? 0 : Math.Min(ads, GetSkipAdsToken());

    /// <summary>How far a prize for several ads is: the ads that were watched, or the tokens that the player has for the missing ones.</summary>
    public static string CountOf(int missing, int needed) =>
        CheckRemoveAds() ? $"∞/{missing}" : TakesToken ? $"{GetSkipAdsToken()}/{missing}" : $"{needed - missing}/{needed}";

    /// <summary>Whether the player is spared the ad, by a token or because he has switched ads off.</summary>
    public static bool CheckCanUseSkipAdsToken() => CheckCanUseSkipAdsMultiple(1);

    public static bool CheckCanUseSkipAdsMultiple(int time) => GetSkipAdsToken() >= time || CheckRemoveAds();

    /// <summary>
    /// Whether the player agrees to pay for so many ads at once, or for as many as he has tokens. A single token needs no question.
    /// </summary>
    public static Task<bool> MaySkip(int ads)
    {
        int tokens = TokensFor(ads);
        if (tokens <= 1) return Task.FromResult(true);

        string question = Texts.Of(tokens < ads ? "Shop/use_tokens_for_some" : "Shop/use_tokens", tokens, ads);
        return PopupGiveUp.AskAsync(question, Texts.Of("Common/skip"));
    }

    /// <summary>For tokens that were too few: how far they have brought the player.</summary>
    public static void TellProgress(int watched, int needed) => Toast.Show(Texts.Of("Shop/ads_so_far", watched, needed));

    /// <summary>The caller has checked that there are enough.</summary>
    public static void ConsumeSkipAdsToken(string location, int token = 1)
    {
        OfflineLogic.SpendSkipTokens(location, token);
        TellButtons();
    }

    public static void IncreaseAdWatchedToday()
    {
        DBHelper.State.GetAdRewards().ad_watched_today++;
        DBHelper.SaveGameData();
    }

    public static void LogWatchRewardTime() => Stamp(PREF_WATCH_REWARD_TIME);

    public static void LogIntersCloseTime() => Stamp(PREF_INTERS_LAST_CLOSE_TIME);

    /// <summary>Tells the callback whether the prize is earned: by an ad, a skip token, or because ads are switched off.</summary>
    public static void ShowRewardedVideo(
        string buttonName, Action<bool> callbackAction, Dictionary<string, object>? customLogData = null) =>
        ShowRewardedVideo(buttonName, use_skip_ads_token: true, callbackAction, customLogData);

    public static void ShowRewardedVideo(
        string buttonName, bool use_skip_ads_token, Action<bool> callbackAction, Dictionary<string, object>? customLogData = null)
    {
        // A caller may have put the busy indicator up, which would lie over the ad.
        PopupLoading.Hide();
        bool isFree = CheckRemoveAds();
        if (isFree || use_skip_ads_token && CheckCanUseSkipAdsToken())
        {
            if (!isFree) ConsumeSkipAdsToken(buttonName);
            CountWatched();
            callbackAction(true);
        }
        else if (GameConfigManager.AD_WATCHED_IN_SESSION++ < GameConfigManager.getInstance().CF_AD_WATCH_TO_SHOW_SKIP_ADS
            || !OfferMgr.MayAskForMoney)
        {
            DoShowRewardVideo(buttonName, callbackAction, customLogData);
        }
        else
        {
            GameConfigManager.AD_WATCHED_IN_SESSION = 0;
            PopupShopSkipAds.Show(
                buttonName, () => DoShowRewardVideo(buttonName, callbackAction, customLogData), () => callbackAction(false));
        }
    }

    public static Task<bool> ShowRewardedVideoAsync(string buttonName, Dictionary<string, object>? customLogData = null) =>
        ShowRewardedVideoAsync(buttonName, use_skip_ads_token: true, customLogData);

    public static Task<bool> ShowRewardedVideoAsync(
        string buttonName, bool use_skip_ads_token, Dictionary<string, object>? customLogData = null)
    {
        var answer = new Answer<bool>();
        ShowRewardedVideo(buttonName, use_skip_ads_token, earned => answer.Give(earned), customLogData);
        return answer.Task;
    }

    /// <summary>The item that switches ads off: the more often it was offered, the cheaper.</summary>
    public static DBShopItem? GetRemoveAdShopItem()
    {
        const string FullPrice = "RemoveAds";
        int first = Times("remove_ads_reduce_25_times", 3), second = Times("remove_ads_reduce_50_times", 6);
        int offered = DBHelper.GetConfigInt("remove_ads_reduce", 1) > 0 ? DBHelper.State.total_remove_ads_show : 0;
        string reduction = offered >= Math.Max(first, second) ? "_Reduce50" : offered >= Math.Min(first, second) ? "_Reduce25" : "";
        return DBHelper.GetShopByNameCode(FullPrice + reduction) ?? DBHelper.GetShopByNameCode(FullPrice);

        static int Times(string key, int usual) => DBHelper.GetConfigInt(key, usual) is >= 1 and var times ? times : usual;
    }

    static void CountWatched()
    {
        Deeds.Record(Deed.WatchAd);
        IncreaseAdWatchedToday();
        TellButtons();
    }

    static void TellButtons() => Messages.Post(NotificationKey.OnRewardedVideoStateChange, null);

    static void Stamp(string key) => SetDouble(key, MyUtils.GetCurrentTimeInSeconds());

    static double SecondsSince(string key) => MyUtils.GetCurrentTimeInSeconds() - GetDouble(key);
}
