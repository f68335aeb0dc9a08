using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Quests;

/// <summary>The week's gifts go by the calendar: each can be had on its day only, and after the last a new round begins.</summary>
public static class WeeklyGiftUtils
{
    public const string WEEKLY_GIFT_TYPE = "week";

    public static List<DBDailyGift> Gifts => DBHelper.GetDailyGiftConfig(WEEKLY_GIFT_TYPE);

    /// <summary>Today's place in the round, from 0.</summary>
    public static int DayIndex => (MyTimeManager.Now.Date - DBHelper.GetPlayerDailyGift().first_day.Date).Days;

    /// <summary>Today's gift, while it can be had.</summary>
    public static DBDailyGift? Waiting =>
        CanShowWeeklyGift() && Gifts.ElementAtOrDefault(DayIndex) is { } gift && !HasCheck(gift.day) ? gift : null;

    public static bool CanShowWeeklyGift() => MyFirebase.GetRemoteConfigInt(MyFirebase.ENABLE_DAILY_GIFT) > 0 && Gifts.Count > 0;

    public static bool HasCheck(int day) => DBHelper.GetPlayerDailyGift().check.GetValueOrDefault(day) > 0;

    /// <summary>Whether he has been there on its day, and not taken it.</summary>
    public static bool IsOpen(int day) => DBHelper.GetPlayerDailyGift().check.TryGetValue(day, out int taken) && taken == 0;

    public static void SetCheck(int day)
    {
        var progress = DBHelper.GetPlayerDailyGift();
        progress.check[day] = 1;
        progress.last_day = MyTimeManager.Now.Date;
    }

    /// <summary>
    /// Marks that today's gift was there for the player. When the round's days are over, what he left of it is owed to him, and a new one begins
    /// with today.
    /// </summary>
    public static void CheckNewDay()
    {
        if (!CanShowWeeklyGift()) return;

        // A clock that has been set back begins another round, but earns nothing.
        DBHelper.Begun(DBHelper.GetPlayerDailyGift().first_day, _ => DBHelper.State.daily_gift = null);
        if (DayIndex >= Gifts.Count)
        {
            OfflineLogic.Leave("DailyReward/weekly_gift_title", Gifts.Where(gift => IsOpen(gift.day))
                .Select(gift => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(gift.rewards)));
            DBHelper.State.daily_gift = null;
        }
        if (Gifts.ElementAtOrDefault(DayIndex) is { } gift && DBHelper.GetPlayerDailyGift().check.TryAdd(gift.day, 0)) DBHelper.SaveGameData();
    }
}
