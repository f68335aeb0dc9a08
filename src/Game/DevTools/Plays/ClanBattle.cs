using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Sets a run up as the expedition of a clan without privileges would, at its easiest.</summary>
public static class ClanBattle
{
    /// <summary>Its battles are as hard as this world's, however far the player is.</summary>
    public const int UsualReach = 10;

    public static void Begin(GameMode mode, PlayType play, ExpeditionPlan expedition) => GameDataManager.getInstance().Begin(new()
    {
        Mode = mode,
        Play = play,
        World = 1,
        WorldScale = MyUtils.GetWorldScale(DBHelper.GetConfigInt("clan_boss_phase3_base_scale_chapter", UsualReach)),
        GoldScale = 1,
        PerkScale = 1,
        Difficulty = EventDifficult.Easy,
        Event = "",
        ClanBoost = 0,
        Expedition = expedition,
    });
}
