using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>The seasons, levels and tasks of the battle pass.</summary>
public static class BattlePassUtils
{
    /// <summary>When no season runs, the number is that of the table's last.</summary>
    public static (bool found, int season) GetRunningSeason()
    {
        var now = MyTimeManager.Now;
        var seasons = DBHelper.GetListBPSeasons();
        return seasons.Find(row => row.show > 0 && row.start_date <= now && now < row.end_date) is { } running
            ? (true, running.season)
            : (false, seasons.LastOrDefault()?.season ?? 0);
    }

    public static int GetCurrentBPLevel() => GetCurrentReward(DBHelper.State.bp_token, DBHelper.State.bp_season)?.rewardId ?? 1;

    /// <summary>The highest level that so many tokens reach, or else the first.</summary>
    public static DBBattlePassReward? GetCurrentReward(int tokens, int season)
    {
        var levels = DBHelper.GetListBPReward(season);
        return levels.FindLast(level => level.token <= tokens) ?? levels.FirstOrDefault();
    }

    /// <summary>The first level that so many tokens do not reach, or else the last.</summary>
    public static DBBattlePassReward? GetNextReward(int tokens, int season)
    {
        var levels = DBHelper.GetListBPReward(season);
        return levels.Find(level => level.token > tokens) ?? levels.LastOrDefault();
    }

    public static void ResetBPDailyTask(int season) { }
}
