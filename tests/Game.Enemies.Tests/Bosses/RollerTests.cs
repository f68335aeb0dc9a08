/*
 * Checks the rolling attack of two bosses, which bounces about inside the fence, and the
 * starfish's turning beams. The roll is followed from its aim to its end through isPunching, and
 * its path is summed up from the boss's positions. The other tests stop the roll before it starts,
 * or compare the beams with the lines that announce them.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The pangolin and the starfish.</summary>
public class RollerTests : BossTest
{
    [Theory]
    [InlineData(BossNameCode.act10_tete1, 30)]
    [InlineData(BossNameCode.act10_tete1, 200)]
    [InlineData(BossNameCode.act22_starfish1, 90)]
    [InlineData(BossNameCode.act22_starfish1, 315)]
    public void ARollBouncesAboutInsideTheFenceForFiveToSevenSeconds(BossNameCode code, float angle)
    {
        var fence = RaiseFence();
        Hero.Position += new Vector2(1, 0);
        var boss = Waiting(code, Maths.Direction(angle) * 2.5f);
        var roll = Start<PangolinRoll>(boss);
        PlayUntil(() => roll.isPunching);
        Assert.Equal(2, boss.m_ZombieDamBox?.m_DmgTouchModifier);
        // The hero is set 20 units from the centre once the roll is under way, and the boss must
        // still keep inside the fence.
        Hero.Position = fence.m_CenterPos + new Vector2(20, 0);

        float began = Clock.Time;
        float way = 0;
        var last = boss.Middle;
        PlayUntil(() =>
        {
            Assert.True(fence.Encloses(boss.Middle));
            // Adds up the straight steps between checks. A bounce within a step is cut short,
            // which the tolerance of 5 percent allows for: a range of 40 accepts 38 to 42.
            way += Vector2.Distance(last, boss.Middle);
            last = boss.Middle;
            return !roll.isPunching;
        });

        Assert.InRange(Clock.Time - began, 5, 7);
        Assert.InRange(way / roll.rangePunching, 0.95f, 1.05f);
        PlayUntil(() => !roll.IS_ACTIVE);
        Assert.IsType<IdleBehavior>(boss.m_CurrentSkill);
    }

    [Fact]
    public void ARollThatIsEndedWhileItAimsNeverStartsAndTheStarfishStandsUpright()
    {
        var boss = Waiting(BossNameCode.act22_starfish1, new(0, 4));
        var (place, middle) = (boss.Position, boss.Middle);
        Start<StarfishRollBehavior>(boss);
        Seconds(0.6f);
        // Shows that the starfish has already turned while aiming, so the rotation of 0 below
        // means that it was set upright again.
        Assert.NotEqual(0, boss.m_AnimationHolder.LocalRotation);

        Start<IdleBehavior>(boss, 10);
        Seconds(3);

        Assert.Equal((place, middle, 0), (boss.Position, boss.Middle, boss.m_AnimationHolder.LocalRotation));
        Assert.Equal(1, boss.m_ZombieDamBox?.m_DmgTouchModifier);
    }

    [Fact]
    public void FiveBeamsBurnAfterASecondOfLinesAndTurnThirtyDegreesASecond()
    {
        var boss = Waiting(BossNameCode.act22_starfish1, new(0, 3.5f));
        var spin = Start<StarfishCircularShoot>(boss);
        Seconds(0.95f);
        Assert.Empty(Bullets);
        // The rotations are copied while the lines are still there, to be compared with the beams
        // that follow.
        var lines = boss.Object.GetAllInChildren<Line>().Where(line => line.IsLive).Select(line => line.Object.Rotation).ToList();

        PlayUntil(() => Bullets.Count == 5, 0.2f);
        Assert.All(Bullets, beam => Assert.Contains(lines, line => MathF.Abs(Maths.DeltaAngle(line, beam.Object.Rotation)) < 5));
        var first = Bullets[0];
        float angle = first.Object.Rotation;
        Seconds(2);
        // Two seconds at 30 degrees each make 60. The absolute value accepts a turn either way.
        Assert.Equal(60, MathF.Abs(Maths.DeltaAngle(angle, first.Object.Rotation)), 1f);

        PlayUntil(() => !spin.IS_ACTIVE);
        Assert.True(Health < HeroHealth);
        Assert.Empty(Bullets);
    }
}
