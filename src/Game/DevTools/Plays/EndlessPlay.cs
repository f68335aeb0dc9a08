using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>A climb of the endless tower, up to a floor at most.</summary>
public sealed class EndlessPlay : BattlePlay
{
    const int FirstWorld = 8, HighestFloor = 1000;
    const float SecondsPerFloor = 6 * 60;

    protected override string Kind => "endless:FLOOR";
    protected override string Purpose => "a climb of the endless tower, up to that floor";

    protected override int? UsualReach => FirstWorld;

    protected override float LongestRun => SecondsPerFloor * LastFloor;

    int LastFloor => Number(1, HighestFloor);

    protected override Task Prepare()
    {
        if (EndlessUtils.GetParty().Count == 0) EndlessUtils.Toggle(DBHelper.GetCurrentHero()!.m_NameCode, replaced: null);
        return Task.CompletedTask;
    }

    protected override async Task Launch()
    {
        var home = await OpenHome();
        home.DoStartEndless();
    }

    /// <summary>Stops at the last floor as a player would who has had enough.</summary>
    protected override void OnFrame(InGameBase battle)
    {
        if (battle.TakesPresses && battle.m_MissionController.currentRound + 1 >= LastFloor) battle.OnClickFinishNow();
    }
}
