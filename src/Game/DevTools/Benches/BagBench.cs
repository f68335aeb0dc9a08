/*
 * Fills a bag with random gear and stones, opens the home and times its screens one after another,
 * collecting the figures in one LastLine. The order matters: the gear's tab must be open before
 * its list can be scrolled, and merging everything comes last because it changes the bag. Fill and
 * the timing helpers are internal so that other benches can use them; AccountBench fills its
 * player this way.
 */
using System.Diagnostics;
using System.Numerics;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.DevTools;

/// <summary>Measures the screens of a player with so many pieces, and a stone for every four. A time includes the frame that follows.</summary>
public sealed class BagBench : Switch
{
    const int World = 20;
    const int PiecesPerStone = 4;
    const int Repeats = 15;
    const int ScrollFrames = 600;
    const float ScrollStep = 60;

    protected override string Usage => "bench bag PIECES";
    protected override string Purpose => "the gear's tab, the badges and merging, for a bag of that size";

    protected override Outcome Do(Arguments arguments)
    {
        // A missing word, a text that is no number, zero and negatives all end in the usage
        // message.
        if (!int.TryParse(arguments.Word(2), out int pieces) || pieces < 1) throw new UsageException("Say how many pieces the bag holds");

        return new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
        {
            await Startup.StartUp.MakeReady();
            Fill(pieces);
            SceneHome.Open(nameof(BagBench));
            await Later.RealSeconds(2);

            // Whole division: 10 pieces give 2 stones. The stones that go into the sockets are not
            // counted here.
            LastLine line = new() { ["pieces"] = pieces, ["stones"] = pieces / PiecesPerStone };
            await MeasureTab(line, SceneHome.HomeSubScreen.Loadout);
            await MeasureScrolling(line);
            line["badges_ms"] = MeasureBadges();
            await MeasureMergeList(line);
            MeasureMergeAll(line);
            return new Outcome(true, line);
        });
    }

    /// <summary>
    /// The instance is taken as present, so the home has to be open before anything here is
    /// measured.
    /// </summary>
    static SceneHome Hub => SceneHome.instance!;

    // No piece can be worn or raised, so the badge finds nothing early and has to look at them all.
    internal static void Fill(int pieces) => DBHelper.Together(() =>
    {
        var gear = DBHelper.GetListEquipment();
        var stones = DBHelper.GetListAlchemyStones();
        // With no material left, no piece can be raised, which keeps the badge from stopping
        // early.
        DBHelper.State.material.Clear();
        DBHelper.AddNewItems(Enumerable.Range(0, pieces).Select(_ =>
            GearShare.NewPiece(Dice.Pick(gear).name_code, (ItemRarity)Dice.Range(0, 3), Dice.Range(1, 11))));
        DBHelper.AddNewItems(Enumerable.Range(0, pieces / PiecesPerStone).Select(_ =>
            StoneShare.NewStone(Dice.Pick(stones).name_code, (ItemRarity)Dice.Range(0, 3))));
        FillSockets(stones);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Alchemy);
    });

    static void FillSockets(List<DBAlchemyStone> stones)
    {
        // Takes up to three stones of each type, in order of type, and pairs them with the sockets
        // in turn. Zip ends with the shorter side, so surplus stones are dropped; a type with
        // fewer than three lets the next one move up a socket.
        var kinds = stones.GroupBy(stone => stone.type).OrderBy(kind => kind.Key).SelectMany(kind => kind.Take(3));
        foreach (var (socket, kind) in Enum.GetValues<AlchemySlotType>().Zip(kinds))
        {
            var stone = StoneShare.NewStone(kind.name_code, ItemRarity.Mythical);
            // The stone has to be stored first, since the next line reads its row back to equip
            // it.
            DBHelper.AddNewItem(stone);
            OfflineLogic.DoEquip(DBHelper.GetPlayerAlchemyStoneFromDB(stone)!, socket);
        }
    }

    /// <summary>
    /// Each round goes back to the Battle tab and waits a second, so that the cost of leaving stays
    /// out of the time. The first opening is reported by itself but also counts towards the median.
    /// </summary>
    internal static async Task MeasureTab(LastLine line, SceneHome.HomeSubScreen tab)
    {
        var opening = new Timings(Repeats);
        for (int count = 0; count < Repeats; count++)
        {
            Hub.OpenTab(SceneHome.HomeSubScreen.Battle);
            await Later.RealSeconds(1);
            opening.Add(await WithFrame(() => Hub.OpenTab(tab)));
            // After one round the longest time is the only one, so this is the first opening.
            if (count == 0) line["first_open_ms"] = opening.Most;
        }
        line["open_ms"] = opening.Median;
    }

    static async Task MeasureScrolling(LastLine line)
    {
        var bag = SceneObject.FindAll<PanelListEquipments>().First().Object;
        var view = bag.GetInChildren<ScrollView>()!;
        var frames = new Timings(ScrollFrames);
        // Over 600 frames this asks for 36,000 units of scrolling, one step of 60 in each frame.
        for (int frame = 0; frame < ScrollFrames; frame++) frames.Add(await WithFrame(() => view.Scrolled += Vector2.UnitY * ScrollStep));
        line["scroll_ms"] = frames.Median;
        line["scroll_ms_p99"] = frames.P99;
        line["cells"] = bag.GetAllInChildren<BasicSlotItem>().Count;
    }

    /// <summary>
    /// Times the check alone, without a frame after it, unlike the tab and the scrolling.
    /// </summary>
    internal static double MeasureBadges()
    {
        var passes = new Timings(Repeats);
        for (int count = 0; count < Repeats; count++) passes.Add(Took(Hub.CheckGameFeaturesUnlockStatus));
        return passes.Median;
    }

    // Choosing a main piece and dropping it again are the clicks that list everything anew.
    static async Task MeasureMergeList(LastLine line)
    {
        line["merge_open_ms"] = Math.Round(await WithFrame(() => PanelFuse.Open()), 1);
        await Later.RealSeconds(1);
        // First throws when the bag holds nothing wearable.
        var piece = DBHelper.GetListPlayerEquipmentItems(getPerkStat: false).First(EquipmentUtils.IsWearable);
        var clicks = new Timings(2 * Repeats);
        // The same piece is clicked 30 times, so choosing and dropping alternate, 15 of each.
        for (int count = 0; count < 2 * Repeats; count++) clicks.Add(await WithFrame(() => PanelFuse.getInstance().OnSelectItem(piece)));
        line["merge_click_ms"] = clicks.Median;
        line["merge_click_ms_most"] = clicks.Most;
        PanelFuse.Dismiss();
    }

    static void MeasureMergeAll(LastLine line)
    {
        // Done once only: the merge uses up pieces, so a second pass would measure another bag.
        line["merge_all_ms"] = Math.Round(Took(() => OfflineLogic.DoFuseAll()), 1);
        line["pieces_after"] = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
    }

    /// <summary>
    /// For work that ends before it returns; what it leaves for a later frame is not in the time.
    /// </summary>
    internal static double Took(Action work)
    {
        long began = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }

    /// <summary>
    /// Waits for the next frame before reading the clock, so the result also holds the frame's own
    /// length and is not the work's cost alone.
    /// </summary>
    internal static async Task<double> WithFrame(Action work)
    {
        long began = Stopwatch.GetTimestamp();
        work();
        await Later.NextFrame();
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}
