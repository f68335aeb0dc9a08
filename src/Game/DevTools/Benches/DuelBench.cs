/*
 * Plays an arena duel against a mirror of the player and reports frame times and garbage. The
 * steps depend on each other: the pets are sent before the match is planned, Open waits until the
 * mission has started, AwaitFight claims the perks and watches the round begin, and Watch then
 * measures the steady fight. All three waits do their measuring inside the predicate given to
 * Later.Until, which works as a hook for each frame.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>Measures a duel against the player's own image: three full perks and three pets on either side, and nobody falls.</summary>
public sealed class DuelBench : Switch
{
    const int World = 20;
    const float UsualSeconds = 60, StartSeconds = 1;
    const int FramesASecond = 60;

    protected override string Usage => $"bench duel [--seconds N] {new PetExtra().Options}";
    protected override string Purpose => "a duel with full perks and three pets on either side";
    protected override string SharedOptions => Session.Options;

    protected override Outcome Do(Arguments arguments) => new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
    {
        await StartUp.MakeReady();
        // Without the pets option the first rows of the pet list are taken, up to PetExtra.Most; a
        // shorter list just sends fewer.
        if (arguments.Has("pets")) PetExtra.Give(arguments);
        else PetExtra.Send([.. DBHelper.GetListPet().Take(PetExtra.Most).Select(row => new Pick(row.namecode))]);

        GameDataManager.getInstance().Begin(SceneHome.PlanOfMatch(ArenaMirror.Of("Mirror")));
        double opening = await Open();
        var start = await AwaitFight();
        var (fight, garbage) = await Watch(arguments.Number("seconds", UsualSeconds));
        // Read after the fight, so the arena must still be the current battle at this point; the
        // cast fails on another mode.
        var match = (SceneArenaMode)InGameManager.Battle!;
        return new Outcome(true, new
        {
            perks = GameDataManager.getInstance().m_ListPerks.Count + GameDataManager.getInstance().m_ListPassivePerks.Count,
            pets = InGameManager.getInstance().m_ListPet.Count + match.m_EnemyPet.Count,
            update_ms = fight.Median,
            update_ms_p99 = fight.P99,
            garbage_bytes_per_frame = garbage / Math.Max(1, fight.Count),
            opening_ms = opening,
            round_start_ms_most = start.Most,
        });
    });

    /// <summary>The milliseconds of the frame that builds the scene, behind the loading picture.</summary>
    static async Task<double> Open()
    {
        var frames = new Timings(FramesASecond);
        SceneArenaMode.Open(fromTut: false);
        await Later.Until(() =>
        {
            frames.Add(Stage.UpdateMilliseconds);
            return InGameManager.Battle is SceneArenaMode { m_IsStartMission: true };
        });
        // The frame that builds the scene is not singled out. It is taken to be the slowest of
        // those seen while waiting.
        return frames.Most;
    }

    /// <summary>The frames around a round's start.</summary>
    static async Task<Timings> AwaitFight()
    {
        var start = new Timings(FramesASecond);
        // Infinity stands for not yet started: the first Min puts the present time in its place,
        // and later ones keep it because the clock goes up. A start at 12.0 stays 12.0, and the
        // wait ends once the clock is past 13.0.
        float startedAt = float.PositiveInfinity;
        await Later.Until(() =>
        {
            // Perks are claimed at each check, before the test for an ended round, so an open perk
            // popup cannot hold up the wait. Frames before the round runs are not recorded.
            PopupPerkArena.instance?.ClaimAllPerks();
            if (InGameManager.IS_ENDED_PVP_ROUND) return false;
            startedAt = MathF.Min(startedAt, Clock.RealTime);
            start.Add(Stage.UpdateMilliseconds);
            return Clock.RealTime > startedAt + StartSeconds;
        });
        return start;
    }

    static async Task<(Timings, long)> Watch(float seconds)
    {
        // Room for the expected frames: 60 seconds at 60 frames make 3600.
        var frames = new Timings((int)(seconds * FramesASecond));
        HeroController[] fighters = [InGameManager.Hero!, InGameManager.getInstance().m_OpponentHero!];
        float until = Clock.Time + seconds;
        long garbage = 0, allocated = GC.GetAllocatedBytesForCurrentThread();
        await Later.Until(() =>
        {
            // Counts what was allocated since the end of the last check, and so leaves out the
            // work of this predicate.
            garbage += GC.GetAllocatedBytesForCurrentThread() - allocated;
            frames.Add(Stage.UpdateMilliseconds);
            // Health is filled up and the timer set back at each check, so that neither hero falls
            // and the fight lasts for the seconds asked for.
            foreach (var fighter in fighters) fighter.m_HeroDataCurrent.m_HP = fighter.m_HeroData.m_HP;
            InGameManager.Battle!.SetTimer(0);
            // Must stay the last step before the return, or the bench's own allocations above
            // would be counted as the game's.
            allocated = GC.GetAllocatedBytesForCurrentThread();
            return Clock.Time >= until;
        });
        return (frames, garbage);
    }
}
