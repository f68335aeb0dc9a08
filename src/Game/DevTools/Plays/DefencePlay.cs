/*
 * Starts a festival defence without its page. Launch works out the difficulty and the scaling,
 * fills RunData with them and only then opens the story scene; Report adds how much of the
 * defended target is left.
 */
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
        // The tier counts from 1 and the enum value from 0, so the default of 2 becomes 1.
        var difficulty = (EventDifficult)((int)Arguments.Number("tier", 2f) - 1);
        var festival = SeasonEventUtils.GetSeasonEventConfigModel() ?? throw new InvalidOperationException("No festival runs on this day");
        // A missing row is allowed: the world scale then rests on the player's best world alone,
        // with nothing added and a factor of 1.
        var row = SeasonEventUtils.GetDefense(difficulty);
        RunData.Begin(new()
        {
            Mode = GameMode.Event,
            Play = PlayType.Defense,
            World = Number(1, Maps),
            WorldScale = MyUtils.GetWorldScaleChallenge(UserData.GetBestWorld() + (row?.chapter_diff ?? 0)) * (row?.difficulty_scale ?? 1),
            GoldScale = 1,
            PerkScale = 1,
            Difficulty = difficulty,
            Event = festival.GetBattleMapName() ?? "",
            ClanBoost = 0,
        });
        SceneStoryMode.Open();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Without a battle the ratio is written as 0.
    /// </summary>
    protected override void Report(LastLine line) => line["target_left"] = Math.Round(InGameManager.Battle?.DefenseHPRatio ?? 0, 2);
}
