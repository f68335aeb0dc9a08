using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Has the door of the pass show the season and the player's level.</summary>
public sealed class ButtonBattlePass : Component
{
    [Child("Caption")] Label seasonName = null!;
    [Child] BPPoint bpPoint = null!;

    /// <summary>The door's badge. Finished tasks count too, since they hold back the next draw.</summary>
    public static int CountWaiting()
    {
        int season = DBHelper.State.bp_season;
        int rewards = BattlePassUtils.IsSeasonRunning(season) ? BattlePassUtils.CountPendingRewards(season) : 0;
        return rewards + BattlePassUtils.CountPendingTasks(season);
    }

    public void UpdateValue()
    {
        bpPoint.UpdateBPPoint();
        seasonName.SetTerm("BattlePass/bp_season_number", BattlePassUtils.GetShownNumber(DBHelper.State.bp_season));
    }
}
