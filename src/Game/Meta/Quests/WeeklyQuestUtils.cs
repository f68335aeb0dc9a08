using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the weekly quests, whose week begins on the first day that he comes after the last.</summary>
public static class WeeklyQuestUtils
{
    const string ActiveDay = "weekly_quest_active", LaterActiveDay = "weekly_quest_active_later";
    const int NoWeek = 10;

    /// <summary>The day on which the week began; so long ago that it is over, when none has begun yet.</summary>
    public static DateTime GetActiveDay()
    {
        if (DayOf(DBHelper.GetDayStamp(LaterActiveDay, NoWeek)) is >= 1 and <= DBHelper.DaysInWeek) GoOnWithLaterWeek();
        return DBHelper.Begun(DBHelper.GetDayStamp(ActiveDay, NoWeek), _ => BeginAgain());
    }

    public static int GetCurrentWeeklyQuestDay() => DayOf(GetActiveDay());

    /// <summary>Begins a new week when the old one is over; true when it did.</summary>
    public static bool CheckNewWeeklyQuest()
    {
        if (GetCurrentWeeklyQuestDay() <= DBHelper.DaysInWeek) return false;

        var state = DBHelper.State;
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyMission))
            OfflineLogic.Leave("Home/door_dailymission", QuestBook.Weekly.PrizesLeft());
        state.ClearWeeklyQuest();
        DBHelper.ClearUserProperty(LaterActiveDay);
        DBHelper.StampToday(ActiveDay);
        return true;
    }

    public static void RecordAddWeeklyQuest(WeeklyQuestVariable variable, int points)
    {
        QuestBook.Weekly.Add(variable.ToString(), points);
        QuestBook.Weekly.LogScore(variable.ToString(), points);
    }

    public static void RecordLoginWeeklyQuest()
    {
        if (CheckNewWeeklyQuest()) return;

        var book = QuestBook.Weekly;
        book.Set(MarkOf(GetCurrentWeeklyQuestDay()), 1);
        book.Set(nameof(WeeklyQuestVariable.Login), Enumerable.Range(1, DBHelper.DaysInWeek).Sum(day => book.PointOf(MarkOf(day))));
    }

    static int DayOf(DateTime begun) => (MyTimeManager.Now.Date - begun.Date).Days + 1;

    // Which clock was wrong, the earlier or this one, shows later: if the old day comes, the week goes on from it.
    static void BeginAgain()
    {
        if (DBHelper.GetUserProperty(LaterActiveDay) == "") DBHelper.SetUserProperty(LaterActiveDay, DBHelper.GetUserProperty(ActiveDay));
        DBHelper.StampToday(ActiveDay);
    }

    static void GoOnWithLaterWeek()
    {
        DBHelper.SetUserProperty(ActiveDay, DBHelper.GetUserProperty(LaterActiveDay));
        DBHelper.ClearUserProperty(LaterActiveDay);
    }

    static string MarkOf(int day) => $"Day{day}";
}
