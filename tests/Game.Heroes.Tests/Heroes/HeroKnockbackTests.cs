/*
 * Checks how a blow throws a hero, which hits count meanwhile, and what a pause or death in flight
 * leaves behind.
 */
using System.Numerics;

namespace Gildrun.Tests;

public sealed class HeroKnockbackTests : HeroTest
{
    [Theory]
    [InlineData(0.1f, true, -0.19f, -0.25f)] // Until its time is up.
    [InlineData(0.1f, false, -0.19f, 0.09f)]
    [InlineData(50, true, -0.72f, -0.96f)] // At the speed limit, until it has gone far enough.
    public void ABlowThrowsHimAgainstTheStick(float force, bool keepsDirection, float x, float y)
    {
        // The stick pulls right while the blow throws left; it must not steer until the flight is
        // over, when full Speed returns.
        Controls.Stick = Vector2.UnitX;
        Hero.DoKnockBack(force, new Vector2(-3, -4), keepsDirection);
        PlayUntil(() => !Hero.IS_KNOCKING_BACK);
        Assert.InRange(Vector2.Distance(Hero.Position, new Vector2(x, y)), 0, 0.08f);

        Frames(3);
        Assert.Equal(new Vector2(Speed, 0), Hero.m_RigidBody.Velocity);
    }

    [Fact]
    public void HitsAreSwallowedInFlightThenRefusedThenTaken()
    {
        Hero.DoKnockBack(0.1f, Vector2.UnitX);
        // The hits come at 0, 0.3 and 0.6 s. Each tuple runs Hit before reading the health.
        foreach (var (answer, health) in new[] { (true, MostHP), (false, MostHP), (true, MostHP - 10) })
        {
            Assert.Equal((answer, health), (Hit(10), Live.m_HP));
            Seconds(0.3f);
        }
    }

    [Fact]
    public void ItsEndDoesNotUndoAPauseAndADeathInItDoesNotLeaveHimUntouchable()
    {
        Controls.Stick = Vector2.UnitX;
        Hero.DoKnockBack(1, Vector2.UnitX);
        Hero.StopControl();
        Seconds(1);
        Assert.Equal(Vector2.Zero, Hero.Position);

        Hero.DoKnockBack(1, Vector2.UnitX);
        Hero.DoDie();
        Hero.DoRespawn(0, force: true, autoRevive: false);
        // Waits out the protection after the revival, so a refusal could only come from the
        // interrupted flight.
        Seconds(3.2f);
        Assert.Equal((true, MostHP - 10), (Hit(10), Live.m_HP));
    }
}
