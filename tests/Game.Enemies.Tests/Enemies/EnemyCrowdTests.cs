/*
 * Keeps 300 enemies under constant fire and checks that a frame allocates at most 500 bytes on the
 * test's thread.
 */
using System.Diagnostics;
using Gildrun.Data;
using Xunit.Abstractions;

namespace Gildrun.Tests;

public class EnemyCrowdTests(ITestOutputHelper output) : EmptyFieldTest
{
    [Fact]
    public void ThreeHundredUnderFireMakeNextToNoGarbage()
    {
        const int Count = 600;
        EnemyNameCode[] kinds = [EnemyNameCode.act1_orc1, EnemyNameCode.act1_bug1, EnemyNameCode.act4_boar2, EnemyNameCode.act7_minidragon];
        // Each kind gets 75 enemies. With health of a million, the 3600 points dealt over both
        // runs kill none, so deaths do not enter the measure.
        var crowd = Enumerable.Range(0, 300).Select(i => Place(kinds[i % 4], Dice.Direction * Dice.Range(2f, 8f), health: 1e6f)).ToArray();
        Hero.m_OnHitted = null;
        // A warm-up run, so that one-time allocations such as growing lists and pools stay out of
        // the count.
        Play(Count);

        var (bytes, started) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        Play(Count);
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Count;

        output.WriteLine($"{Stopwatch.GetElapsedTime(started).TotalMilliseconds / Count:0.00} ms, {garbage} bytes a frame");
        Assert.InRange(garbage, 0, 500);

        void Play(int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                for (int i = 0; i < 3; i++) Dice.Pick(crowd).DoHitted(Hit(1) with { m_Knockback = 2, m_ImpactDirect = Dice.Direction });
                Frames();
            }
        }
    }
}
