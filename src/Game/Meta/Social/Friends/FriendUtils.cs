using System.Globalization;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Social;

/// <summary>The day of the friends' gifts: until the date changes, each friend gets stamina once and is taken from once.</summary>
public static class FriendUtils
{
    /// <summary>Under it is stored when that day began.</summary>
    public const string friend_gift_time = "friend_gift_time";

    const int DaysSinceNone = 5;

    /// <summary>Begins a new day if the date has changed, and answers whether it did.</summary>
    public static bool CheckFriendGiftTime()
    {
        if (GetFriendGiftTime().Date == MyTimeManager.Now.Date) return false;

        SetFriendGiftTime();
        DBHelper.State.ResetFriendGift();
        DBHelper.SaveGameData();
        return true;
    }

    /// <summary>Some days ago if none was stored, or none that can be read.</summary>
    public static DateTime GetFriendGiftTime() =>
        DateTime.TryParse(UserData.GetDataString(friend_gift_time), CultureInfo.InvariantCulture, out var day)
            ? day
            : MyTimeManager.Now.Date.AddDays(-DaysSinceNone);

    public static void SetFriendGiftTime() =>
        UserData.SetDataString(friend_gift_time, MyTimeManager.Now.Date.ToString(CultureInfo.InvariantCulture));
}
