using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>Knows a player who has been away for long.</summary>
public static class ComebackUtils
{
    /// <summary>Whether the last call, or the last leaving of the game, was long ago. Asking notes that he is here now.</summary>
    public static bool CheckComeback()
    {
        var now = MyTimeManager.Now;
        var away = now - GamePlayerPrefs.GetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME);
        GamePlayerPrefs.SetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME, now);
        return away?.TotalMinutes >= MyUtils.ParseTime(DBHelper.GetConfigString("comeback_time", "7d"));
    }

    /// <summary>Answers whether the gift is shown.</summary>
    public static bool CheckShowComebackGift() => CheckComeback() && PopupComebackGift.Open().IsShowing();
}
