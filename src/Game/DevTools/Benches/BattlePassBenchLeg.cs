using Gildrun.Meta.Quests;

namespace Gildrun.DevTools;

/// <summary>The ladder of the pass, and what its door costs each time the home counts its badges.</summary>
public sealed class BattlePassBenchLeg : DailyBenchLeg
{
    const int Rounds = 15;

    public override async Task Measure(LastLine line)
    {
        var counts = new Timings(Rounds);
        for (int round = 0; round < Rounds; round++) counts.Add(BagBench.Took(() => BattlePassDoor.Row.CountWaiting()));
        line["pass_badge_ms"] = counts.Median;
        await MeasurePopup(line, "pass", PopupBattlePass.ShowBattlePass);
    }
}
