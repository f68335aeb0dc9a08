using Gildrun.Data.Store.Tables.Quests;

namespace Gildrun.Meta.Quests;

/// <summary>The seasons, levels and tasks of the battle pass.</summary>
public static class BattlePassUtils
{
    public static (bool found, int season) GetRunningSeason() => (false, 0);

    public static int GetCurrentBPLevel() => 1;

    public static DBBattlePassReward? GetNextReward(int tokens, int season) => null;

    public static void ResetBPDailyTask(int season) { }
}
