using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;

namespace Gildrun.DevTools;

/// <summary>One defence battle of the season's festival.</summary>
public sealed class DefencePlay : BattlePlay
{
    const int Maps = 3;

    protected override string Kind => "defence:MAP [--tier 1..3]";
    protected override string Purpose => "a festival's defence";

    protected override int? UsualReach => 8;

    protected override Task Launch()
    {
        var difficulty = (EventDifficult)((int)Arguments.Number("tier", 2f) - 1);
        var festival = SeasonEventUtils.GetSeasonEventConfigModel() ?? throw new InvalidOperationException("No festival runs on this day");
        RunData.m_GameplayType = PlayType.Defense;
        RunData.SetupEventMode(difficulty);
        RunData.m_EventName = festival.GetBattleMapName() ?? "";
        RunData.m_CurWorld = Number(1, Maps);
        var plan = SeasonEventUtils.GetDefense(difficulty);
        RunData.m_WorldScale = MyUtils.GetWorldScaleChallenge(UserData.GetBestWorld() + (plan?.chapter_diff ?? 0)) * (plan?.difficulty_scale ?? 1);
        RunData.m_PerkScale = RunData.m_GoldScale = 1;
        RunData.ClearMissionData();
        SceneStoryMode.Open();
        return Task.CompletedTask;
    }

    protected override void Report(LastLine line) => line["target_left"] = Math.Round(InGameManager.Battle?.DefenseHPRatio ?? 0, 2);
}
