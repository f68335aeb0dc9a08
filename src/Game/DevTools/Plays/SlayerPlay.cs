using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>One fight against the great dragon of a clan's isle.</summary>
public sealed class SlayerPlay : BattlePlay
{
    protected override string Kind => "slayer:ISLE";
    protected override string Purpose => "the dragon by itself";

    protected override int? UsualReach => ClanBattle.UsualReach;

    protected override Task Launch()
    {
        var isles = DBHelper.GetList<DBClanBossBattle>();
        var isle = isles[Number(1, isles.Count) - 1];
        ClanBattle.Begin(GameMode.ClanBattle_Boss, PlayType.BossSlayer, ExpeditionPlan.Against(isle));
        SceneBossSlayerMode.Open();
        return Task.CompletedTask;
    }

    protected override void Report(LastLine line) => line["lives_taken"] = (InGameManager.Battle as SceneBossSlayerMode)?.m_BossKilledTime ?? 0;
}
