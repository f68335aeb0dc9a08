/*
 * Drives the story scene with a refilled crowd, first through warm-up frames and then through 1800
 * measured ones. Garbage, bullets and kills are gathered frame by frame; timings are only printed,
 * while the load and the average garbage are asserted.
 */
using Gildrun.Battle.Run;
using Gildrun.DevTools;
using Xunit.Abstractions;

namespace Gildrun.Tests;

/// <summary>The story scene under its full load. Times depend on the machine, and are only reported.</summary>
public sealed class CrowdedBattleTests(ITestOutputHelper output) : BattleTest
{
    const int MeasuredFrames = 1800;
    const int MostGarbage = 2048;

    [Fact]
    public void FourHundredEnemiesWithTheirBulletsAndDropsMakeLittleGarbage()
    {
        var crowd = new StoryCrowd(Scene);
        var times = new Timings(MeasuredFrames);
        long garbage = 0;
        int bullets = 0, kills = 0;
        // Negative frames are the warm-up: they play in full but are left out of the measurements.
        for (int frame = -StoryCrowd.WarmUpFrames; frame < MeasuredFrames; frame++)
        {
            // Starts from minus the kills so far: 50 now and 400 at the end give 350.
            if (frame == 0) kills = -Scene.m_KilledEnemies;
            long before = GC.GetAllocatedBytesForCurrentThread();
            crowd.Refill();
            Controls.Stick = Maths.Direction(frame * 0.5f);
            Frames(1);
            if (frame < 0) continue;
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            bullets = Math.Max(bullets, Scene.m_ListEnemyBullet.Count);
            times.Add(Stage.UpdateMilliseconds);
        }
        kills += Scene.m_KilledEnemies;

        output.WriteLine($"update ms: median {times.Median}, p99 {times.P99}, most {times.Most}; {garbage / MeasuredFrames} bytes a frame");
        output.WriteLine($"{kills} kills, up to {bullets} bullets, {Scene.m_ListItemDrops.Count} drops");
        Assert.False(InGameManager.IS_PAUSE || Scene.IS_ENDED_GAME);
        Assert.True(kills > 100 && bullets > 20 && Scene.m_ListItemDrops.Count > 100, "The load was not carried");
        // This is an average, so single frames may allocate more.
        Assert.InRange(garbage / MeasuredFrames, 0, MostGarbage);
    }
}
