using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>Knows a player who has been away for long.</summary>
public static class ComebackUtils
{
    const string GiftDue = "comeback_gift_due";

    /// <summary>A gift stays due until it is taken, however often the game is closed before that.</summary>
    public static bool IsGiftDue
    {
        get => UserData.GetDataInt(GiftDue) > 0;
        internal set => UserData.SetDataInt(GiftDue, value ? 1 : 0);
    }

    /// <summary>Whether the last call, or the last leaving of the game, was long ago. Asking notes that he is here now.</summary>
    public static bool CheckComeback()
    {
        var now = MyTimeManager.Now;
        var away = now - GamePlayerPrefs.GetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME);
        bool isBack = away?.TotalMinutes >= MyUtils.ParseTime(DBHelper.GetConfigString("comeback_time", "7d"));
        if (isBack)
        {
            IsGiftDue = true;
            DBHelper.PersitGameData();
        }
        GamePlayerPrefs.SetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME, now);
        return isBack;
    }

    /// <summary>Answers whether the gift is shown.</summary>
    public static bool CheckShowComebackGift() => (CheckComeback() || IsGiftDue) && PopupComebackGift.Open().IsShowing();
}
