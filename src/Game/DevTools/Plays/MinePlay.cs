using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>A run at the gold mine, by a player who has just found it.</summary>
public sealed class MinePlay : BattlePlay
{
    protected override string Kind => "mine:1..3";
    protected override string Purpose => "a run at the gold mine";

    protected override int? UsualReach => 2;

    protected override async Task Launch()
    {
        int mine = Number(1, 3);
        var home = await OpenHome();
        home.DoStartGoldRush(DailyEventRunType.Free);

        // The launcher has drawn one; the scene reads it when it loads.
        RunData.m_CurWorld = mine;
    }
}
