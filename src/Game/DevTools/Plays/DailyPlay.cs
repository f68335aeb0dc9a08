using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>A challenge of the day on a map of choice, with the rules that are named or else those of the day.</summary>
public sealed class DailyPlay : BattlePlay
{
    protected override string Kind => "daily:1..7 [--rules DoubleHP,Blackout]";
    protected override string Purpose => "the challenge of a day of the week";

    protected override int? UsualReach => 3;

    protected override async Task Launch()
    {
        var home = await OpenHome();
        var today = DBHelper.State.GetDailyChallengeData();
        today.challenge_map = Number(1, 7);
        foreach (var rule in Arguments.Picks("rules"))
        {
            if (Enums.TryNamed(rule.Name, out DailyChallengeAdvantage gift)) today.advantage = (int)gift;
            else if (Enums.TryNamed(rule.Name, out DailyChallengeDisadvantage hardship)) today.disadvantage = (int)hardship;
            else throw new UsageException($"There is no rule \"{rule}\"");
        }
        home.DoStartDailyChallenge();
    }

    protected override void Report(LastLine line) => line["rules"] = $"{RunData.m_DailyChallengeAdvantage}, {RunData.m_DailyChallengeDisadvantage}";
}
