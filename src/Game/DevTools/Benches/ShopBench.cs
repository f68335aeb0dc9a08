/*
 * Measures the shop's tab first and the home around it afterwards, for a player whose bag has been
 * filled. The order matters: scrolling, idle garbage and redrawing all reach the shop through
 * UIShop.Shown, so they follow the tab's own measurement and come before the switch to the battle
 * tab. Single actions are timed by Median, while scrolling and garbage are sampled over 600 frames
 * each.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Measures the shop's tab, and the home's doors and questions, for a player with a full bag.</summary>
public sealed class ShopBench : Switch
{
    const int World = 20;
    const int Pieces = 2000;
    const int Repeats = 15;
    const int ScrollFrames = 600;

    protected override string Usage => "bench shop";
    protected override string Purpose => "the shop's tab, its prices, and the home's doors";

    static SceneHome Hub => SceneHome.instance!;

    protected override Outcome Do(Arguments arguments) => new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
    {
        await StartUp.MakeReady();
        BagBench.Fill(Pieces);
        await ComeHome();

        LastLine line = [];
        await BagBench.MeasureTab(line, SceneHome.HomeSubScreen.Shop);
        await MeasureScrolling(line);
        await MeasureGarbage(line);
        line["statuses_ms"] = Median(AskAllStatuses);
        line["redraw_ms"] = Median(UIShop.Shown!.UpdateUIAllShop);
        Hub.OpenTab(SceneHome.HomeSubScreen.Battle);
        line["doors_ms"] = Median(Hub.CheckGameFeaturesUnlockStatus);
        line["questions_ms"] = Median(() =>
        {
            // The next offer is asked for only when the home scene's trigger returns false, so a
            // pass may cover one question or both.
            if (!Hub.homeTrigger.TriggerHomeScene()) Hub.homeTrigger.ShowNextOffer();
        });

        // With a popup in the way the questions would not have been asked.
        return new Outcome(SceneHome.IsFree, line);
    });

    /// <summary>Visit after visit, until whatever opens by itself has had its turn.</summary>
    static async Task ComeHome()
    {
        // Fifteen visits of one second each make this take at least 15 real seconds.
        for (int visit = 0; visit < Repeats; visit++)
        {
            SceneHome.Open(nameof(ShopBench));
            await Later.RealSeconds(1);
            PopupManager.CloseDialogs();
        }
    }

    static async Task MeasureScrolling(LastLine line)
    {
        var view = UIShop.Shown!.Object.GetInChildren<ScrollView>()!;
        var frames = new Timings(ScrollFrames);
        // Frame 0 is at the start and frame 300 halfway; the last, 599, stops just short of the
        // full range.
        for (int frame = 0; frame < ScrollFrames; frame++)
            frames.Add(await BagBench.WithFrame(() => view.Scrolled = view.Range * frame / ScrollFrames));
        line["scroll_ms"] = frames.Median;
        line["scroll_ms_p99"] = frames.P99;
    }

    // The median leaves out the frames in which a countdown writes its next second.
    static async Task MeasureGarbage(LastLine line)
    {
        var bytes = new Timings(ScrollFrames);
        for (int frame = 0; frame < ScrollFrames; frame++)
        {
            // The wait is created before the first reading, so that what this call allocates is
            // not counted. The counter belongs to the thread, so both readings have to be made on
            // the same one.
            var next = Later.NextFrame();
            long before = GC.GetAllocatedBytesForCurrentThread();
            await next;
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        line["idle_bytes"] = bytes.Median;
    }

    /// <summary>
    /// Each row gets a new order, so the cost of making it is part of the time.
    /// </summary>
    static void AskAllStatuses() => DBHelper.GetListShopItems().ForEach(row => _ = new ShopOrder(row).Deal);

    /// <summary>
    /// Each pass is timed by itself, so one slow pass among the fifteen barely moves the result.
    /// </summary>
    static double Median(Action work)
    {
        var passes = new Timings(Repeats);
        for (int count = 0; count < Repeats; count++) passes.Add(BagBench.Took(work));
        return passes.Median;
    }
}
