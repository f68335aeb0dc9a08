using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

// The tasks that earn the points: a few that are drawn every some hours, and those of the whole season.
public static partial class BattlePassUtils
{
    /// <summary>The drawn tasks, and then the season's.</summary>
    public static List<DBBattlePassTask> GetTasks(int season) =>
        [.. DBHelper.GetListBPTask(season, Daily), .. DBHelper.GetListBPTask(season, Season)];

    public static int GetTokenCount(DBBattlePassTask task) =>
        DBHelper.GetAchievement(task.action)?.gachabox.Split(':') is [_, var count, ..] && int.TryParse(count, out int tokens) ? tokens : 0;

    public static bool CanUnlockTask(DBBattlePassTask task) => GetSecondsToUnlock(task) <= 0;

    /// <summary>By UTC, from the start of the player's season.</summary>
    public static double GetSecondsToUnlock(DBBattlePassTask task) =>
        DBHelper.GetBPSeason(State.bp_season) is { } row ? (row.start_date.AddDays(task.dul) - Clock.UtcNow).TotalSeconds : 0;

    public static bool IsTaskClaimed(DBBattlePassTask task) => AchievementUtils.GetAchievementComplete(task.action);

    /// <summary>It is finished, and has not been claimed.</summary>
    public static bool IsTaskWaiting(DBBattlePassTask task) =>
        AchievementUtils.CheckAchievementSuccess(task.action) && !IsTaskClaimed(task);

    /// <summary>Never on the last level, where its points lead no further.</summary>
    public static bool CanClaimTask(DBBattlePassTask task) => !IsFull && IsTaskWaiting(task) && CanUnlockTask(task);

    public static bool HasPendingTask(int season) => GetTasks(season).Exists(IsTaskWaiting);

    public static int CountPendingTasks(int season) => GetTasks(season).Count(CanClaimTask);

    /// <summary>The hours that one draw lasts; null where the configuration has it last for ever.</summary>
    public static TimeFrame? GetDailyFrame() => DBHelper.GetConfigInt("bp_daily_time_frame", 6) is > 0 and var hours
        ? MyUtils.GetTimeFrameHoursSince2000(hours, Clock.UtcNow)
        : null;

    /// <summary>Draws anew when other hours have begun, but not while a finished task waits to be claimed.</summary>
    public static void CheckAndRestDailyTask()
    {
        string frame = GetCurrentBPTaskFrame(Daily);
        if (frame == State.bp_daily_frame || HasPendingTask(State.bp_season)) return;

        State.bp_daily_frame = frame;
        ResetBPDailyTask();
    }

    public static void ResetBPDailyTask()
    {
        ResetGroup("PassDaily");
        State.bp_daily_tasks = [.. DrawDailyTasks().Select(task => task.action)];
        DBHelper.SaveGameData();
    }

    public static void ResetBPSeasonTask() => ResetGroup("PassSeason");

    static List<DBBattlePassTask> DrawDailyTasks()
    {
        var pool = DBHelper.GetListDBBattlePassTaskForType(State.bp_season, Daily);
        int count = DBHelper.GetConfigInt("num_bp_daily_task", 3);
        if (pool.Count < count) return pool;

        Dice.Shuffle(pool);
        return [.. DBHelper.GetListDBBattlePassTaskForType(State.bp_season, "always"), .. pool.Take(count)];
    }

    static void ResetGroup(string type)
    {
        AchievementUtils.ClearAchievement(type);
        foreach (var row in DBHelper.GetListAchievementByType(type))
        {
            AchievementUtils.ResetAchievementComplete(row.achieveId);
            AchievementUtils.SetNoti(row.achieveId, 0);
        }
    }
}
