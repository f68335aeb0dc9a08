/*
 * Looks up the trial by world and tier and starts it from the home scene, as a player who has
 * reached that world.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>A trial of a world: 1 is easy, 3 hard.</summary>
public sealed class TrialPlay : BattlePlay
{
    const int FirstReach = 3;

    protected override string Kind => "trial:WORLD [--tier 1..3]";
    protected override string Purpose => "the trials of a world";

    /// <summary>
    /// At least 3: trial:1 is played with reach 3, trial:7 with reach 7.
    /// </summary>
    protected override int? UsualReach => Math.Max(FirstReach, Number(1, Constants.MAX_WORLD));

    protected override async Task Launch()
    {
        int tier = (int)Arguments.Number("tier", 1);
        var trial = DBHelper.GetlistChallengeByChapter(Number(1, Constants.MAX_WORLD)).Find(row => row.number == tier)
            ?? throw new UsageException($"There is no tier {tier}");
        var home = await OpenHome();
        home.DoStartChallenge(trial.index);
    }
}
