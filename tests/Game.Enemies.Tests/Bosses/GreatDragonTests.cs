/*
 * Plays fights with the fire and the ice dragon and checks their order of attacks, their rage and
 * the damage of their single attacks. Wake brings a dragon past its entrance and lets it choose
 * its own attacks, which Follow writes down by name. Waiting instead keeps it idle, so that a test
 * can begin one behaviour with Start or let a timed mark run undisturbed. Many checks rest on
 * elapsed battle time, so the seconds played before an assertion are part of what it tests.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public class GreatDragonTests : BossTest
{
    const BossNameCode Fire = BossNameCode.great_fire_dragon_boss_slayer, Ice = BossNameCode.great_ice_dragon_boss_slayer;

    [Fact]
    public void ItCannotBeHurtUntilItHasRoaredAndPoolsFallFromTheFirstMoment()
    {
        RaiseFence();
        var dragon = Wake(Fire);
        Assert.Equal(5, SceneObject.FindAll<SkyfallAttack>().Count());

        // Hit is tried only while the roar is the current skill. If one got through, the loop
        // would stop early and the health would no longer equal BossHealth.
        PlayUntil(() => dragon.m_CurrentSkill is not GreatDragonRoarBehavior || Hit(dragon, 1));
        Assert.Equal(BossHealth, dragon.m_HP);
        Assert.True(Hit(dragon, 1));

        // m_CurrentRageCD counts upwards, so this plays on until it reads about 10.1. If it stands
        // at 2.5, another 7.6 seconds are played.
        Seconds(10 - dragon.m_CurrentRageCD + 0.1f);
        Assert.Equal(5, SceneObject.FindAll<SkyfallAttack>().Count());
    }

    [Theory]
    [InlineData(9, "volley breath meteors summon volley")]
    [InlineData(1.8f, "claw volley breath meteors summon claw")]
    public void ItsAttacksComeInOrderWithTheClawForAHeroWhoIsNear(float distance, string order)
    {
        var dragon = Wake(Fire, distance);
        var attacks = Follow(dragon);

        // Stops as the last expected attack begins, without playing it out: five names for the
        // distant hero, six for the near one.
        PlayUntil(() => attacks.Count == order.Split(' ').Length, 40);

        Assert.Equal(order, string.Join(' ', attacks));
    }

    [Fact]
    public void TheClawReachesWhoeverBringsItDown()
    {
        var dragon = (GreatDragonBoss)Waiting(Fire, new(0, 9));
        Start<GreatDragonClawBehavior>(dragon);
        var mark = SceneObject.FindAll<MarkedBlow>().Single(blow => blow.IsLaid);
        // A grid in steps of 0.2 around the dragon, from -3 to 3 across and from -4 to 0.8
        // upwards, which makes 31 * 25 = 775 places.
        var places =
            from x in Enumerable.Range(-15, 31)
            from y in Enumerable.Range(-20, 25)
            select dragon.Position + new Vector2(x, y) / 5;

        int near = 0;
        foreach (var place in places)
        {
            // No time passes in this loop, so the mark stays as it was laid while the hero is set
            // from place to place.
            Hero.Position = place;
            if (!dragon.CheckHeroInMeleeRange()) continue;
            near++;
            Assert.True(mark.Covers(Hero.m_ZombieTargetAttack.Position), $"It strikes past {place - dragon.Position}");
        }
        // Guards the loop above: a range check that refused nearly everything, or accepted nearly
        // everything, would otherwise pass unnoticed.
        Assert.InRange(near, 50, 300);
    }

    [Theory]
    [InlineData(Fire, "rage meteors volley volley volley")]
    [InlineData(Ice, "rage volley volley volley volley")]
    public void AfterFortySecondsItRagesForTen(BossNameCode code, string order)
    {
        var dragon = Wake(code);
        var attacks = Follow(dragon);
        float calm = dragon.m_DMGShoot;

        PlayUntil(() => dragon.m_Rage, 55);
        float began = Clock.Time;
        Assert.InRange(dragon.m_CurrentRageCD, 40, 52);
        Assert.Equal(calm * 1.25f, dragon.m_DMGShoot);
        // Keeps only the newest name, the rage that has just begun, so that the list can be
        // compared with an order that starts with "rage".
        attacks.RemoveRange(0, attacks.Count - 1);

        PlayUntil(() => !dragon.m_Rage, 11);
        Assert.Equal(10, Clock.Time - began, 0.1f);
        Assert.Equal((order, calm), (string.Join(' ', attacks), dragon.m_DMGShoot));
        Assert.InRange(dragon.m_CurrentRageCD, 0, 0.1f);
        // Gives the last attack time to run out, after which the attack track must be empty.
        Seconds(1.5f);
        Assert.False(dragon.m_SkeletonAnim.Current(EnemyController.AttackTrack).Exists);

        int inRage = attacks.Count;
        PlayUntil(() => attacks.Count > inRage, 25);
        Assert.Equal("volley", attacks[^1]);
    }

    [Fact]
    public void RevivedInARageItHasAQuarterMoreHealthAndKeepsIt()
    {
        var dragon = Waiting(Fire, new(0, 9)) as GreatDragonBoss;
        Assert.NotNull(dragon);
        (dragon.m_IsSurvival, dragon.m_Lives, dragon.CAN_GET_DAM) = (true, 3, true);
        float calm = dragon.m_DMGMelee;
        Start<GreatDragonRageBehavior>(dragon);

        // One blow of the full BossHealth takes a life, and the dragon rises in the middle of its
        // rage. With a calm damage of 10 it then deals 10 * 1.05 * 1.25 = 13.125, and 10.5 once
        // the rage is over. The health of 1312.5 keeps the quarter.
        Hit(dragon, BossHealth);
        Assert.Equal(calm * 1.05f * 1.25f, dragon.m_DMGMelee, 0.01f);
        PlayUntil(() => !dragon.m_Rage, 11);

        Assert.Equal(BossHealth * 1.05f * 1.25f, dragon.m_HP, 0.1f);
        Assert.Equal(calm * 1.05f, dragon.m_DMGMelee, 0.01f);
    }

    [Fact]
    public void TheFireMarkComesAfterFiftySecondsAndTakesThreeQuartersFiveLater()
    {
        Waiting(Fire, new(0, 9));

        // The two waits close in on the strike: nothing at 54.8 seconds, struck by 55.2.
        // DoImmortal comes just before it and must not prevent it, so 250,000 of the 1,000,000
        // health remain.
        Seconds(54.8f);
        Assert.Equal(HeroHealth, Health);
        Hero.DoImmortal(1);
        Seconds(0.4f);
        Assert.Equal(HeroHealth / 4, Health, 1f);
    }

    [Fact]
    public void TheFireMarkGoesOutWhenTheFightIsWon()
    {
        var dragon = Waiting(Fire, new(0, 9));
        // Between the coming of the mark at 50 seconds and its strike at 55. The 5 seconds after
        // the dragon's death then run past the moment when it would have struck.
        Seconds(52);
        Assert.NotNull(Hero.m_CharacterAlignmentManager.Find(AlignmentStatus.FixedDmg_75HP));

        dragon.m_NotFromGroup = true;
        dragon.ForceDie();
        BossFight.ClearUp();
        Seconds(5);

        Assert.Equal(HeroHealth, Health);
    }

    [Fact]
    public void TheIceStormWaitsForTheEndOfARageAndEachIcicleTakesATenthEvenOfAnImmortal()
    {
        RaiseFence();
        var dragon = (GreatIceDragon_BossSlayer)Wake(Ice, 4);
        // The storm becomes due while the rage still lasts, so the dragon has to hold it back
        // until the rage ends.
        PlayUntil(() => dragon.m_CanDoUltimate, 51);
        Assert.True(dragon.m_Rage);

        PlayUntil(() => dragon.m_CurrentSkill is GreatDragonIcicleBehavior, 15);
        Assert.False(dragon.m_Rage || dragon.m_CanDoUltimate);
        PlayUntil(() => SceneObject.FindAll<GreatDragonIcicle>().Any());
        // How many of the 15 marks cover the hero is not fixed, so they are counted before the
        // fall. With three on him he must lose 1,000,000 * 3 / 10 = 300,000.
        int onHero = SceneObject.FindAll<GreatDragonIcicle>().Count(icicle => Covers(icicle, Hero.m_ZombieTargetAttack.Position));
        Assert.Equal(15, SceneObject.FindAll<GreatDragonIcicle>().Count());
        Assert.InRange(onHero, 1, 15);

        float before = Health;
        Hero.DoImmortal(2);
        Seconds(1);
        Assert.Equal(before, Health);
        Seconds(0.3f);
        Assert.Equal(HeroHealth * onHero / 10, before - Health, 1f);
    }

    [Theory]
    [InlineData(-1, 210, 330)]
    [InlineData(1, 330, 210)]
    public void TheBreathBeginsOnTheHerosSideAndSweepsThroughTheCourt(float side, float from, float to)
    {
        // At side -1 the dragon stands one unit to the right of the hero, so the sweep has to
        // begin on its left at 210 degrees and end at 330.
        var dragon = Waiting(Fire, new(-side, 4));
        Start<GreatDragonBreathBehavior>(dragon);
        Assert.True(dragon.m_Signs.ShowsLane);
        PlayUntil(() => SceneObject.FindAll<GreatDragonBreath>().Any());
        var flame = SceneObject.FindAll<GreatDragonBreath>().Single();

        // The waits add up, so the angles are read 1.4, 4 and 7.9 seconds after the flame is
        // found, and it must be gone by 8.2.
        foreach (var (seconds, angle) in new[] { (1.4f, from), (2.6f, 270), (3.9f, to) })
        {
            Seconds(seconds);
            Assert.InRange(Maths.DeltaAngle(flame.Object.Rotation, angle), -2, 2);
        }
        Assert.True(Health < HeroHealth);
        Seconds(0.3f);
        Assert.False(flame.IsLive);
    }

    [Fact]
    public void AMeteorWithoutATimeToFallStillLandsOnce()
    {
        var dragon = Waiting(Fire, new(0, 9));
        var meteor = TrashMan.spawn<GreatDragonMeteor>(Template.Find("GreatFireDragonMeteor"), Hero.m_ZombieTargetAttack.Position);
        Assert.NotNull(meteor);
        (meteor.m_Owner, meteor.m_FallSeconds, meteor.m_TimeToPlayEvent) = (dragon, 0, 0);

        meteor.Deploy();
        PlayUntil(() => !meteor.IsLive);

        // Exactly one helping of damage: a meteor that never landed would leave 0, one that landed
        // twice would leave double.
        Assert.Equal(dragon.m_DMGShoot, HeroHealth - Health);
    }

    [Fact]
    public void NobodyShovesIt()
    {
        var dragon = Waiting(Ice, new(0, 3));
        var place = dragon.Position;

        Controls.Stick = Vector2.UnitY;
        Seconds(2);

        Assert.Equal(place, dragon.Position);
    }

    /// <summary>
    /// A falling thing without a MarkedBlow gives null here, which the comparison with true turns
    /// into false.
    /// </summary>
    static bool Covers(SkyfallAttack falling, Vector2 point) => falling.Object.GetInChildren<MarkedBlow>()?.Covers(point) == true;

    /// <summary>The names of the attacks that it begins from now on.</summary>
    static List<string> Follow(GreatDragonBoss dragon)
    {
        // The list is handed back while still empty and grows as the handlers fire. An attack that
        // began before the call is missing from it.
        List<string> attacks = [];
        foreach (var behavior in dragon.Behaviors)
        {
            // Behaviours that match no arm, such as the roar, get no handler and so never appear
            // in the expected orders.
            string? name = behavior switch
            {
                GreatDragonClawBehavior => "claw",
                ShootingBehavior => "volley",
                GreatDragonBreathBehavior => "breath",
                GreatDragonMeteorBehavior => "meteors",
                GreatDragonRageBehavior => "rage",
                SummonBehavior => "summon",
                _ => null,
            };
            if (name is not null) behavior.OnStartSkill += () => attacks.Add(name);
        }
        return attacks;
    }

    GreatDragonBoss Wake(BossNameCode code, float distance = 9) => Assert.IsAssignableFrom<GreatDragonBoss>(Enter(code, distance));
}
