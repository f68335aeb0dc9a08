/*
 * Plays single hero skills against motionless dummies and checks what leaves the hero, whom it
 * hits and when it is gone. A test usually places its dummies, grants a perk with Give or
 * GiveTuned, and then moves the game's time on with Seconds or PlayUntil. Two records carry the
 * outcome: Hits holds the strikes that landed, and InFlight the projectiles that are still live.
 * Distances and times lie closely on both sides of a limit, so a change of a skill's timing or
 * reach shows up here.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Skills;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>What heroes send out by their own skill: envelopes, the ship, the snowball and presents.</summary>
public sealed class UniqueThrowTests : SkillTest
{
    [Fact]
    public void EnvelopesStrikeFromTheirRingAndThenBurstOnTheNearestEnemies()
    {
        var onRing = Dummy(1.5f);
        var near = Dummy(-3);
        var unseen = Dummy(0, 5.8f);
        var skill = (HeroUniqueSkill)Give(PerkType.RedEnvelope);
        PlayUntil(() => !skill.IsUsing);
        // Until the skill ends, the envelopes circle and strike just the dummy at 1.5; the one at
        // -3 is untouched while four envelopes still fly.
        Assert.InRange(HitsOn(onRing), 5, 7);
        Assert.Equal((4, 0), (InFlight<FortuneEnvelope>().Count, HitsOn(near)));

        // Emptied so that the burst is counted apart from the strikes of the ring.
        Hits.Clear();
        PlayUntil(() => InFlight<FortuneEnvelope>().Count == 0, 2);
        Assert.Equal((4, true, true, 0), (Hits.Count, HitsOn(onRing) > 0, HitsOn(near) > 0, HitsOn(unseen)));
        Assert.All(Hits, hit => Assert.Equal(SkillDamage(PerkType.RedEnvelope, 1), hit.Damage, tolerance: 0.01));
    }

    [Fact]
    public void AnEnvelopeWhoseTargetCameBackAsAnotherFliesToTheRight()
    {
        var first = Dummy(-3);
        var skill = (HeroUniqueSkill)Give(PerkType.RedEnvelope);
        PlayUntil(() => !skill.IsUsing);
        // The pool hands the same instance out again, as the next assertion proves, so an envelope
        // can't tell by the reference alone that its target is gone. The new dummy stands on the
        // left again, hence a flight to the right shows that it isn't aimed at.
        TrashMan.despawn(first.Object);
        Assert.Same(first, Dummy(-3));
        Seconds(0.7f);
        Assert.Equal(Enumerable.Repeat(Vector2.UnitX, 4), InFlight<FortuneEnvelope>().Select(envelope => envelope.m_MoveDirection));
    }

    [Fact]
    public void EnvelopesThatWaitTheirTurnGoWhenTheSkillIsStopped()
    {
        var skill = (HeroUniqueSkill)Give(PerkType.RedEnvelope);
        PlayUntil(() => !skill.IsUsing);
        skill.DeactiveSkill();
        // Started again with no time in between: the old envelopes have to be gone, and the new
        // ones not yet out, for the list to be empty.
        skill.ActivateSkill();
        Assert.Empty(InFlight<FortuneEnvelope>());
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 2)]
    [InlineData(3, 3)]
    public void TheShipRamsOnceAndFiresItsLevelsVolleysEvenlyFromItsFirstPassOn(int level, int volleys)
    {
        var dummy = Dummy(-3.1f, 2);
        var view = Some(Camera.Main).View;
        var skill = Assert.IsType<BountyShipSkill>(Give(PerkType.BountyShip, level));
        List<float> fired = [];
        // Notes where the ship is at each cannonball that the pool gives out. The index 0 relies
        // on a ship being in flight whenever a ball is fired.
        Some(TrashMan.recycleBinFor(skill.m_CannonBallPrefab)).onSpawnedEvent += _ => fired.Add(InFlight<BountyShip>()[0].Position.X);

        // The ship has to be seen first, because "no ship in flight" is also true before it sets
        // out.
        PlayUntil(() => InFlight<BountyShip>().Count == 1, 0.6f);
        PlayUntil(() => InFlight<BountyShip>().Count == 0);
        Assert.Single(Hits, hit => MathF.Abs(hit.Damage - SkillDamage(PerkType.BountyShip, level)) < 0.01f && hit.Victim == dummy);
        Assert.Equal(6 * volleys, fired.Count);
        // The view is cut into volleys + 1 equal parts and a volley falls on each inner border: at
        // level 3 that is 1/4, 2/4 and 3/4 of the width. Six balls make a volley, so index 6 *
        // volley is its first ball.
        for (int volley = 0; volley < volleys; volley++)
            Assert.Equal(view.Min.X + view.Width * (volley + 1) / (volleys + 1), fired[6 * volley], tolerance: 0.25);
    }

    [Fact]
    public void TheSnowballGrowsOverItsRangeAndRollsThroughAll()
    {
        Dummy(-2, -0.2f);
        Dummy(-4, -0.2f);
        var row = Give(PerkType.Snowball).m_CurrentSkillStat;
        var ball = Assert.Single(InFlight<SnowballBullet>());
        Assert.Equal(Gear.m_MoveSpeed * row.speed, ball.m_Speed);

        // Range divided by speed is the flight time. The ball is looked at 0.05 seconds before its
        // end, fully grown and past both dummies, and again 0.05 seconds after it.
        Seconds(row.range / ball.m_Speed - 0.05f);
        Assert.Equal(row.size, ball.Object.LocalScale.X, tolerance: 0.05);
        Assert.Equal(2, Hits.Count);
        Seconds(0.1f);
        Assert.False(ball.IsLive);
    }

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(1.5f, 4)]
    public void APresentExplodesAtATouchOrAfterItsTime(float distance, float seconds)
    {
        Dummy(distance);
        Dummy(-3);
        Give(PerkType.SurprisePresent);
        // The blast has to fall into the quarter second that follows: 0.5 to 0.75 seconds at a
        // touch, 4.5 to 4.75 without one. The single hit also shows that the dummy at -3 is out of
        // reach.
        Seconds(seconds + 0.5f);
        Assert.Empty(Hits);
        Seconds(0.25f);
        Assert.Equal(SkillDamage(PerkType.SurprisePresent, 1), Assert.Single(Hits).Damage, tolerance: 0.01);
        Assert.Empty(InFlight<BombGift>());
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    public void TheBlastOfABetterPresentReachesFurther(int level, int hits)
    {
        Dummy(2.5f);
        Give(PerkType.SurprisePresent, level);
        PlayUntil(() => InFlight<BombGift>().Count == 0);
        Assert.Equal(hits, Hits.Count);
    }

    [Theory]
    [InlineData(PerkType.RedEnvelope)]
    [InlineData(PerkType.BountyShip)]
    [InlineData(PerkType.Snowball)]
    [InlineData(PerkType.PumpkinBomb)]
    public void WhatHasNoSpeedEndsAtOnce(PerkType type)
    {
        Dummy(3);
        // With a speed of 0 a flight time of range / speed has no finite value, so a projectile
        // that waited for the end of its way would stay for good.
        var skill = GiveTuned(type, perk => perk.m_ActivePerkStats[0].speed = 0);
        Seconds(skill.m_CurrentSkillStat.duration + 1);
        Assert.Empty(InFlight<ActiveProjectile>());
    }
}
