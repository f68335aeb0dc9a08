/*
 * Sets up the battle pass of a made account once the feature is unlocked; otherwise it changes
 * nothing. GivePass brings the season up to date, then sets the tokens, claims the first levels
 * and records one run for the tasks that count runs.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;

namespace Gildrun.DevTools;

/// <summary>A pass at level 6 whose first rewards are taken, with two levels and a finished task that wait.</summary>
public sealed class BattlePassShare : ReachShare
{
    const int Tokens = 324, LevelsTaken = 4;

    public override Task Finish(Reach reach)
    {
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.BattlePass)) GivePass();
        return Task.CompletedTask;
    }

    static void GivePass()
    {
        // Comes before the season is read and the tokens are set, so that what follows is given to
        // the season that now counts.
        BattlePassUtils.CheckAndResetBattlePass();
        int season = DBHelper.State.bp_season;
        DBHelper.State.bp_token = Tokens;
        // Only the normal rewards are claimed, for the first four rows in the order of the list.
        foreach (var level in DBHelper.GetListBPReward(season).Take(LevelsTaken)) BattlePassUtils.SetClaim(level, BPRewardType.Normal, 1);
        foreach (var task in BattlePassUtils.GetTasks(season).Where(CountsRuns))
        {
            AchievementUtils.RecordAchievement(task, 1);
            if (BattlePassUtils.IsTaskWaiting(task)) AchievementUtils.SetNoti(task.action, 1);
        }
    }

    static bool CountsRuns(DBBattlePassTask task) =>
        BattlePassUtils.CanUnlockTask(task) && DBHelper.GetAchievement(task.action)?.variable == BattlePassTaskNameCode.PlayRun;
}
