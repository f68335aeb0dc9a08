/*
 * Opens the festival once for each entry of s_Stalls and measures its hub, tabs and mini game,
 * with a nested line of figures per entry. Measure holds the order: the first opening, a
 * reopening, the tabs, a first play, and then a second play whose motion is sampled while it still
 * runs. Play brings the game to its largest amount before it clicks, so each stall is timed at its
 * heaviest.
 */
using System.Diagnostics;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Measures the festival with each of its games: the way in, its tabs, and the most plays at once.</summary>
public sealed class FestivalBench : Switch
{
    const int World = 20, Tokens = 1000, MotionFrames = 120, WarmUpFrames = 20;

    /// <summary>
    /// Name is the key in the results, the other two are passed to FestivalStage.Open. The first
    /// two entries share their games and differ in the activity alone.
    /// </summary>
    static readonly (string Name, string Games, string Activity)[] s_Stalls =
    [
        ("lucky_spin", "LuckyWheel,Battle", "spin1"),
        ("second_spin", "LuckyWheel,Battle", "spin2"),
        ("slot_machine", "SlotMachine,Battle", "spin1"),
        ("wheel_of_fortune", "WheelOfFortune,Battle", "spin1"),
        ("lottery", "Lottery,Battle", "spin1"),
    ];

    protected override string Usage => "bench festival";
    protected override string Purpose => "the festival's hub, and its five games in motion";

    protected override Outcome Do(Arguments arguments) => new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
    {
        await StartUp.MakeReady();
        SceneHome.Open(nameof(FestivalBench));
        await Later.RealSeconds(2);
        PopupManager.CloseDialogs();

        LastLine line = [];
        foreach (var (name, games, activity) in s_Stalls)
        {
            FestivalStage.Open(games, activity: activity);
            FestivalStage.GiveMoney(Tokens, coins: 0);
            await Later.RealSeconds(1);
            line[name] = await Measure();
            PopupSeasonEventSpin.Dismiss();
        }
        return new Outcome(true, line);
    });

    static async Task<LastLine> Measure()
    {
        // Has to come before anything else touches the hub, since a later opening would no longer
        // show the cost of the first.
        LastLine line = new() { ["first_open_ms"] = Math.Round(await BagBench.WithFrame(() => PopupSeasonEventSpin.Open()), 1) };
        await Later.RealSeconds(1);
        var hub = PopupSeasonEventSpin.getInstance();
        line["open_ms"] = await Reopen(hub);
        line["tab_ms"] = await GoThroughTabs(hub);

        // The first play is reported by itself, as it can include work that is done once. The loop
        // below goes back until the game has stopped, so that the dialogs are closed on an idle
        // hub.
        line["first_play_ms"] = await Play(hub);
        while (hub.IsSeasonEventMiniGamePlaying) hub.ClickBack();
        await Later.RealSeconds(2);
        PopupManager.CloseDialogs();
        await Later.RealSeconds(1);

        // Nothing may wait between this play and MeasureMotion: the 20 + 120 frames sampled there
        // are meant to fall within the running animation.
        line["play_ms"] = await Play(PopupSeasonEventSpin.Open());
        await MeasureMotion(line);
        return line;
    }

    // As many at once as can be.
    static async Task<double> Play(PopupSeasonEventSpin hub)
    {
        // The last play can have ended the lottery's round.
        OfflineLogic.ClaimAllSeasonEventLotteryRewards();
        // The tab must be up before the panel and its picker are looked for among the hub's
        // children.
        hub.ForceShowTabMiniGame();
        await Later.RealSeconds(1);
        // Puts the day's count back to zero, so that earlier plays take nothing from the amount
        // that can be picked.
        SeasonEventUtils.GetSeasonEventUserData().today_spin = 0;
        var game = hub.Object.GetInChildren<SeasonEventMiniGamePanel>()!;
        // The amount is raised through the picker's own click handler, step by step, until it
        // equals Most; a picker that is already there is left as it is.
        var picker = game.Object.GetInChildren<AmountPicker>()!;
        while (picker.Amount < picker.Most) picker.OnClickIncrease();
        double took = await BagBench.WithFrame(game.OnClickPlay);
        // Checked after the click, because a refused play would otherwise pass as a very quick
        // one.
        if (!game.IsPlaying) throw new InvalidOperationException($"{game} does not play");
        return Math.Round(took, 1);
    }

    static async Task<double> Reopen(PopupSeasonEventSpin hub)
    {
        hub.Hide();
        await Later.RealSeconds(1);
        double took = await BagBench.WithFrame(hub.Show);
        await Later.RealSeconds(1);
        return Math.Round(took, 1);
    }

    // The second time, when the panels have been made.
    static async Task<double> GoThroughTabs(PopupSeasonEventSpin hub)
    {
        var tabs = Enum.GetValues<PopupSeasonEventSpin.EventTab>();
        var changes = new Timings(tabs.Length);
        // This round is not timed; it has each panel made, so the next round shows the cost of
        // changing tabs alone.
        foreach (var tab in tabs) hub.ShowTab(tab);
        foreach (var tab in tabs) changes.Add(await BagBench.WithFrame(() => hub.ShowTab(tab)));
        return changes.Most;
    }

    static async Task MeasureMotion(LastLine line)
    {
        var (frames, bytes) = (new Timings(MotionFrames), new Timings(MotionFrames));
        for (int frame = 0; frame < WarmUpFrames + MotionFrames; frame++)
        {
            // The wait is created before the marks are taken, which keeps its own allocation out
            // of the frame's bytes.
            var next = Later.NextFrame();
            long before = GC.GetAllocatedBytesForCurrentThread();
            long began = Stopwatch.GetTimestamp();
            await next;
            // Warm-up frames are awaited like the others but not recorded, so frames 20 to 139
            // fill the 120 places.
            if (frame < WarmUpFrames) continue;

            frames.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            // The counter belongs to the current thread, so the difference holds as long as the
            // await resumes on the thread where the mark was taken.
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        line["motion_ms"] = frames.Median;
        line["motion_ms_p99"] = frames.P99;
        line["motion_bytes"] = bytes.Median;
        line["motion_bytes_most"] = bytes.Most;
    }
}
