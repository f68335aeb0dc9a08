/*
 * Plays area skills against placed enemies and checks whom they strike, how often and how hard.
 * Gear and stat values that a case needs are set before the skill is given, then the clock is
 * moved by Seconds, Frames or PlayUntil. What happened is read from Hits, from the objects still
 * in flight and from the skill's cooldown. Most numbers follow from the skill's own row or from
 * distances, so a change of range, beat or level row can move a dummy in or out of reach.
 */
using System.Numerics;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The skills that hold ground: cross, vines, bats, and those of gear.</summary>
public sealed class AreaTests : SkillTest
{
    /// <summary>
    /// Each row gives a level, a time span and the hits that one dummy takes in it, so both a
    /// missing beat and an extra one fail: RadiationIdle must strike six times in 2.8 seconds,
    /// Thornvines once in eight.
    /// </summary>
    [Theory]
    [InlineData(PerkType.Cross, 5, 5, 3)]
    [InlineData(PerkType.HolyCross, 1, 5, 3)]
    [InlineData(PerkType.RadiationIdle, 1, 2.8f, 6)]
    [InlineData(PerkType.Thornvines, 5, 8, 1)]
    public void StrikesWhoIsInsideAtItsBeatAndNobodyOutside(PerkType type, int level, float seconds, int hits)
    {
        Gear.m_RadiationWhileIdle = true;
        var inside = Dummy(1);
        // This dummy stands out of reach. The comparison below covers the whole hit list, so a
        // single hit on it breaks the test.
        Dummy(0, 3.2f);
        float ratio = Give(type, level).m_CurrentSkillStat.dmgRatio;
        Seconds(seconds);
        Assert.Equal(Enumerable.Repeat((inside, Hero.m_DmgSkillWithBuff * ratio), hits), Hits);
        // The run's damage total for the perk is kept apart from the hits, and has to add up to
        // the same sum.
        Assert.Equal(Hits.Sum(hit => hit.Damage), RunData.GetDmgPerk(type), tolerance: 0.01);
    }

    [Fact]
    public void TheCrossSlowsMobsButNoBossAndGrowsAtOnce()
    {
        var mob = Place(EnemyNameCode.act1_orc1, new Vector2(-1, 0), health: 1e6f);
        var boss = Place(Enum.GetValues<BossNameCode>().First(kind => kind != BossNameCode.None), new Vector2(1, 0), health: 1e6f);
        // At 2.4 this dummy is outside the cross of level 1 but inside that of level 5.
        var far = Dummy(-2.4f);
        var skill = Give(PerkType.Cross);
        // Waits until both are hurt, so that the boss is known to have been struck when he is
        // found not slowed.
        PlayUntil(() => mob.GetHPRatio() < 1 && boss.GetHPRatio() < 1);
        Assert.Equal((true, false, 0), (IsSlowed(mob), IsSlowed(boss), HitsOn(far)));

        // Four steps lead from level 1 to 5. The cross already on the field has to reach the far
        // dummy within 0.1 seconds, without waiting for its next use.
        for (int level = 1; level < 5; level++) skill.LevelUp();
        Seconds(0.1f);
        Assert.Equal(1, HitsOn(far));
    }

    [Fact]
    public void TheBarrierFreezesWithoutANumberAndComesDownWhenStopped()
    {
        var mob = Dummy(1);
        // Ends any freeze the dummy may have, so that the one awaited below must come from the
        // barrier.
        mob.EndFreezing();
        var skill = Give(PerkType.StopBarrier);
        PlayUntil(() => mob.OnFreezing, 1);
        Assert.Equal(1, mob.GetHPRatio());
        Assert.Empty(SceneObject.FindAll<TextDMGEffect>());

        // Stopped and activated again in the same frame: the standing barrier has to go, and no
        // new one may be up 0.1 seconds later.
        skill.DeactiveSkill();
        skill.ActivateSkill();
        Seconds(0.1f);
        Assert.Empty(InFlight<StopBarrier>());
    }

    [Fact]
    public void ARingThatHitsLightHasNoTimerAndGoesOnPulsingUnderAStreamOfThem()
    {
        Gear.m_RadiationOnHeal = true;
        Gear.m_ATKonRadiation = 0.5f;
        Dummy(1);
        float attack = Hero.m_ATKCache;
        Give(PerkType.RadiationIdle);
        // Five seconds without a heal bring no hit, which shows that this ring does not start by
        // time.
        Seconds(5);
        Assert.Empty(Hits);

        // 24 heals, 0.2 seconds apart, last 4.8 seconds and come faster than the ring pulses.
        for (int heal = 0; heal < 24; heal++)
        {
            Hero.HealHero(1, showText: false);
            Seconds(0.2f);
        }
        // Ten hits in 4.8 seconds is about one in 0.48. A hit for each heal would give 24, and a
        // beat that began anew with each heal would never come due.
        Assert.Equal(10, Hits.Count);
        Assert.True(Hero.m_ATKCache > attack);
    }

    [Fact]
    public void OfTwoKillsAtOnceOnlyTheFirstLeavesARing()
    {
        Gear.m_RadiationOnKill = true;
        Give(PerkType.RadiationKill);
        var first = Dummy(3);
        var second = Dummy(-3);
        Frames(2);
        // No frame passes between the two deaths, so the second kill meets a ring that has only
        // just been made.
        first.DoHitted(Hit(1e6f));
        second.DoHitted(Hit(1e6f));
        Assert.Equal(first.Position, Assert.Single(InFlight<RadiationRing>()).Position);
    }

    [Fact]
    public void TheCooldownOfTheRunningRingCountsOnlySteps()
    {
        Gear.m_RadiationOnMove = true;
        var skill = Give(PerkType.RadiationMove);
        Controls.Stick = Vector2.UnitY;
        PlayUntil(() => InFlight<RadiationRing>().Count == 1, 1);
        Controls.Stick = Vector2.Zero;
        // He stands still for five seconds. If time counted, that much would be gone from the
        // cooldown; as only steps do, it stays within 0.2 of the full value.
        Seconds(5);
        Assert.Empty(InFlight<RadiationRing>());
        Assert.Equal(skill.m_CurrentSkillStat.cooldown, skill.CurrentCooldown, tolerance: 0.2);
    }

    [Fact]
    public void CannonsKeepToTheEdgesOfTheViewAndFireAcrossIt()
    {
        Give(PerkType.PirateCannon);
        Controls.Stick = Vector2.UnitY;
        PlayUntil(() => InFlight<PirateCannonBall>().Count == 2, 1);

        var view = Camera.Main!.View;
        // Places are shares of the view, so x is 0 at one side edge and 1 at the other. They are
        // sorted by x because the order in which the cannons are found does not matter.
        Assert.Equal([new(0, 0.7f), new(1, 0.25f)],
            SceneObject.FindAll<PirateCannon>().Select(cannon => Rounded(view.ShareAt(cannon.Position))).OrderBy(place => place.X));
        // A positive dot product means that the ball flies towards the middle of the view and not
        // out of it.
        Assert.All(InFlight<PirateCannonBall>(), ball => Assert.True(Vector2.Dot(ball.m_MoveDirection, view.Center - ball.Position) > 0));
        Seconds(1);
        Assert.Empty(SceneObject.FindAll<PirateCannon>());

        static Vector2 Rounded(Vector2 share) => new(MathF.Round(share.X, 2), MathF.Round(share.Y, 2));
    }

    [Fact]
    public void ACannonBallBurstsAtItsFifthVictimAndOnlyItsWayIsDoubled()
    {
        Gear.m_PirateCannonDMGx2 = true;
        // Six dummies stand in the line of fire at 1, 1.8, 2.6, 3.4, 4.2 and 5, one more than the
        // ball can strike on its way.
        for (int index = 0; index < 6; index++) Dummy(1 + index * 0.8f);
        var skill = Assert.IsType<PirateCannonSkill>(Give(PerkType.PirateCannon));
        // Stops the skill's own cannons, so that the ball shot by hand is the one that makes the
        // hits.
        skill.DeactiveSkill();
        skill.Shoot(Hero.m_HitBox.Position, Vector2.UnitX);
        Seconds(1.5f);

        float plain = Hero.m_DmgSkillWithBuff * skill.m_CurrentSkillStat.dmgRatio;
        Assert.Equal(Enumerable.Repeat(2 * plain, 5), Hits.Take(5).Select(hit => hit.Damage));
        // What follows the fifth hit is the burst, at plain damage. Comparing with a list of one
        // value also demands that there is at least one such hit.
        Assert.Equal([plain], Hits.Skip(5).Select(hit => hit.Damage).Distinct());
    }

    [Fact]
    public void TheBatsHealByEachHitShowOneNumberAPulseAndHoldHimImmortalToTheirEnd()
    {
        Hero.CAN_NOT_DIE = false;
        Gear.m_HP = 1e6f;
        Surround(1.2f, 4);
        Stats.m_Dmg = 1000;
        // The new health and damage reach the hero only through this recalculation, so it has to
        // come before his health is read.
        Hero.ReCalcStat();
        float before = Health;
        var skill = Give(PerkType.KingOfBats, 3);
        Seconds(0.2f);
        float bite = Hero.m_DmgSkillWithBuff * skill.m_CurrentSkillStat.dmgRatio;
        // Four dummies are bitten once each, and the absorb rate is the one stored under the key
        // for level 3.
        Assert.Equal(4 * bite * Perk(PerkType.KingOfBats).m_Data["absorbRate3"], Health - before, tolerance: 0.1);
        // The filter keeps the numbers close to the hero and leaves out those over the dummies,
        // 1.2 away. Four bites must add up to one heal number.
        Assert.Single(SceneObject.FindAll<TextDMGEffect>(),
            number => Math.Abs(number.Position.X - Hero.Position.X) < 0.5f && number.Position.Y < 2.2f);

        // A short immortality from elsewhere runs out while the bats still fly, and must not end
        // theirs. The checks come 0.1 seconds before the end of the duration and 0.1 after it.
        Hero.DoImmortal(0.1f);
        Seconds(skill.m_CurrentSkillStat.duration - 0.3f);
        Assert.True(Hero.IS_IMMORTAL);
        Seconds(0.2f);
        Assert.False(Hero.IS_IMMORTAL);
        Assert.Equal(skill.m_CurrentSkillStat.cooldown, skill.CurrentCooldown, tolerance: 0.2);
    }

    [Fact]
    public void BatsThatAreStoppedLetGoOfHimAndOweTheirCooldown()
    {
        Hero.CAN_NOT_DIE = false;
        var skill = Give(PerkType.KingOfBats);
        Seconds(1);
        skill.DeactiveSkill();
        // Activating again must not bring the bats back at once, since the use that was cut short
        // still costs its cooldown.
        skill.ActivateSkill();
        Seconds(1);
        Assert.False(Hero.IS_IMMORTAL);
        Assert.Empty(InFlight<DraculaBigDmgBox>());
    }

    [Fact]
    public void EachLargeBatStrikesAnEnemyOnceAUseAndAnIntervalOfZeroKeepsItsDefault()
    {
        Hero.m_SkeletonAnim.Data = Assets.Load<FigureData>("Dracula");
        // The row is cloned because its data is replaced below, and the shared table must stay as
        // it is for other tests.
        var perk = Perk(PerkType.KingOfBats).Clone();
        perk.m_Data = new() { ["dmgInterval"] = 0, ["subDmgMultiplier3"] = 2 };
        var beyondTheRing = Dummy(2.75f);
        var within = Dummy(0.8f);
        var skill = Hero.m_SkillsController.GetSkill(PerkType.KingOfBats)!;
        skill.SetSkill(perk, 3);
        Seconds(3.5f);

        float bite = Hero.m_DmgSkillWithBuff * skill.m_CurrentSkillStat.dmgRatio;
        // Only the large bats get as far as 2.75. Three strikes at the doubled damage are one from
        // each of them.
        Assert.Equal(Enumerable.Repeat((beyondTheRing, 2 * bite), 3), Hits.Where(hit => hit.Victim == beyondTheRing));
        // Counts only hits at plain damage, so those of the large bats are left out. Four in 3.5
        // seconds shows that an interval of zero is not taken literally.
        Assert.Equal(4, Hits.Count(hit => hit == (within, bite)));
    }
}
