using Gildrun.Data.Store;

namespace Gildrun.Services.AdsLogin;

/// <summary>Decides whether an advertisement is shown, and what the player gets instead of one.</summary>
public static partial class QLAdUtils
{
    public static bool CheckRemoveAds() => UserData.GetDataInt("remove_ad", 0) > 0;

    public static void LogWatchRewardTime() { }

    public static void ShowRewardedVideo(string buttonName, Action<bool> callbackAction, Dictionary<string, object>? customLogData = null) =>
        callbackAction(false);

    public static Task<bool> ShowRewardedVideoAsync(string buttonName, Dictionary<string, object>? customLogData = null) =>
        Task.FromResult(false);
}
