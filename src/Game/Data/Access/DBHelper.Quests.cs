using Gildrun.Config;
using Gildrun.Meta.Quests;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBAchievement> GetListAchievementByType(string? type) => Group<DBAchievement>(static row => row.type, type);

    public static List<DBAchievement> GetListAchievementByVariable(string? variable) => All<DBAchievement>(row => row.variable == variable);

    public static DBAchievement? GetAchievement(string? achieveId) => GetItemById<DBAchievement>(achieveId);

    /// <summary>The dot on the home screen's quest button.</summary>
    public static bool HasQuestUnclaim() => HasDailyQuestUnclaim() || HasWeeklyQuestUnclaim() || HasGameAchievementUnclaim();

    public static List<DBDailyQuest> GetListDailyQuest() => All<DBDailyQuest>(row => row.type == "DailyQuest");

    public static List<DBDailyQuest> GetListDailyQuestChest() => All<DBDailyQuest>(row => row.type == "DailyQuestChest");

    public static List<DBDailyQuest> GetListDailyQuestByVariable(string variable) => QuestsOf<DBDailyQuest>(variable);

    public static bool IsDailyQuestClaim(string questId) => IsDailyQuestClaim(GetGameData(), questId);

    public static bool IsDailyQuestClaim(DBGameData? gameData, string questId) =>
        gameData?.data.daily_quests_st.GetValueOrDefault(questId)?.m_IsClaimed == 1;

    public static bool IsDailyQuestReClaim(string questId) => IsDailyQuestReClaim(GetGameData(), questId);

    public static bool IsDailyQuestReClaim(DBGameData? gameData, string questId) =>
        gameData?.data.daily_quests_st.GetValueOrDefault(questId)?.m_IsReclaimed == 1;

    public static bool IsDailyQuestCompleted(string questId) =>
        IsCompleted<DBDailyQuest>(questId, State.daily_quest_record.quests, State.daily_quests_st.GetValueOrDefault(questId));

    public static int GetDailyQuestGoalPoint(DailyQuestVariable variable) =>
        NextGoal<DBDailyQuest>($"{variable}", State.daily_quest_record.quests);

    public static double GetDailyQuestTimeRemainInSeconds() => GameUtils.GetTimeRemainIndayInSeconds();

    public static bool HasDailyQuestUnclaim() =>
        GetList<DBDailyQuest>().Exists(row => IsDailyQuestCompleted(row.questId) && !IsDailyQuestClaim(row.questId));

    public static List<DBWeeklyQuest> GetListWeeklyQuest() => All<DBWeeklyQuest>(row => row.type == "WeeklyQuest");

    public static List<DBWeeklyQuest> GetListWeeklyQuestChest() => All<DBWeeklyQuest>(row => row.type == "WeeklyQuestChest");

    public static List<DBWeeklyQuest> GetListWeeklyQuestByVariable(string variable) => QuestsOf<DBWeeklyQuest>(variable);

    public static bool IsWeeklyQuestClaim(string questId) => State.weekly_quests_st.GetValueOrDefault(questId)?.m_IsClaimed == 1;

    public static bool IsWeeklyQuestReClaim(string questId) => State.weekly_quests_st.GetValueOrDefault(questId)?.m_IsReclaimed == 1;

    public static bool IsWeeklyQuestCompleted(string questId) =>
        IsCompleted<DBWeeklyQuest>(questId, State.weekly_quest_record.quests, State.weekly_quests_st.GetValueOrDefault(questId));

    public static int GetWeeklyQuestGoalPoint(WeeklyQuestVariable variable) =>
        NextGoal<DBWeeklyQuest>($"{variable}", State.weekly_quest_record.quests);

    public static double GetWeeklyQuestTimeRemainInSeconds() => SecondsUntil(WeeklyQuestUtils.GetActiveDay().Date.AddDays(DaysInWeek));

    public static bool HasWeeklyQuestUnclaim() =>
        GetList<DBWeeklyQuest>().Exists(row => IsWeeklyQuestCompleted(row.questId) && !IsWeeklyQuestClaim(row.questId));

    public static List<DBGameAchievement> GetListGameAchievement() => GetList<DBGameAchievement>();

    public static List<DBGameAchievement> GetListGameAchievementByVariable(string variable) => QuestsOf<DBGameAchievement>(variable);

    public static bool IsGameAchievementClaim(string questId) => State.game_achievement_st.GetValueOrDefault(questId)?.m_IsClaimed == 1;

    public static bool IsGameAchievementCompleted(string questId) =>
        IsCompleted<DBGameAchievement>(questId, State.game_achievement_record.quests, State.game_achievement_st.GetValueOrDefault(questId));

    public static int GetGameAchievementGoalPoint(GameAchievementVariable variable) =>
        NextGoal<DBGameAchievement>($"{variable}", State.game_achievement_record.quests);

    /// <summary>The step of a chain that the player is on: the first unclaimed one, or else the last.</summary>
    public static DBGameAchievement? GetLowestGameAchievementByVariable(string variable)
    {
        var chain = GetListGameAchievementByVariable(variable);
        return chain.Find(row => !IsGameAchievementClaim(row.questId)) ?? chain.LastOrDefault();
    }

    public static bool HasGameAchievementUnclaim() =>
        GetListGameAchievement().Where(row => !IsGameAchievementClaim(row.questId)).DistinctBy(row => row.variable)
            .Any(row => IsGameAchievementCompleted(row.questId));

    static List<T> QuestsOf<T>(string variable) where T : QuestRow => Group<T>(static row => row.variable, variable);

    /// <summary>Also marks the player's record of the quest, when there is one.</summary>
    static bool IsCompleted<T>(string questId, Dictionary<string, int> points, QuestState? record) where T : QuestRow
    {
        if (GetItemById<T>(questId) is not { } row || points.GetValueOrDefault(row.variable) < row.value) return false;

        if (record is { m_IsComplete: not 1 })
        {
            record.m_IsComplete = 1;
            SaveGameData();
        }
        return true;
    }

    /// <summary>The first goal above the points, or else the last one; -1 when the variable has no quests.</summary>
    static int NextGoal<T>(string variable, Dictionary<string, int> points) where T : QuestRow
    {
        var quests = QuestsOf<T>(variable);
        return (quests.Find(row => row.value > points.GetValueOrDefault(variable)) ?? quests.LastOrDefault())?.value ?? -1;
    }
}
