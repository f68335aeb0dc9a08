/*
 * Opens the graveyard popup twice for its opening times, then starts the quick dig and times each
 * frame until the dig stops or the later floors have given 3000 frames. Frames of the first floor
 * and of the later ones go into separate timings, and the rate of digging is taken from the first
 * floor alone. The run succeeds only if the dig is still going when the loop ends, so it has to
 * fill the later timings.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Measures the digging board: the way in, and the frames of a quick dig over several floors.</summary>
public sealed class GravesBench : Switch
{
    const int World = 20, Tools = 1000, Frames = 3000, LastGrave = 34;

    protected override string Usage => "bench graves";
    protected override string Purpose => "the digging board while the quick dig clears seven floors";

    protected override Outcome Do(Arguments arguments) => new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
    {
        await StartUp.MakeReady();

        // As a window does on a spare core.
        Window.CompileAhead();
        SceneHome.Open(nameof(GravesBench));
        await Later.RealSeconds(2);
        PopupManager.CloseDialogs();
        MiniEventUtils.Attend(MiniEventType.Graveyard);
        DBHelper.SetUserProperty(PopupGraveyard.SeenKey, "1");
        var state = DBHelper.State;
        state.graveyard_pickaxe = state.graveyard_sword = Tools;

        LastLine line = new() { ["first_open_ms"] = Math.Round(await BagBench.WithFrame(() => PopupGraveyard.Open()), 1) };
        PopupGraveyard.getInstance().Hide();
        await Later.RealSeconds(1);
        line["open_ms"] = Math.Round(await BagBench.WithFrame(() => PopupGraveyard.Open()), 1);
        await Later.RealSeconds(1);

        var panel = PopupGraveyard.getInstance().graveyardPlayPanel;
        var (first, later) = (new Timings(Frames), new Timings(Frames));
        double seconds = 0;
        int digs = 0;
        panel.StartQuickDig();
        while (panel.IS_AUTO_MINING && later.Count < Frames)
        {
            // Read before the frame, so that the difference after it is what this one frame dug.
            int mined = state.graveyard_total_mined;

            // The rate is the first floor's, up to its last grave: then come its sleepers and its gate.
            bool isDigging = state.graveyard_current_level == 1 && !panel.Board.data!.board_data[LastGrave].is_dig;
            double before = WorkClock.Milliseconds;
            await Later.NextFrame();
            (state.graveyard_current_level == 1 ? first : later).Add(WorkClock.Milliseconds - before);
            // Whatever opens over the board gets Enter, else the dig could be left waiting behind
            // it.
            if (PopupManager.Top is not PopupGraveyard) Controls.Tap(Key.Enter);

            if (!isDigging) continue;
            seconds += Clock.RealDelta;
            digs += state.graveyard_total_mined - mined;
        }
        // 120 digs in 8 counted seconds give 15.
        line["digs_a_second"] = Math.Round(digs / seconds, 1);
        // The first floor is level 1, so a dig that has reached level 8 has cleared seven floors.
        line["floors"] = state.graveyard_current_level - 1;
        line["first_floor_ms_most"] = first.Most;
        line["frame_ms"] = later.Median;
        line["frame_ms_p99"] = later.P99;
        line["frame_ms_most"] = later.Most;
        return new Outcome(panel.IS_AUTO_MINING, line);
    });
}
