/*
 * Plays duels between Hero and m_Other, who is set up by the base class with a million health and
 * no chance to dodge. Tests of movement give weapons first and then call StartFight, which hands
 * the hero to his AI; the others fire a skill or bullet at an opponent who only stands there.
 * Positions, running state and health are then followed over time. EndFight closes the round for a
 * hero and the pets on the field.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>How skills and their heroes behave in a duel. That each hurts the right one is in <see cref="ArmouryTests"/>.</summary>
public sealed class DuelTests : DuelTest
{
    [Fact]
    public void OneWhoCannotBeHurtStopsABoltAndLetsABallPass()
    {
        m_Other.CAN_NOT_DIE = true;
        m_Other.Position = new Vector2(2, 0);
        var bolt = Shoot<CrossbowProjectile>("Crossbow");
        bolt.m_IsPiercing = false;
        var ball = Shoot<BurstingShot>("MagicBall");
        Seconds(0.5f);
        Assert.False(bolt.IsLive);
        // At speed 8 the ball covers 4 in half a second, which takes it well past the opponent at
        // 2, where the bolt has stopped.
        Assert.True(ball.IS_ACTIVE && ball.Position.X > 3);
        Assert.False(IsHurt);

        static T Shoot<T>(string template) where T : SkillProjectile
        {
            var shot = Some(SkillProjectile.Spawn<T>(Template.Load(template), Hero, default, 1, Hero.m_HitBox.Position, 1));
            shot.StartMove(Vector2.UnitX, 8, seconds: 1);
            return shot;
        }
    }

    [Fact]
    public void HeWalksIntoHisReachFightsThereAndStepsAsideForASecond()
    {
        m_Other.Position = new Vector2(9, 0);
        Hero.ApplyPerk(Perk(PerkType.Crossbow));
        StartFight(Hero);
        PlayUntil(() => Hero.m_IsRunning, 1);
        PlayUntil(() => !Hero.m_IsRunning);
        Assert.InRange(Vector2.Distance(Hero.Position, m_Other.Position), 3.5f, 5);

        float stopped = Clock.Time;
        PlayUntil(() => Hero.m_IsRunning);
        // Having reached his range he fights on the spot for 2 to 2.6 seconds before he moves
        // again.
        Assert.InRange(Clock.Time - stopped, 2, 2.6f);
        // The step goes up or down: hardly any speed along x, and he keeps facing the opponent on
        // his right.
        Assert.Equal(0, Hero.m_RigidBody.Velocity.X, tolerance: 0.3);
        Assert.Equal(MoveDirect.Right, Hero.m_TowardDirect);

        stopped = Clock.Time;
        PlayUntil(() => !Hero.m_IsRunning);
        Assert.Equal(1, Clock.Time - stopped, tolerance: 0.05);
    }

    [Fact]
    public void AShortSwordCatchesUpWithABow()
    {
        m_Other.Position = new Vector2(5, 0);
        m_Other.ApplyPerk(Perk(PerkType.Crossbow));
        Hero.ApplyPerk(Perk(PerkType.IronMace));
        // The bowman starts first, with the gap of 5 in his favour. The mace has to close it and
        // land a blow within five seconds.
        StartFight(m_Other);
        StartFight(Hero);
        PlayUntil(() => m_Other.GetHeroHPRatio() < 1, 5);
    }

    [Fact]
    public void NobodyLeavesTheFence()
    {
        BossFight.RaiseFence(Scene.m_MissionController.m_MapController, Vector2.Zero);
        Assert.NotNull(Footing.RaisedFence);
        List<BasePetController> pets = [];
        foreach (var hero in new[] { Hero, m_Other })
        {
            hero.ApplyPerk(Perk(PerkType.IronMace));
            // Doubled speed makes it harder to stop in time. The new value takes effect through
            // CalcMovingSpeed.
            hero.m_HeroDataCurrent.m_MoveSpeed *= 2;
            hero.CalcMovingSpeed();
            pets.Add(Bring("Puppy", hero));
            pets.Add(Bring("Turtle", hero));
            StartFight(hero);
        }
        // Checked after each of 3600 frames, since a hero or pet that slips out for a moment and
        // returns would be missed at the end.
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            Frames(1);
            Assert.DoesNotContain([Hero.Position, m_Other.Position, .. pets.Select(pet => pet.Position)], Footing.IsFencedOut);
        }
    }

    [Fact]
    public void HeStandsStillWithoutAnOpponentAndAfterTheRound()
    {
        m_Other.Position = new Vector2(9, 0);
        StartFight(Hero);
        PlayUntil(() => Hero.m_IsRunning);
        // He has to stop when his target is dead and, as the next lines show, set off again by
        // himself once it lives.
        m_Other.IS_ALIVE = false;
        Seconds(0.1f);
        Assert.False(Hero.m_IsRunning);

        m_Other.IS_ALIVE = true;
        PlayUntil(() => Hero.m_IsRunning);
        EndFight(Hero);
        Seconds(1);
        Assert.False(Hero.m_IsRunning);
    }

    [Fact]
    public void ATorchSlowsAndBurnsTheOneWhomItHits()
    {
        Gear.m_Stat_Torch_Slow = 1;
        Gear.m_Stat_Torch_Burn = 0.05f;
        m_Other.Position = new Vector2(5, 0);
        Give(PerkType.Torch);
        PlayUntil(() => m_Other.m_IsSlowedDown);
        PlayUntil(() => m_Other.GetHeroHPRatio() < 0.96f, 3);
        Assert.False(Hero.m_IsSlowedDown);
    }

    [Fact]
    public void AMegaBulletHurtsTheOpponentAndAsManyEnemiesAsItPierces()
    {
        EnemyController[] row = [Dummy(3), Dummy(4), Dummy(5)];
        var bullet = SkillProjectile.Spawn<MegaBulletController>(Template.Load("MegaBullet"), Hero, default, 0, Hero.m_HitBox.Position, 1);
        Assert.NotNull(bullet);
        // Two of the three enemies in the row can be hit. The opponent, who stands before them at
        // 1.5, is hurt as well but uses up none of the two.
        bullet.m_Pierce = 2;
        bullet.m_LaunchSpeed = 5;
        bullet.StartMove(MoveDirect.Right);
        Seconds(1.9f);
        Assert.Equal([(row[0], 100), (row[1], 100)], Hits);
        // The bullet has passed the third enemy without harm and flies on after its last victim.
        // It ends by time, between 1.9 and 2.1 seconds.
        Assert.Equal((1e6f - 100, true), (m_Other.m_HeroDataCurrent.m_HP, bullet.IsLive));
        Seconds(0.2f);
        Assert.False(bullet.IsLive);
    }
}
