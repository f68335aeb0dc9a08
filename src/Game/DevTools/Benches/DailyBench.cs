/*
 * Runs the daily legs one after another from the home scene and gathers their figures in one
 * shared line. A leg derives from DailyBenchLeg and writes its own keys in Measure; MeasurePopup
 * gives legs a common way to time the opening and scrolling of a popup. QuestBenchLeg adds the
 * cost of a single recorder call and of saving a finished run.
 */
using System.Numerics;
using System.Runtime;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>One feature's figures in <c>bench daily</c>, found by this base class. It begins and ends in the home.</summary>
public abstract class DailyBenchLeg
{
    const int Openings = 9, ScrollFrames = 300;
    const float ScrollStep = 30;

    public abstract Task Measure(LastLine line);

    /// <summary>Opens a popup several times, and scrolls its list to and fro. A time includes the frame that follows.</summary>
    protected static async Task MeasurePopup(LastLine line, string name, Action open)
    {
        var openings = new Timings(Openings);
        for (int count = 0; count < Openings; count++)
        {
            // Hides the popup of the round before, so each opening starts from a closed one. The
            // last opening is left up for the scrolling below.
            PopupManager.Top?.Hide();
            await Later.RealSeconds(1);
            openings.Add(await BagBench.WithFrame(open));
            // After the first round there is a single entry, so Most is that opening's time. It is
            // kept apart because the median of nine would hide a slow first opening.
            if (count == 0) line[$"{name}_first_open_ms"] = openings.Most;
        }
        line[$"{name}_open_ms"] = openings.Median;

        // The popup just opened must be on top and hold a ScrollView, since both are taken here
        // without a check.
        var list = PopupManager.Top!.Object.GetInChildren<ScrollView>()!;
        var frames = new Timings(ScrollFrames);
        for (int frame = 0; frame < ScrollFrames; frame++)
        {
            // The first 150 frames move by +30 each and the other 150 by -30, so 4500 units out
            // are followed by 4500 back.
            float step = frame < ScrollFrames / 2 ? ScrollStep : -ScrollStep;
            frames.Add(await BagBench.WithFrame(() => list.Scrolled += Vector2.UnitY * step));
        }
        line[$"{name}_scroll_ms_p99"] = frames.P99;
        PopupManager.Top.Hide();
    }
}

/// <summary>Measures what a player of world 20 meets each day.</summary>
public sealed class DailyBench : Switch
{
    const int World = 20;

    protected override string Usage => "bench daily";
    protected override string Purpose => "the quests' recorders, a run's end, and the long lists";

    protected override Outcome Do(Arguments arguments) => new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
    {
        await Startup.StartUp.MakeReady();
        SceneHome.Open(nameof(DailyBench));
        await Later.RealSeconds(2);

        LastLine line = [];
        // Each leg is awaited before the next begins, as they share the game's state and one that
        // overlapped would spoil the other's times.
        foreach (var leg in Kinds.Of<DailyBenchLeg>()) await leg.Measure(line);
        return new Outcome(true, line);
    });
}

/// <summary>The recorders, a run's end, and the list of achievements.</summary>
public sealed class QuestBenchLeg : DailyBenchLeg
{
    const int Calls = 1000, Rounds = 15;

    public override async Task Measure(LastLine line)
    {
        line["daily_record_us"] = Microseconds(() => Deeds.Tell(DailyQuestVariable.OpenChest, 1));
        line["first_week_record_us"] = Microseconds(() => Deeds.Tell(ChallengeQuestType.GET_GOLD, 1));
        await MeasureRunEnd(line);
        await MeasurePopup(line, "achievements", () => PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement));
    }

    /// <summary>
    /// One call is too short to time by itself, so each round times 1000 of them. The median round
    /// in milliseconds, times 1000 and divided by the calls, gives microseconds per call: a round
    /// of 2.5 ms means 2.5 us.
    /// </summary>
    static double Microseconds(Action record)
    {
        var rounds = new Timings(Rounds);
        for (int round = 0; round < Rounds; round++)
        {
            rounds.Add(BagBench.Took(() =>
            {
                for (int call = 0; call < Calls; call++) record();
            }));
        }
        return Math.Round(rounds.Median * 1000 / Calls, 2);
    }

    static async Task MeasureRunEnd(LastLine line)
    {
        var run = GameDataManager.getInstance();
        // The totals are set by hand, so the records have a long run to save without one being
        // played.
        run.m_KilledEnemiesTotal = 1500;
        run.m_KilledBossTotal = 3;
        var ends = new Timings(Rounds);
        int mostWrites = 0;
        for (int round = 0; round < Rounds; round++)
        {
            await Later.RealSeconds(2);
            // Taken before the save, so that the difference below shows how much of the first
            // round went into compiling on this thread.
            var compiled = JitInfo.GetCompilationTime(currentThread: true);
            // StatementsOf yields the database statements that the action caused, while the inner
            // Took times the same action. One pass thus gives both the duration and the writes.
            var statements = DBService.getInstance().StatementsOf(() => ends.Add(BagBench.Took(() =>
            {
                RunRecords.Record(run, isWin: false);
                DBHelper.PersitGameData();
            })));
            if (round == 0)
            {
                line["run_end_first_ms"] = ends.Most;
                line["run_end_first_compiling_ms"] = (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds;
            }
            // Commits are counted as writes, and the round with the most stands for all: rounds
            // with 1, 1 and 2 commits give 2.
            mostWrites = Math.Max(mostWrites, statements.Count(statement => statement == "commit"));
        }
        line["run_end_ms"] = ends.Median;
        line["run_end_ms_most"] = ends.Most;
        line["run_end_writes"] = mostWrites;
    }
}
