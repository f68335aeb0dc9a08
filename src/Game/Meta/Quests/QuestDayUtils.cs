using Gildrun.Rules;

namespace Gildrun.Meta.Quests;

/// <summary>The turn of the day for the quests. No timer wipes them: whoever is about to count or claim asks here first.</summary>
public static class QuestDayUtils
{
    /// <summary>Wipes the day and the week that are over.</summary>
    public static void CheckNewDay()
    {
        DailyQuestUtils.CheckNewDailyQuest();
        WeeklyQuestUtils.CheckNewWeeklyQuest();
    }

    /// <summary>The same, and counts that the player has come today.</summary>
    public static void CheckStatusFeature_DailyQuest()
    {
        CheckNewDay();
        Deeds.Record(Deed.Visit);

        // The first week has no door any more that could tell of its end.
        Challenge7DaysUtil.CheckChallengeEnd();
    }
}
