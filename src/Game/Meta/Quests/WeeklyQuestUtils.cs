using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>The week of the weekly quests.</summary>
public static class WeeklyQuestUtils
{
    /// <summary>The day on which the week began; so long ago that it is over, when none has begun yet.</summary>
    public static DateTime GetActiveDay() => DBHelper.GetDayStamp("weekly_quest_active", 10);

    public static void RecordAddWeeklyQuest(WeeklyQuestVariable variable, int points) { }
}
