using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the weekly quests, whose week begins on the first day that he comes after the last.</summary>
public static class WeeklyQuestUtils
{
    const string ActiveDay = "weekly_quest_active";

    /// <summary>The day on which the week began; so long ago that it is over, when none has begun yet.</summary>
    public static DateTime GetActiveDay() => DBHelper.Begun(DBHelper.GetDayStamp(ActiveDay, 10), _ => DBHelper.StampToday(ActiveDay));

    public static int GetCurrentWeeklyQuestDay() => (MyTimeManager.Now - GetActiveDay()).Days + 1;

    /// <summary>Begins a new week when the old one is over; true when it did.</summary>
    public static bool CheckNewWeeklyQuest()
    {
        if (GetCurrentWeeklyQuestDay() <= DBHelper.DaysInWeek) return false;

        DBHelper.State.ClearWeeklyQuest();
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

    static string MarkOf(int day) => $"Day{day}";
}
