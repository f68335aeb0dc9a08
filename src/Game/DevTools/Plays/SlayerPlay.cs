/*
 * Sets up a clan battle against the boss of the current season, on the isle asked for, and opens
 * its scene.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>One fight against the great dragon of a clan's isle.</summary>
public sealed class SlayerPlay : BattlePlay
{
    const int Isles = 4;

    protected override string Kind => "slayer:ISLE";
    protected override string Purpose => "the dragon by itself";

    protected override int? UsualReach => ClanBattle.UsualReach;

    protected override Task Launch()
    {
        var season = ExpeditionPlan.Against(DBHelper.GetClanBossBattle()!);
        // Only the isle differs from the season's plan: slayer:3 gives "Isle3", and a number
        // outside 1 to 4 ends in a UsageException.
        ClanBattle.Begin(GameMode.ClanBattle_Boss, PlayType.BossSlayer, season with { Isle = $"Isle{Number(1, Isles)}" });
        SceneBossSlayerMode.Open();
        return Task.CompletedTask;
    }

    protected override void Report(LastLine line) => line["lives_taken"] = (InGameManager.Battle as SceneBossSlayerMode)?.m_BossKilledTime ?? 0;
}
