/*
 * Starts one expedition stage directly: Launch gives ClanBattle the normal clan mode and the stage
 * number, 1 to 5, and then opens the boss raid scene, without going through a clan's page.
 */
using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>One usual stage of a clan's expedition.</summary>
public sealed class ClanStagePlay : BattlePlay
{
    const int Stages = 5;

    protected override string Kind => "stage:STAGE";
    protected override string Purpose => "a stage of an expedition by itself";

    protected override int? UsualReach => ClanBattle.UsualReach;

    protected override Task Launch()
    {
        ClanBattle.Begin(GameMode.ClanBattle_Normal, PlayType.Standard, new() { Stage = Number(1, Stages) });
        SceneBossRaidMode.Open();
        return Task.CompletedTask;
    }
}
