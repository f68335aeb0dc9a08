using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Quests;

/// <summary>The goals of <see cref="DBAchievement"/>: how far each is, whether it is met, announced and claimed.</summary>
public static class AchievementUtils
{
    const int Adds = 0, KeepsHighest = 1, KeepsLowest = 2;
    const int NoLowestYet = 999;

    /// <summary>Counts deeds toward the open tasks of the player's pass, and announces together all that they finish.</summary>
    public static void RecordAchievement(IEnumerable<TaskModel> listTask)
    {
        var open = BattlePassUtils.GetTasks(DBHelper.State.bp_season)
            .Where(task => task.type != BattlePassUtils.Season || BattlePassUtils.CanUnlockTask(task))
            .ToLookup(task => DBHelper.GetAchievement(task.action)?.variable);
        List<DBBattlePassTask> touched = [];
        foreach (var (taskName, value) in listTask)
        {
            SimpleLog.Log($"Record Achievement: {taskName} - value: {value}");
            foreach (var task in open[taskName]) RecordAchievement(task, value);
            touched.AddRange(open[taskName]);
        }
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.BattlePass) && !BattlePassUtils.IsFull)
            PopupAchievementComplete.Announce(touched.Where(BattlePassUtils.IsTaskWaiting).Select(task => task.action));
    }

    public static void RecordAchievement(string taskName, int value) => RecordAchievement([new TaskModel(taskName, value)]);

    public static void RecordAchievement(DBBattlePassTask task, int value)
    {
        if (DBHelper.GetAchievement(task.action) is not { } row) return;

        int stored = GetAchivementValue(row);
        int combined = row.rtype switch
        {
            Adds => Amounts.Add(stored, value),
            KeepsHighest => Math.Max(stored, value),
            KeepsLowest => Math.Min(stored, value),
            _ => stored,
        };
        if (combined != stored) UserData.SetDataInt(row.achieveId, combined);
    }

    /// <summary>An id that names no row is never met.</summary>
    public static bool CheckAchievementSuccess(string achievementId) =>
        DBHelper.GetAchievement(achievementId) is { } row && CheckAchievementSuccess(row);

    public static bool CheckAchievementSuccess(DBAchievement achievement) =>
        achievement.achieveId.StartsWith("World", StringComparison.Ordinal)
            ? CheckWorldLevelSuccess(achievement)
            : CheckAchievementSuccess(achievement, GetAchivementValue(achievement));

    /// <summary>For one who keeps the progress himself.</summary>
    public static bool CheckAchievementSuccess(DBAchievement achievement, int savedValue) =>
        CheckValue(achievement.comparison, savedValue, achievement.value);

    public static bool CheckWorldLevelSuccess(DBAchievement achievement) => UserData.GetDataInt(achievement.variable) >= achievement.value;

    public static bool CheckValue(string comparison, int savedValue, int baseValue) =>
        ShopOfferUtils.Compare(savedValue.CompareTo(baseValue), 0, comparison);

    public static int GetAchivementValue(DBAchievement achievement) =>
        UserData.GetDataInt(achievement.achieveId, achievement.rtype == KeepsLowest ? NoLowestYet : 0);

    public static int GetAchivementValue(string achievementId) =>
        DBHelper.GetAchievement(achievementId) is { } row ? GetAchivementValue(row) : 0;

    public static int GetAchievementProgress(string achievementId) => UserData.GetDataInt(achievementId);

    /// <summary>What a bar shows. It is full only when the goal is met, and a record that must stay low is met or not.</summary>
    public static (int Progress, int Goal) GetBar(DBAchievement achievement)
    {
        int goal = achievement.rtype == KeepsLowest ? 1 : achievement.value;
        return (CheckAchievementSuccess(achievement) ? goal : Math.Min(GetAchivementValue(achievement), goal - 1), goal);
    }

    public static bool GetAchievementComplete(string key) => GetAchievementComplete(DBHelper.GetGameData(), key);

    public static bool GetAchievementComplete(DBGameData? gameData, string key) => UserData.GetDataInt(gameData, MarkOf(key)) > 0;

    public static void SetAchievementComplete(string key) => UserData.SetDataInt(MarkOf(key), 1);

    public static void ResetAchievementComplete(string key) => UserData.ClearKey(MarkOf(key));

    /// <summary>Forgets the progress of a group.</summary>
    public static void ClearAchievement(string type) =>
        DBHelper.GetListAchievementByType(type).ForEach(row => UserData.ClearKey(row.achieveId));

    /// <summary>Whether it has not been announced yet.</summary>
    public static bool CanNoti(string achievementId) => !GamePlayerPrefs.GetFlag(GamePlayerPrefs.ACHIVEMENT_NOTI + achievementId);

    /// <summary>The file is written aside, so that a run's end does not wait for it once for each task.</summary>
    public static void SetNoti(string achievementId, int value)
    {
        string key = GamePlayerPrefs.ACHIVEMENT_NOTI + achievementId;
        if (GamePlayerPrefs.GetInt(key) == value) return;

        Preferences.SetInt(key, value);
        Preferences.FlushSoon();
    }

    static string MarkOf(string key) => $"{key}_rc";
}
