using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the daily quests.</summary>
public static class DailyQuestUtils
{
    public static void RecordAddDailyQuest(DailyQuestVariable variable, int points) { }
}
