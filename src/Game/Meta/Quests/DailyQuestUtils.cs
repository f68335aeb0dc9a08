using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the daily quests.</summary>
public static class DailyQuestUtils
{
    const string ActiveDay = "daily_quest_active";

    /// <summary>Wipes points, tokens and claims when they are of another day; true when it did. What waits to be claimed is owed.</summary>
    public static bool CheckNewDailyQuest() => DBHelper.BeginNewDay(ActiveDay, state =>
    {
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyMission))
            OfflineLogic.Leave("Home/door_dailymission", QuestBook.Daily.PrizesLeft());
        state.ClearDailyQuest();
    });

    public static void RecordAddDailyQuest(DailyQuestVariable variable, int points)
    {
        QuestBook.Daily.Add(variable.ToString(), points);
        QuestBook.Daily.LogScore(variable.ToString(), points);
    }

    public static void RecordLoginDailyQuest() => QuestBook.Daily.Set(nameof(DailyQuestVariable.Login), 1);
}
