/*
 * Tests how projectiles behave in flight: whom they hit, how often, when they split, return or
 * end, and what they cost in memory. Some tests give the hero a skill and let it throw, while
 * others spawn a projectile straight from its template to set its values by hand. Dummies stand at
 * measured distances and the hits on them are counted after a fixed time. Several tests repeat the
 * same life, because projectiles come from pools and must not keep anything from their last use.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Whom the projectiles hurt, and how often.</summary>
public sealed class ProjectileTests : SkillTest
{
    /// <summary>One use, three times over, so that the later ones are made of pooled projectiles.</summary>
    [Theory]
    [InlineData(PerkType.Crossbow, 1, 1)]
    [InlineData(PerkType.MagicStaff, 1, 0)]
    [InlineData(PerkType.MagicBall, 1, 0)]
    [InlineData(PerkType.Mjolnir, 1, 0)]
    [InlineData(PerkType.IronMace, 1, 0)]
    [InlineData(PerkType.MysticalArrow, 1, 1)]
    [InlineData(PerkType.Boomerang, 2, 2)]
    [InlineData(PerkType.Torch, 2, 2)]
    public void OneUseHurtsTheFirstAndTheSecondInARowSoOften(PerkType type, int first, int second)
    {
        var (near, far) = (Dummy(1.7f), Dummy(3));
        for (int life = 1; life <= 3; life++)
        {
            UseOnce(type);
            // The dummies stay for all three lives, so the counts add up. A boomerang that hits
            // twice per use must stand at 2, 4 and 6.
            Assert.Equal((first * life, second * life), (HitsOn(near), HitsOn(far)));
        }
    }

    [Fact]
    public void ABallOfDestructionGoesThroughFiveAndBurstsAtTheFifthInEachLife()
    {
        var row = Enumerable.Range(1, 7).Select(place => Dummy(2 * place)).ToList();
        var ball = Template.Find("BallOfDestruction");
        // A pool of one makes the second life reuse the ball of the first, so a count of pierced
        // enemies that wasn't reset would show.
        GamePrefabManager.CreateRecyleBin(ball, 1);
        for (int life = 1; life <= 2; life++)
        {
            SkillProjectile.Spawn<BurstingShot>(ball, Hero, PerkType.BallOfDestruction, 1, Hero.m_HitBox.Position, 0.2f)
                ?.StartMove(Vector2.UnitX, 5, 9);
            Seconds(4);
            // The dummies stand 2 apart. The first four take one hit per life, the fifth takes the
            // ball and its burst, and the last two stay out of it.
            Assert.Equal([life, life, life, life, 2 * life, 0, 0], row.Select(HitsOn));
        }
    }

    [Fact]
    public void ABlastSplitsOnceAndItsSplintersDoNot()
    {
        Gear.m_StaffSplitBlast = 1.5f;
        Surround(2, 8);
        var launches = Launches(PerkType.MagicStaff);
        UseOnce(PerkType.MagicStaff);
        // One shot and two splinters. If the splinters split as well, there would be more.
        Assert.Equal(3, launches.Count);
    }

    [Fact]
    public void ALevelRebuildsTheRingOfAxesWithoutLengtheningIt()
    {
        var skill = Give(PerkType.Axe, 4);
        float lasts = skill.m_CurrentSkillStat.duration;
        Seconds(2);
        skill.LevelUp();
        Seconds(1);

        var axes = InFlight<Axe>();
        Assert.Equal(skill.m_CurrentSkillStat.projectileCount, axes.Count);
        Assert.All(axes, axe => Assert.Equal(skill.m_CurrentSkillStat.size, axe.Object.LocalScale.X, tolerance: 0.001));
        // Two and one seconds have passed, so this ends 0.1 seconds after the duration counted
        // from the first ring. Had the level started it afresh, the axes would still be there.
        Seconds(lasts - 3 + 0.1f);
        Assert.DoesNotContain(axes, axe => axe.IS_ACTIVE);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void ACaughtBoomerangIsThrownAgainAtOnce(bool catches, int throws)
    {
        Gear.m_Stat_Boomerang_Collect = catches;
        var launches = Launches(PerkType.Boomerang);
        Give(PerkType.Boomerang);
        // Long enough for the boomerang to come back but too short for the cooldown, as the case
        // without the perk shows with its single throw.
        Seconds(2.3f);
        Assert.Equal(throws, launches.Count);
    }

    [Fact]
    public void ASwordCutsAheadAndThenBehind()
    {
        var (ahead, behind) = (Dummy(1.5f), Dummy(-1.8f));
        Give(PerkType.OldSword, 5);
        Seconds(1);
        // The order counts, and so does the number: one hit ahead, then one behind, and nothing
        // else within the second.
        Assert.Equal([ahead, behind], Hits.Select(hit => hit.Victim));
    }

    [Fact]
    public void AShroomDrawsMobsBurstsWhenBeatenAndLetsThemGo()
    {
        var mob = Dummy(1.2f);
        var skill = Give(PerkType.Shroom);
        for (int life = 1; life <= 2; life++)
        {
            Seconds(0.3f);
            var decoy = Assert.Single(InFlight<Shroom>());
            var hitBox = Assert.Single(decoy.Object.GetAllInChildren<HeroIllusionHitboxController>());
            // Assert.False fails on null too, so the mob must have a target and that must not be
            // the hero.
            Assert.False(mob.m_TargetAttack?.IS_HERO);

            float health = decoy.currentHP;
            hitBox.DoHittedByEnemies(new DamModel { m_Dam = 2.9f }, mob);
            hitBox.DoHittedByEnemies(new DamModel { m_Dam = health }, mob);
            // Of the two blows only the first counts, and its 2.9 is cut down to 2. The second
            // would have been deadly but comes too soon after it.
            Assert.Equal(health - 2, decoy.currentHP);

            Seconds(0.25f);
            // After a quarter of a second blows count again, and this one ends the decoy, whose
            // burst gives the mob one hit in each life.
            hitBox.DoHittedByEnemies(new DamModel { m_Dam = health }, mob);
            Seconds(0.6f);
            Assert.Equal(life, HitsOn(mob));
            Assert.True(mob.m_TargetAttack?.IS_HERO);
            skill.UseSkill();
        }
    }

    [Fact]
    public void ATorchBurnsMobsForAShareOfTheirHealthWhenTheGearSaysSo()
    {
        Gear.m_Stat_Torch_Burn = 0.05f;
        var mob = Dummy(2.5f);
        Give(PerkType.Torch);
        Seconds(1.3f);
        // One burn takes 0.05 of the health and leaves 0.95 at most. The range leaves up to 0.01
        // for the torch's own hits, and a second burn would fall below it.
        Assert.InRange(mob.GetHPRatio(), 0.94f, 0.95f);
    }

    [Theory]
    [InlineData("Tested", "Axe_Tested")]
    [InlineData("Unpainted", "Axe")]
    public void ASeasonEventBringsItsSkinIfThereIsOne(string skin, string template)
    {
        // The skinned template is defined in both cases. Unpainted has none to its name, so the
        // plain axe must be used.
        Template.Define("Prefabs/Gameplay/Bullets/Axe/Axe_Tested", """<Axe effect="Chakram"/>""");
        RunData.m_SeasonEventAvailable = true;
        RunData.m_SeasonEventDataConfig = new SeasonEventConfigModel { _PerkSkin = skin };
        Give(PerkType.Axe);
        Assert.Equal(template, InFlight<Axe>()[0].Object.Template?.Name);
    }

    [Theory]
    [InlineData(0, 30)]
    [InlineData(1, 60)]
    public void ATowersBulletEndsInTheFirstEnemyWithTheTowersDamage(float critRate, float damage)
    {
        var (first, _) = (Dummy(2), Dummy(3));
        TrashMan.spawn<EndlessBulletController>(Template.Load("EndlessTowerBullet"), Hero.m_HitBox.Position)
            ?.StartMove(new EndlessTowerStatModel { atk = 60, bullet_dmg_ratio = 0.5f, crit_rate = critRate }, Vector2.UnitX);
        Seconds(1);
        // The plain damage is 60 * 0.5 = 30, and a certain critical hit doubles it to 60. A single
        // entry in Hits also shows that the bullet never reached the second dummy.
        Assert.Equal([(first, damage)], Hits);
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(0.3f, 2)]
    [InlineData(0.75f, 1)]
    public void CracklingGroundFlaresOnceIfItsTemplateNamesAMomentOfItsLife(float moment, int hits)
    {
        var dummy = Dummy(3);
        var ground = SkillProjectile.Spawn<StormbreakerSub>(Template.Load("StormbreakerSub"), Hero, default, 1, dummy.Middle, 1);
        // Has to be set between spawning and StartEffect, so that the effect starts with the
        // moment of this case.
        ground?.m_CustomAttackTimeValue = moment;
        ground?.StartEffect();
        Seconds(1);
        Assert.Equal(hits, HitsOn(dummy));
    }

    [Fact]
    public void ATorchThatIsSetDownHurtsAtOnceAndAfterTwoSeconds()
    {
        var dummy = Dummy(3);
        SkillProjectile.Spawn<TorchOBJ>(Template.Load("Torch"), Hero, default, 1, dummy.Middle, 1)?.StartMove_BurstImmediately(3);
        Seconds(0.1f);
        Assert.Equal(1, HitsOn(dummy));
        Seconds(5);
        Assert.Equal(2, HitsOn(dummy));
    }

    [Fact]
    public void ARingOfAxesWithoutALimitStays()
    {
        var skill = Assert.IsType<AxeSkill>(Give(PerkType.Axe));
        skill.m_LimitedDuration = false;
        Seconds(skill.m_CurrentSkillStat.duration + 0.5f);
        Assert.Contains(InFlight<Axe>(), axe => axe.IS_ACTIVE);
    }

    [Fact]
    public void AProjectileWithoutSpeedEndsAtOnce()
    {
        Give(PerkType.MysticalArrow).m_CurrentSkillStat.speed = 0;
        // Gives arrows from the first use time to leave, so that the last check sees only those of
        // the use below.
        Seconds(2);
        Hero.m_SkillsController.GetSkill(PerkType.MysticalArrow)?.UseSkill();
        Frames(2);
        Assert.Empty(InFlight<SkillProjectile>());
    }

    [Fact]
    public void TwoHundredInFlightMakeNoGarbage()
    {
        // A run in no world is not saved, which would fall into one of the measurements.
        RunData.m_CurWorld = 0;
        var kinds = Array.ConvertAll(["DeadlyArrow", "Boomerang", "InflamedBoomerang", "MagicBall"], Template.Find);
        // Fifty of each of the four kinds cover the 200 shots, so none has to be built during the
        // measurement.
        foreach (var kind in kinds) GamePrefabManager.CreateRecyleBin(kind, 50);
        long idle = GarbageOfFlight(0);
        // The same seconds without shots are measured first and taken off. Only the upper bound
        // matters, as the difference may be negative.
        Assert.InRange(GarbageOfFlight(200) - idle, long.MinValue, 2000);

        long GarbageOfFlight(int count) => GarbageOf(() =>
        {
            for (int index = 0; index < count; index++)
            {
                var shot = SkillProjectile.Spawn<SkillProjectile>(kinds[index % kinds.Length], Hero, PerkType.Axe, 1, Vector2.Zero, 1);
                // These move as a pair and have a start of their own, without a direction.
                if (shot is InflamedBase pair) pair.StartMoving(4);
                else shot?.StartMove(Maths.Direction(index), 4, 2);
            }
            Seconds(4);
        });
    }

    static void UseOnce(PerkType type)
    {
        var skill = Give(type);
        Seconds(0.6f);
        // Stopped after its first use, the skill can't throw again in the 4 seconds that its
        // projectiles have to finish.
        skill.DeactivateSkill();
        Seconds(4);
    }
}
