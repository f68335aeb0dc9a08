using Gildrun.Core;
using Gildrun.Data;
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

    public static void SetCheck(int day)
    {
        var progress = DBHelper.GetPlayerDailyGift();
        progress.check[day] = 1;
        progress.last_day = MyTimeManager.Now.Date;
    }

    /// <summary>
    /// Marks that the player is here today, and owes him the gift that he left on his last visit. Begins a round with today, unless today is a
    /// day of the running one.
    /// </summary>
    public static void CheckNewDay()
    {
        if (!CanShowWeeklyGift()) return;

        var round = DBHelper.State.daily_gift;
        bool goesOn = round is not null && DayIndex >= 0 && DayIndex < Gifts.Count;
        if (goesOn && round?.last_visit == DayIndex) return;

        if (Gifts.ElementAtOrDefault(round?.last_visit ?? -1) is { } left && !HasCheck(left.day))
        {
            SetCheck(left.day);
            DBHelper.State.weekly_gifts_left.Add(left.day);
        }
        if (!goesOn) DBHelper.State.daily_gift = new DailyGiftData();
        DBHelper.GetPlayerDailyGift().last_visit = DayIndex;
        DBHelper.SaveGameData();
    }
}
