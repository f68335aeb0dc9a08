/*
 * Puts the physics under the load of a large crowd and checks that it stays calm, allocates next
 * to nothing, repeats itself exactly and lets nobody through a thin wall. SetUpBattle builds the
 * scene, fills the two lists of bodies and returns the zone that Play switches off and on. Play
 * steers the listed bodies anew before each step, so SetUpBattle has to run first.
 */
using Xunit.Abstractions;

namespace Gildrun.Tests.Collisions;

public sealed class CrowdTests(ITestOutputHelper output) : PhysicsTest
{
    const float Girth = 0.25f;

    readonly List<Body> m_Chasers = [];
    readonly List<Body> m_Flying = [];

    [Fact]
    public void AFullBattlePackedAroundTheHeroStandsCalmAndMakesNoGarbage()
    {
        var zone = SetUpBattle();
        Play(1500, zone);

        const int Measured = 500;
        var (spent, allocated) = (Physics.TimeSpent, GC.GetAllocatedBytesForCurrentThread());
        Play(Measured, zone);
        // Taken before the LINQ queries below, whose own allocations would count otherwise.
        long garbage = GC.GetAllocatedBytesForCurrentThread() - allocated;
        float drift = m_Chasers.Average(chaser => chaser.LastMove.Length());
        float nearest = m_Chasers.Min(a => m_Chasers.Where(b => b != a).Min(b => Vector2.Distance(a.Position, b.Position)));
        output.WriteLine(
            $"{(Physics.TimeSpent - spent).TotalMilliseconds / Measured:0.00} ms, {garbage} B, drift {drift}, nearest {nearest}");

        // A new record of contacts at one time costs a few objects, once.
        Assert.True(garbage < 8 * Measured, $"{garbage} bytes");
        Assert.True(drift < 0.005f, $"the crowd moves {drift} a step");
        // Touching chasers of radius 0.25 stand 0.5 apart, so the bound lets them overlap by up to
        // half of that.
        Assert.True(nearest > Girth, $"two stand {nearest} apart");
    }

    [Fact]
    public void TheSameStartGivesTheSameEnd()
    {
        Vector2[] Outcome()
        {
            Stage.Reset();
            // Has to come before SetUpBattle, which already draws places from Dice.
            Dice.Seed(5);
            Play(200, SetUpBattle());
            return [.. m_Chasers.Select(chaser => chaser.Position)];
        }
        Assert.Equal(Outcome(), Outcome());
    }

    [Fact]
    public void NoCrowdPressesAnybodyThroughAThinWall()
    {
        Wall(new(0, -0.5f), new(200, 0));
        for (int index = 0; index < 300; index++) m_Chasers.Add(Ball("chaser", AnyPlace(6) + new Vector2(0, 7), Girth));
        for (int step = 0; step < 400; step++)
        {
            foreach (var chaser in m_Chasers) chaser.Velocity = (new Vector2(0, -5) - chaser.Position).Normalized() * 6;
            Steps();
        }
        // A chaser resting on the wall has its centre at -0.5 + 0.25 = -0.25. The bound of -0.275
        // lets it sink in by a tenth of its radius.
        Assert.All(m_Chasers, chaser => Assert.True(chaser.Position.Y > -0.5f + Girth * 0.9f, $"at {chaser.Position}"));
    }

    static void Attach(Body body, float radius, Layer layer, bool trigger) =>
        Circle("part", body.Position, radius, layer, trigger).Object.SetParent(body.Object);

    Collider SetUpBattle()
    {
        // Outcome runs this twice on one instance, and bodies from before the reset must not be
        // steered again.
        m_Chasers.Clear();
        m_Flying.Clear();
        // Four walls, 34 long and 2 thick with centres 16 out, close a square. Its inner faces lie
        // at 15, beyond the farthest chaser at 14.
        for (int side = 0; side < 4; side++) Wall(Maths.Direction(side * 90) * 16, new(2, 34)).Object.Rotation = side * 90;
        var hero = Ball("hero", default, 0.3f, Layer.Hero);
        hero.FreezePosition = true;
        Attach(hero, 0.3f, Layer.HeroHitBox, trigger: true);
        Attach(hero, 2, Layer.HeroGround, trigger: true);

        for (int index = 0; index < 400; index++)
        {
            var chaser = Ball("chaser", Maths.Direction(index * 7) * Dice.Range(5f, 14f), 0.3f, Layer.Enemy);
            Attach(chaser, Girth, Layer.EnemyInternalCollider, trigger: false);
            Attach(chaser, 0.35f, Layer.ZombieBullet, trigger: true);
            Attach(chaser, 0.5f, Layer.ZombieBullet, trigger: true);
            m_Chasers.Add(chaser);
        }
        for (int index = 0; index < 2500; index++) Ball("drop", AnyPlace(12), 0.2f, Layer.HeroWall, trigger: true);
        foreach (var (layer, count) in new[] { (Layer.Bullet, 200), (Layer.ZombieBullet, 300), (Layer.HeroWall, 300) })
            for (int index = 0; index < count; index++) m_Flying.Add(Ball("flying", AnyPlace(8), 0.12f, layer, trigger: true));
        return Circle("zone", default, 5, Layer.Bullet, trigger: true);
    }

    void Play(int steps, Collider zone)
    {
        for (int step = 0; step < steps; step++)
        {
            foreach (var chaser in m_Chasers) chaser.Velocity = -chaser.Position.Normalized() * 1.5f;
            // A body that has no velocity yet, or is more than 10 from the middle, is sent towards
            // a new random place, so the traffic keeps crossing the crowd.
            foreach (var flying in m_Flying)
                if (flying.Velocity == default || flying.Position.Length() > 10)
                    flying.Velocity = (AnyPlace(6) - flying.Position).Normalized() * 9;
            // At steps 0, 12, 24 and so on the zone goes off and on between two physics steps,
            // which makes its contacts start anew. At other steps it simply stays on.
            zone.Enabled = step % 12 != 0;
            zone.Enabled = true;
            foreach (var found in Physics.OverlapCircle(AnyPlace(4), 2, Layer.Enemy, most: 20)) found.Body?.Wake();
            Steps();
        }
    }
}
