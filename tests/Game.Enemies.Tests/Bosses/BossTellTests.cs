/*
 * Pits the hero against single boss attacks and checks that walking off after the tell spares him
 * while standing still costs him health. Most tests place an idle boss with Waiting, begin one
 * behaviour with Start, and hand IsHurt the moment of the tell, the way to walk and the moment the
 * attack is over. IsHurt plays the battle in between and compares health before and after. Where
 * the exact damage matters, the tests read it as HeroHealth - Health, which works because each
 * test begins with full health.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Whoever walks off at the tell, a moment late and at his own speed, is not hit; whoever stays is.</summary>
public class BossTellTests : BossTest
{
    /// <summary>
    /// Seconds the hero keeps standing after the tell before IsHurt moves the stick, so an attack
    /// must leave him this long plus the time of the walk itself.
    /// </summary>
    const float Reaction = 0.3f;

    static readonly BossNameCode[] s_Beamers =
    [
        BossNameCode.act11_witch1, BossNameCode.act12_witch2, BossNameCode.act15_witch3, BossNameCode.act40_witch4,
        BossNameCode.gold_witch2, BossNameCode.act36_wolf4,
    ];

    /// <summary>
    /// Crosses six bosses with four angles, which makes 24 cases.
    /// </summary>
    public static IEnumerable<object[]> Beams =>
        from code in s_Beamers from angle in new[] { 20f, 100, 200, 275 } select new object[] { code, angle };

    [Theory]
    [MemberData(nameof(Beams))]
    public void ABeamFindsTheHeroStandsStillAndOnlyThenBurns(BossNameCode code, float angle)
    {
        var way = Maths.Direction(angle);
        var boss = Waiting(code, way * 4.5f);
        var beam = Some(boss.Object.GetInChildren<BossBeam>());
        var laser = Start<WitchLaserBehavior>(boss);
        PlayUntil(() => beam.isLockAim);
        float lockedAt = Clock.Time;
        // The assertion sits inside the condition, so the aim is tested at each check between lock
        // and burning and not just at the end.
        PlayUntil(() =>
        {
            Assert.InRange(DistanceFrom(beam), 0, 0.15f);
            return beam.IsBurning;
        });
        // At the least 0.5 seconds, a Reaction of 0.3 leaves the hero 0.2 seconds to step out of
        // the line.
        Assert.InRange(Clock.Time - lockedAt, 0.5f, 1);
        PlayUntil(() => !laser.IS_ACTIVE);
        Assert.True(Health < HeroHealth);
        Assert.False(beam.IsShown || boss.m_SkeletonAnim.Shows("beam"));

        Seconds(1.1f);
        Start<IdleBehavior>(boss, 1);
        // Puts the boss's Middle, not its Position, back at 4.5 units from the hero's target
        // point, by the same sum that Waiting uses.
        boss.Position += Hero.m_ZombieTargetAttack.Position + way * 4.5f - boss.Middle;
        Start<WitchLaserBehavior>(boss);
        Assert.False(IsHurt(() => beam.isLockAim, way.Rotated(90), () => !laser.IS_ACTIVE));
    }

    [Theory]
    [InlineData(BossNameCode.act12_witch2, true)]
    [InlineData(BossNameCode.act12_witch2, false)]
    [InlineData(BossNameCode.act34_bat3, true)]
    public void ATeleportComesUpWhereTheHeroStoodWithAThreefoldTouch(BossNameCode code, bool leaves)
    {
        var boss = Waiting(code, new(0, 5));
        boss.m_CanShoot = false;
        var teleport = Start<WitchTeleportBehavior>(boss);
        Assert.False(boss.m_Collider.Enabled);

        // The boss starts 5 units up, so coming within one unit above the hero's height marks its
        // arrival. Nothing may hurt before the collider is back; the touch itself falls into the
        // 0.1 seconds played afterwards.
        bool isHurt = IsHurt(() => boss.Position.Y < Hero.Position.Y + 1, leaves ? Vector2.UnitX : default, () => boss.m_Collider.Enabled);
        Seconds(0.1f);

        Assert.False(isHurt);
        Assert.Equal(leaves ? 0 : 3 * boss.m_DMGMelee, HeroHealth - Health);
        PlayUntil(() => !teleport.IS_ACTIVE);
        Assert.Equal(1, boss.m_ZombieDamBox?.m_DmgTouchModifier);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASlashStrikesItsMarkOnce(bool leaves)
    {
        var balrog = Waiting(BossNameCode.act9_balrog1, new(1.8f, 0));
        var slash = Start<BalrogSlashBehavior>(balrog);

        // A tell that is true at once starts the reaction time with the slash. The result is
        // ignored because the exact loss is compared below, where a second strike would show as
        // twice m_DMGMelee.
        IsHurt(() => true, leaves ? Vector2.UnitY : default, () => !slash.IS_ACTIVE);

        Assert.Equal(leaves ? 0 : balrog.m_DMGMelee, HeroHealth - Health);
        Assert.IsType<PunchTowardBehavior>(balrog.m_CurrentSkill);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyThePoolOfASkyfallHurts(bool leaves)
    {
        var bear = Waiting(BossNameCode.act37_polar_bear1, new(0, 9));
        bear.Behaviors.OfType<PolarBearSkyfallBehavior>().Single().SpawnWarning(Hero.m_ZombieTargetAttack.Position);

        // Played only until the pool lies there, so a loss up to then would come from the fall.
        // The pool's own damage is read 0.1 seconds later.
        Assert.False(IsHurt(() => true, leaves ? Vector2.UnitX : default, () => Pools.Count > 0));
        Seconds(0.1f);
        Assert.Equal(leaves ? 0 : bear.m_DMGShoot, HeroHealth - Health);
    }

    [Theory]
    [InlineData(BossNameCode.act9_balrog1)]
    [InlineData(BossNameCode.act34_bat3)]
    [InlineData(BossNameCode.act4_boar1)]
    [InlineData(BossNameCode.act28_orc10)]
    public void EvenTheFastestChargeCanBeLeftWhenItsLaneShuts(BossNameCode code)
    {
        var boss = Waiting(code, new(0, 4));
        boss.m_DMGShoot = 0;
        var charge = Start<ChargeBehavior>(boss);
        // The lane counts as shut 0.85 seconds after the start, so with Reaction the hero sets off
        // at 1.15 seconds.
        float shutsAt = Clock.Time + 0.85f;

        Assert.False(IsHurt(() => Clock.Time >= shutsAt, Vector2.UnitX, () => !charge.IS_ACTIVE));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADragonsClawStrikesItsMarkOnce(bool leaves)
    {
        var dragon = Waiting(BossNameCode.great_fire_dragon_boss_slayer, new(0, 1.6f));
        var claw = Start<GreatDragonClawBehavior>(dragon);

        IsHurt(() => true, leaves ? -Vector2.UnitY : default, () => !claw.IS_ACTIVE);

        Assert.Equal(leaves ? 0 : dragon.m_DMGMelee, HeroHealth - Health);
    }

    [Theory]
    [InlineData("GreatFireDragonMeteor")]
    [InlineData("GreatIceDragonIcicle2")]
    public void WhatADragonDropsCanBeLeft(string template)
    {
        var dragon = Waiting(BossNameCode.great_ice_dragon_boss_slayer, new(0, 9));
        foreach (var way in new[] { Vector2.UnitX, Vector2.Zero })
        {
            var falling = Some(TrashMan.spawn<SkyfallAttack>(Template.Find(template), Hero.m_ZombieTargetAttack.Position));
            falling.m_Owner = dragon;
            falling.Deploy();
            // Walking must end unhurt and standing must end hurt. IsHurt takes its own starting
            // health, so the two passes don't disturb each other.
            Assert.Equal(way == Vector2.Zero, IsHurt(() => true, way, () => !falling.IsLive));
        }
    }

    /// <summary>
    /// Projects onto the unit normal of the beam, which gives the distance to the endless line and
    /// not to the segment. For a beam from (0, 0) to (0, -4), a hero at (0.1, -9) is 0.1 away.
    /// </summary>
    static float DistanceFrom(BossBeam beam) =>
        MathF.Abs(Vector2.Dot(Hero.m_ZombieTargetAttack.Position - beam.From, (beam.To - beam.From).Normalized().Rotated(90)));

    /// <summary>
    /// Health is noted before the tell, so harm during the wind-up counts too, while harm after
    /// isOver does not. A zero way means that he stays. The stick is let go at the end so that the
    /// next phase starts with a hero at rest.
    /// </summary>
    bool IsHurt(Func<bool> tell, Vector2 way, Func<bool> isOver)
    {
        float before = Health;
        PlayUntil(tell);
        Seconds(Reaction);
        Controls.Stick = way;
        PlayUntil(isOver);
        Controls.Stick = Vector2.Zero;
        return Health < before;
    }
}
