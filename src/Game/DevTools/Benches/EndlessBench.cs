/*
 * Takes a party up the endless tower and reports frame times, garbage and how the memory grows
 * from floor to floor. Launch gets the party into the tower; then Fight and GoUp take turns until
 * the wanted floor is reached, and Sum makes the report. Fight adds to the timings and m_Garbage,
 * while GoUp fills m_Laying with the frames between floors and m_Memory with one figure per climb.
 * The bot acts in both, so the game goes on without a player.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>
/// Carries four heroes, and the pets that are named, up the endless tower, some seconds a floor, and measures the frames and the memory.
/// </summary>
public sealed class EndlessBench : Switch
{
    const int UsualFloors = 50, FirstMeasured = 10, World = 20;
    const float UsualSeconds = 20, FloorLimit = 120;
    const int FramesAFloor = 3600;
    const double Megabyte = 1024 * 1024;

    readonly Bot m_Bot = new();
    /// <summary>
    /// Keyed by the floor reached and sorted, which Sum relies on to find the first floor from a
    /// given number and the last one.
    /// </summary>
    readonly SortedDictionary<int, double> m_Memory = [];
    readonly List<double> m_Laying = [];
    long m_Garbage;

    protected override string Usage => $"bench endless [--floors N] [--seconds N] {new PetExtra().Options}";
    protected override string Purpose => "four heroes and their pets on the tower: frames, garbage, memory";
    protected override string SharedOptions => Session.Options;

    protected override Outcome Do(Arguments arguments)
    {
        int floors = arguments.Number("floors", UsualFloors);
        return new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
        {
            await Launch(arguments);
            var updates = new Timings(floors * FramesAFloor);
            // The wanted floor is reached but not fought on: with 50 floors the last fight is
            // below floor 50, and the climb to it gives the last memory figure.
            while (InGameManager.Battle!.m_MissionController.currentRound < floors)
            {
                await Fight(arguments.Number("seconds", UsualSeconds), updates);
                await GoUp();
            }
            return Sum(updates, floors);
        });
    }

    static async Task Launch(Arguments arguments)
    {
        await StartUp.MakeReady();
        PetExtra.Give(arguments);
        EndlessUtils.SetAdditionalSlot(1);
        // The lowest hero ids fill the party. Heroes already deployed are passed over, as Toggle
        // is used here to put one in.
        foreach (var hero in DBHelper.GetListHeroConfigs().OrderBy(row => row.heroId).Take(EndlessUtils.MaxHeroes))
        {
            Outfit.Own(hero.hero_name_code);
            if (!EndlessUtils.Deployed.Contains(hero.hero_name_code)) EndlessUtils.Toggle(hero.hero_name_code, replaced: null);
        }
        SceneHome.Open(SceneConfig.SCENE_SPLASH);
        await Later.Until(() => SceneHome.instance is not null);
        SceneHome.instance!.DoStartEndless();
        await Later.Until(() => InGameManager.Battle is SceneEndlessMode { m_IsStartMission: true });
    }

    async Task Fight(float seconds, Timings updates)
    {
        float fought = 0;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        await Later.Until(() =>
        {
            var battle = InGameManager.Battle!;
            // Pauses and changes of floor count neither towards the seconds nor the timings, so a
            // floor can take longer than the seconds asked for.
            bool isFighting = battle.MISSION_STARTED && !InGameManager.IS_PAUSE && !InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING;
            if (isFighting)
            {
                fought += Clock.Delta;
                updates.Add(Stage.UpdateMilliseconds);
                m_Garbage += GC.GetAllocatedBytesForCurrentThread() - allocated;
            }
            // Set again at each check, so a hero who joins the party later is covered too.
            foreach (var hero in InGameManager.getInstance().m_ListHeroParty) hero.CAN_NOT_DIE = true;
            m_Bot.Act();
            // Moved on even when no fight is running. What was allocated in a pause, or by the bot
            // just above, is thereby dropped and not charged to the next fighting frame.
            allocated = GC.GetAllocatedBytesForCurrentThread();
            return fought >= seconds;
        });
    }

    async Task GoUp()
    {
        var scene = (SceneEndlessMode)InGameManager.Battle!;
        // Kept from before the skip, because the wait needs both a higher round and the end of the
        // transition. Either one alone could be true too early.
        int from = scene.m_MissionController.currentRound;
        scene.SkipRound();
        await Later.Until(() =>
        {
            m_Bot.Act();
            if (InGameManager.IS_ENDLESS_TRANSITIONING) m_Laying.Add(Stage.UpdateMilliseconds);
            return scene.m_MissionController.currentRound > from && !InGameManager.IS_ENDLESS_TRANSITIONING;
        }).Within(FloorLimit);
        // Tells a floor that ran into the time limit from one that was left: the round has not
        // moved.
        if (scene.m_MissionController.currentRound == from) throw new InvalidOperationException($"Floor {from + 1} does not end");
        m_Memory[scene.m_MissionController.currentRound] = LiveMegabytes();
    }

    /// <summary>What the game holds, without the gaps between, nor what only waits for its finalizer.</summary>
    static double LiveMegabytes()
    {
        // The first collection finds the objects with finalizers, the wait lets these run, and the
        // second collection frees what they had held on to.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Asks for the last full blocking collection, which is the one just forced. A heap of 84
        // MB with 4 MB of gaps gives 80.
        var heap = GC.GetGCMemoryInfo(GCKind.FullBlocking);
        return Math.Round((heap.HeapSizeBytes - heap.FragmentedBytes) / Megabyte, 1);
    }

    Outcome Sum(Timings updates, int floors)
    {
        // A boss who falls by himself takes the party past a floor.
        double early = m_Memory.First(floor => floor.Key >= Math.Min(FirstMeasured, floors)).Value;
        // Growth is late / early - 1, so 80 MB early and 88 MB at the end give 0.1. With fewer
        // than ten floors the early figure comes from the last floor asked for.
        double late = m_Memory.Last().Value;
        return new Outcome(true, new
        {
            floors,
            heroes = InGameManager.getInstance().m_ListHeroParty.Count,
            pets = InGameManager.getInstance().m_ListPet.Count,
            update_ms_p99 = updates.P99,
            garbage_bytes_per_frame = m_Garbage / Math.Max(1, updates.Count),
            memory_mb_floor_10 = early,
            memory_mb_last = late,
            memory_growth = Math.Round(late / early - 1, 3),
            memory_mb = m_Memory.Values,
            laying_a_floor_ms = Math.Round(m_Laying.Max(), 1),
        });
    }
}
