using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Sets a run up as the expedition of a clan without privileges would, at its easiest.</summary>
public static class ClanBattle
{
    /// <summary>Its battles are as hard as this world's, however far the player is.</summary>
    public const int UsualReach = 10;

    public static void SetUp(GameMode mode, PlayType play)
    {
        var run = GameDataManager.getInstance();
        run.m_GameMode = mode;
        run.m_GameplayType = play;
        run.m_CurWorld = 1;
        run.m_WorldScale = MyUtils.GetWorldScale(DBHelper.GetConfigInt("clan_boss_phase3_base_scale_chapter", UsualReach));
        run.m_PerkScale = 1;
        run.m_EventDifficult = EventDifficult.Easy;
        run.m_ClanBattleStatBuffRatio = 0;
        run.ClearMissionData();
    }
}
