/*
 * Starts the first story world and leads the hero in a ring through a crowd that is refilled each
 * frame. Launch readies the player and waits for the mission to start, then Carry runs the frames
 * and builds the report. Warm-up frames come first and count for neither the update times nor the
 * garbage. The run succeeds only if the battle is neither paused nor ended after the last frame.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>Measures the <see cref="StoryCrowd"/> while the hero walks through it in a ring.</summary>
public sealed class StoryBench : Switch
{
    const int UsualFrames = 1800;
    const float DegreesAFrame = 0.5f;

    protected override string Usage =>
        $"bench story [--frames N] [--window] [--shots DIR] [--width W --height H] "
        + $"{Outfit.Options} {new HeldPerks().Options} {new PetExtra().Options}";
    protected override string Purpose => "the largest crowd, with the story's own enemies";

    protected override Outcome Do(Arguments arguments)
    {
        var session = new Session(arguments) { IsFast = !arguments.Has("window") };
        return session.Play(async () =>
        {
            var outcome = await Carry(await Launch(arguments), arguments.Number("frames", UsualFrames));
            session.Shoot("crowd");
            return outcome;
        });
    }

    static async Task<StoryCrowd> Launch(Arguments arguments)
    {
        await StartUp.MakeReady();
        // Outfit and pets are given before the mission starts, so that the battle begins with
        // them.
        Outfit.Give(arguments);
        PetExtra.Give(arguments);
        SceneHome.StartMissionStoryMode(DBHelper.GetWorldByIndex(1)!);
        Controls.Stick = Vector2.UnitX;
        await Later.Until(() => InGameManager.Battle is { MISSION_STARTED: true });
        return new StoryCrowd(InGameManager.Battle!, arguments);
    }

    static async Task<Outcome> Carry(StoryCrowd crowd, int frames)
    {
        var battle = InGameManager.Battle!;
        // The count starts below zero for the warm-up and reaches 0 at the first measured frame.
        int frame = -StoryCrowd.WarmUpFrames, bullets = 0;
        var updates = new Timings(frames);
        long garbage = 0;
        // The condition does the work of each frame, and ends the wait by returning true.
        await Later.Until(() =>
        {
            crowd.Refill();
            // Half a degree a frame closes a ring in 720 frames, so the usual 1800 make two and a
            // half.
            Controls.Stick = Maths.Direction(frame * DegreesAFrame);
            if (frame++ == 0) garbage = GC.GetAllocatedBytesForCurrentThread();
            // The count has already gone up, so the frame that began as 0 is the first sample, and
            // there are as many samples as frames.
            if (frame > 0) updates.Add(Stage.UpdateMilliseconds);
            // The peak takes in the warm-up too.
            bullets = Math.Max(bullets, battle.m_ListEnemyBullet.Count);
            return frame == frames;
        });
        // Until here the variable held the reading from frame 0; now it becomes the difference.
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        return new Outcome(!InGameManager.IS_PAUSE && !battle.IS_ENDED_GAME, new
        {
            frames,
            update_ms_median = updates.Median,
            update_ms_p99 = updates.P99,
            garbage_bytes_per_frame = garbage / frames,
            enemies = battle.m_ListEnemies.Count,
            kills = battle.m_KilledEnemies,
            most_enemy_bullets = bullets,
            pets = InGameManager.getInstance().m_ListPet.ConvertAll(pet => $"{pet.m_PetModel.m_Namecode} {pet.DamageDealt:0}"),
            pickups = battle.m_ListItemDrops.Count,
        });
    }
}
