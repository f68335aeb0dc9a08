/*
 * Checks what a hit does to an enemy: damage with its bonuses, shields, flashes, knockback,
 * burning, freezing, and what follows death. Tests place enemies with Standing or Beside, strike
 * them through DoHitted or a harmful effect, and compare health, position or callbacks after a
 * measured time. Enemies are reused from a pool, so one test also makes sure that nothing carries
 * over from one life to the next.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Tests;

public class EnemyDamageTests : EmptyFieldTest
{
    const EnemyNameCode Mob = EnemyNameCode.act1_orc1, Elite = EnemyNameCode.act1_orc3;

    /// <summary>
    /// The flash lasts more than 0.07 s and less than 0.14 s from the first hit. Had the second hit
    /// restarted it, it would still be showing at the last check.
    /// </summary>
    [Fact]
    public void AHitWithinAFlashDoesNotLengthenIt()
    {
        var orc = Standing(Mob, 4);
        orc.DoHitted(Hit(1));
        Seconds(0.07f);
        Assert.True(orc.m_SkeletonAnim.Flash > 0);
        orc.DoHitted(Hit(1));
        Seconds(0.07f);
        Assert.Equal(0, orc.m_SkeletonAnim.Flash);
    }

    /// <summary>
    /// Bonuses multiply when they fit the rank: 10 * 1.5 takes 15 from a mob, while an elite
    /// ignores the mob and boss bonuses. m_DmgOnHP adds damage by the share of health left: at 50
    /// of 100 with a mob bonus of 2, 10 * 2 * 1.5 = 30 leaves 20. A shield of 0.75 lets a quarter
    /// through to itself, so 20 costs it 5. A hit of 500 breaks it, yet the excess does not reach
    /// the health. Instant kill spares an elite.
    /// </summary>
    [Fact]
    public void HitsGoThroughRanksBonusesAndShields()
    {
        (EnemyNameCode Kind, float Health, DamModel Hit, float Shield, float Left, float ShieldLeft)[] cases =
        [
            (Mob, 100, Hit(10.5f), 0, 89.5f, 0),
            (Mob, 100, Hit(10) with { m_BonusDmgMob = 1.5f, m_BonusDmgElite = 3 }, 0, 85, 0),
            (Elite, 100, Hit(10) with { m_BonusDmgMob = 1.5f, m_BonusDmgBoss = 4 }, 0, 90, 0),
            (Elite, 100, Hit(10) with { m_BonusDmgElite = 3 }, 0, 70, 0),
            (Mob, 100, Hit(10) with { m_DmgOnHP = 1 }, 0, 80, 0),
            (Mob, 50, Hit(10) with { m_DmgOnHP = 1, m_BonusDmgMob = 2 }, 0, 20, 0),
            (Mob, 100, Hit(10) with { m_BonusDmgMob = 2 }, 10, 100, 5),
            (Mob, 100, Hit(500), 10, 100, 0),
            (Elite, 100, Hit(1) with { m_InstaKill = 1 }, 0, 99, 0),
        ];
        foreach (var (kind, health, hit, shield, left, shieldLeft) in cases)
        {
            var enemy = Standing(kind, 3, health: 100);
            // Set after placing, so that the maximum stays 100 and only the current health drops.
            enemy.m_HP = health;
            enemy.SetHPShield(shield, 0.75f);

            Assert.True(enemy.DoHitted(hit));
            // A missing or broken shield counts as 0 left.
            Assert.Equal((left, shieldLeft, true), (enemy.m_HP, enemy.m_HPShield is { IS_ACTIVE: true } up ? up.m_HP : 0, enemy.IS_ALIVE));
        }
    }

    [Fact]
    public void ABrokenShieldMakesItFurious()
    {
        var orc = Beside(Mob, 3);
        orc.m_DmgMeleeShieldBoost = 0.5f;
        orc.m_SpeedShieldBoost = 1;
        orc.SetHPShield(1, 0);
        orc.DoHitted(Hit(1));
        // The slowdown runs out before the check and must give back the boosted speed, not the
        // original one.
        orc.SlowDown(0.1f);
        Seconds(0.2f);

        Assert.Equal((orc.m_DMGMelee_Original * 1.5f, orc.m_MoveSpeed_Original * 2), (orc.m_DMGMelee, orc.m_MoveSpeed));
    }

    /// <summary>
    /// The shield is up from 1 s to 3 s and, after a pause of 3 s counted from its end, again from
    /// 6 s. The hits at 0 s and 3.1 s cost 1 and 2; those at 1.1 s and 6.1 s are swallowed, so 97
    /// remains. The hit of 50 swallowed at 1.1 s is refused when the same object strikes again with
    /// the shield down.
    /// </summary>
    [Fact]
    public void AnImmortalShieldComesAndGoesAndSpendsTheHitsThatItSwallows()
    {
        var snail = Standing(EnemyNameCode.act19_snail2, 3, health: 100);
        snail.m_HaveImmortalShield = true;
        snail.m_DelayImmortalShield = 1;
        snail.m_ImmortalShieldDuration = 2;
        snail.m_ImmortalShieldCD = 3;
        snail.ActionAppearFinish();
        var swallowed = Hit(50);

        snail.DoHitted(Hit(1));
        Seconds(1.1f);
        Assert.True(snail.DoHitted(swallowed));
        Seconds(2);
        Assert.False(snail.DoHitted(swallowed));
        snail.DoHitted(Hit(2));
        Seconds(3);
        snail.DoHitted(Hit(4));

        Assert.Equal(97, snail.m_HP);
    }

    /// <summary>
    /// All four kinds flash, but the elite and the flower stay put. The push grows more slowly than
    /// the force: five times the force moves a mob about two and a half times as far.
    /// </summary>
    [Theory]
    [InlineData(Mob, 2, 0.45f)]
    [InlineData(Mob, 10, 1.1f)]
    [InlineData(Elite, 10, 0)]
    [InlineData(EnemyNameCode.act5_flower1, 10, 0)]
    public void AHitFlashesAndPushesOnlyMobsThatCanMove(EnemyNameCode kind, float force, float distance)
    {
        var enemy = Standing(kind, 3);
        var from = enemy.Position;

        enemy.DoHitted(Hit(1) with { m_Knockback = force, m_ImpactDirect = new Vector2(5, 0) });
        Assert.True(enemy.m_SkeletonAnim.Flash > 0.5f);
        Seconds(0.5f);

        Assert.Equal(distance, enemy.Position.X - from.X, 0.11f);
        Assert.Equal(0, enemy.m_SkeletonAnim.Flash);
    }

    /// <summary>
    /// A tick costs 0.2 * 100 = 20. Renewing after the first tick neither ticks at once nor adds a
    /// second effect object, but starts three new seconds: four ticks in all, 1000 - 80 = 920.
    /// </summary>
    [Fact]
    public void FireTicksOnceASecondAndIsRenewedWithoutAnExtraTick()
    {
        var orc = Standing(Mob, 3, health: 1000);
        var fire = new DamEffectModel { m_Type = DamEffect.Fire, m_EffectTime = 3, m_EffectValue = 0.2f, m_Value = 100 };

        orc.ApplyHarmfulEffect(fire);
        Seconds(1);
        orc.ApplyHarmfulEffect(fire);
        Frames();
        Assert.Equal(980, orc.m_HP);
        Assert.Single(orc.Object.GetAllInChildren<DamFX>(includeHidden: true));

        Seconds(5);
        Assert.Equal(920, orc.m_HP);
    }

    [Theory]
    [InlineData(Mob, DamEffect.Ice, true)]
    [InlineData(Mob, DamEffect.Stun, true)]
    [InlineData(Elite, DamEffect.Ice, false)]
    public void IceAndStunHoldMobsForTheirTime(EnemyNameCode kind, DamEffect effect, bool held)
    {
        var enemy = Beside(kind, 5);
        // Lets the enemy start walking first, so that standing still afterwards can be put down to
        // the effect.
        Seconds(0.5f);
        enemy.ApplyDirectHarmfulEffet(new DamEffectModel { m_Type = effect, m_EffectTime = 1 });
        var from = enemy.Position;

        Seconds(0.9f);
        Assert.Equal(held, enemy.Position == from);
        Seconds(0.3f);
        Assert.NotEqual(from, enemy.Position);
    }

    /// <summary>
    /// The second enemy is the same pooled object. Its freeze, slowdown and listeners must be gone,
    /// and it must accept the very blow that killed it before, so the record of spent hits is
    /// cleared as well. The killing blow reports a death but no hit.
    /// </summary>
    [Fact]
    public void ASecondLifeKnowsNothingOfTheFirst()
    {
        var heard = new List<string>();
        var first = Beside(Mob, 3);
        var blow = Hit(1000) with { m_DamEffect = new() { m_Type = DamEffect.Ice, m_EffectTime = 9, m_EffectValue = 1, m_Value = 5 } };
        first.m_OnHitted = _ => heard.Add("hit");
        first.SlowDown(9);
        first.DoHitted(blow, _ => heard.Add("death"), _ => heard.Add("gone"));
        Assert.False(first.DoHitted(Hit(1)));
        PlayUntil(() => !first.IsLive, 2);

        var second = Beside(Mob, 3, health: 1500);
        Assert.Same(first, second);
        Seconds(1);
        Assert.Equal((1500, false, second.m_MoveSpeed_Original), (second.m_HP, second.OnFreezing, second.m_MoveSpeed));
        Assert.True(second.DoHitted(blow));
        second.ForceDie();
        PlayUntil(() => !second.IsLive, 2);

        Assert.Equal(["death", "gone"], heard);
    }

    [Fact]
    public void AWormLeavesTwoHalvesThatDoNotSplitAgain()
    {
        var worm = Beside(EnemyNameCode.act10_miniworm1, 4, health: 100);
        worm.m_MitosisCount = 2;
        worm.DoHitted(Hit(1) with { m_InstaKill = 1 });

        // A copy, because dying removes enemies from the list while the loop runs. The worm itself
        // has already left it.
        var halves = Scene.m_ListEnemies.ToArray();
        Assert.Equal(2, halves.Length);
        Assert.All(halves, half => Assert.Equal((50, 0.5f, true), (half.m_HP, half.Object.LocalScale.X, half.m_NotFromGroup)));
        foreach (var half in halves) half.ForceDie();
        Assert.Empty(Scene.m_ListEnemies);
    }

    /// <summary>
    /// The blast comes between 0.3 s and 0.6 s after death, reaches 0.7 units but not 1.6, and sets
    /// the hero on fire.
    /// </summary>
    [Theory]
    [InlineData(0.7f, true)]
    [InlineData(1.6f, false)]
    public void ADeathBlastStrikesWhoIsNearAMomentLater(float distance, bool struck)
    {
        var slime = Standing(EnemyNameCode.act8_slime3, distance);
        slime.m_IsAOEOnDeath = true;
        slime.m_AOEOnDeath = slime.m_ZombieData.m_AOEOnDeath;
        slime.ForceDie();

        Seconds(0.3f);
        Assert.Empty(Hurts);
        Seconds(0.3f);
        Assert.Equal(struck ? [DamEffect.Fire] : [], Hurts.Select(hurt => hurt.Hit.m_DamEffect.m_Type));
    }

    [Fact]
    public void ACrabCracksTheGroundAllRound()
    {
        var crab = Standing(EnemyNameCode.act21_crab1, 5);
        crab.m_GroundBulletCount = 3;
        crab.enemyDirection = Vector2.UnitY;
        crab.ForceDie();

        // Three waves lie 120 degrees apart, starting from the way the crab faces: 90, then -30
        // and -150. Each leaves six to nine clouds within half a second.
        Assert.Equal([-150, -30, 90], Bullets.Select(wave => MathF.Round(wave.m_MoveDirect.Angle())).Order());
        Seconds(0.5f);
        Assert.InRange(SceneObject.FindAll<E_PoisonousSmoke>().Count, 3 * 6, 3 * 9);
    }

    [Fact]
    public void EnemiesThatAreEquallyFarCanBeSorted()
    {
        EnemyController[] ring = [Beside(Mob, 3), Beside(Mob, 3), Beside(Mob, 2)];
        var nearestFirst = new ZombieSort(Hero.Object, ZombieSortType.Distance);

        // Equal distances must compare as 0, since a comparer that contradicts itself can make a
        // sort fail.
        Assert.Equal(0, nearestFirst.Compare(ring[0], ring[1]));
        Assert.Same(ring[2], ring.Order(nearestFirst).First());
    }
}
