/*
 * Checks a hero among real enemies: whom he targets, where he faces, and how crowds, marks and
 * slow motion behave. Orcs are placed relative to him by the Orc helper, so distances in the tests
 * are distances from the hero.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class HeroInBattleTests : BattleTest
{
    /// <summary>
    /// xUnit builds a new instance for each test, so this runs before every one.
    /// </summary>
    public HeroInBattleTests() => Disarm();

    [Fact]
    public void HePicksOnlyEnemiesInReachThatCanBeHurt()
    {
        // The two nearest are the ones that cannot be hurt, so picking by distance alone would
        // fail. A radius of 1.9 holds only those two.
        var (shielded, dead, near, far) = (Orc(1), Orc(1.5f), Orc(2), Orc(-3));
        shielded.CAN_GET_DAM = false;
        dead.DoHitted(Hit(1e6f));

        Assert.Same(near, Hero.GetClosestInRadius(9));
        Assert.Null(Hero.GetClosestInRadius(1.9f));
        // With an even choice, 50 draws would practically never miss one of the two.
        Assert.True(Enumerable.Range(0, 50).Select(_ => Hero.GetRandomEnemy(9)).ToHashSet().SetEquals([near, far]));
    }

    [Fact]
    public void WhoStandsStillFacesABossOutOfReachAndWhoWalksLooksAhead()
    {
        (Hero.m_AutoAim, Hero.m_ManualAim) = (true, false);
        var boss = Orc(-8);
        // Frozen so that it stays on his left, opposite to the walk.
        boss.StartFreezing(1000);
        Scene.AddBoss(boss);
        Controls.PadStick = Vector2.UnitX;
        Seconds(0.2f);
        var walking = Hero.m_TowardDirect;
        Controls.PadStick = Vector2.Zero;
        Frames(3);
        Assert.Equal((MoveDirect.Right, MoveDirect.Left), (walking, Hero.m_TowardDirect));
    }

    [Fact]
    public void ACrowdHurtsHimButDoesNotCarryHimOff()
    {
        var place = Hero.Position;
        // Enough health to outlive 40 orcs, which all stand on one side so that their pushes would
        // add up.
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = 1e6f;
        for (int i = 0; i < 40; i++) Orc(2 + i * 0.1f);
        Seconds(6);

        Assert.True(Health < 1e6f);
        Assert.InRange(Vector2.Distance(place, Hero.Position), 0, 0.1f);
    }

    [Fact]
    public void AHitMarkKeepsOnItsEnemyUntilThatIsDead()
    {
        var (orc, mark) = (Orc(4), Template.Load("HitMarkTarget")?.Instantiate<HitMarkTarget>());
        Assert.NotNull(mark);
        mark.SetTarget(orc);
        Seconds(1);
        Assert.Equal((true, orc.m_HitBox.Position), (mark.IsLive, mark.Position));

        orc.DoHitted(Hit(1e6f));
        Frames(1);
        Assert.False(mark.IsLive);
    }

    [Fact]
    public void AKillingBlowSlowsTheBattleForFiveRealSeconds()
    {
        // Measured in real time, since the battle's own clock is slowed.
        float began = Clock.RealTime;
        Hero.DoCanKillBossEffect();
        PlayUntil(() => Clock.Scale == 1);
        Assert.Equal(5, Clock.RealTime - began, 0.1f);
    }

    static EnemyController Orc(float x) => Place(EnemyNameCode.act1_orc1, Hero.Position + new Vector2(x, 0));
}
