/*
 * Checks what blasts, streams, claws, blows, beams and lingering effects do to those in their
 * reach. Each test sets up targets with Standing, makes the source of damage with Make from a
 * template name or from markup, and plays a short time. It then reads the enemies' health, or the
 * recorded Hurts when the hero is the target.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class AreaDamageTests : EmptyFieldTest
{
    [Fact]
    public void AHerosBlastHurtsEachEnemyAndCrateInRangeOnce()
    {
        var (near, far) = (Standing(EnemyNameCode.act1_orc1, 3, health: 100), Standing(EnemyNameCode.act1_orc1, 6, health: 100));
        var crate = Make<ItemBoxController>("ItemBox", 4, -1);
        var blast = Make<AOEDamFX>("HeroBlast", 3.5f);
        blast.DoBoom(30);
        // The second call must change nothing: the near orc ends at 70, not at 50 or 20.
        blast.DoBoom(50);

        // The blast doesn't hurt in the first 0.1 seconds; its damage comes within the second
        // after that.
        Seconds(0.1f);
        Assert.Equal(100, near.m_HP);
        Seconds(1);
        Assert.Equal((70f, 100f, 270f, false), (near.m_HP, far.m_HP, crate.m_HP, blast.IsLive));
    }

    [Theory]
    [InlineData(1.49f, true)]
    [InlineData(1.51f, false)]
    public void AnEnemysBlastReachesJustSoFarAndStaysWithItsOwner(float distance, bool hurts)
    {
        var blast = Make<AOEEnemyDamFX>("EnemyBlast");
        // The two distances lie just either side of a reach of 1.5, measured from the hero's hit
        // box and not from his Position.
        blast.DoBoom(30, Hero.m_HitBox.Position + new Vector2(distance, 0));
        Seconds(1);

        // Once over, the blast is inactive but still live, as its owner keeps it, unlike the
        // hero's blast, which is gone at the end.
        Assert.Equal((hurts, false, true), (Health < Hero.m_HeroData.m_HP, blast.IS_ACTIVE, blast.IsLive));
    }

    [Theory]
    [InlineData(EnemyEXAOETime.Start, 0)]
    [InlineData(EnemyEXAOETime.Custom, 0.4f)]
    [InlineData(EnemyEXAOETime.End, 1)]
    public void ADeathBlastStrikesOnceAtItsMoment(EnemyEXAOETime when, float seconds)
    {
        var blast = Make<EnemyExAOE>("EnemyFireAOE");
        blast.m_Owner = Standing(EnemyNameCode.act1_orc1, 5);
        blast.m_WhenToDmg = when;
        float start = Clock.Time;
        blast.StartEffect();
        Seconds(1.5f);

        // Single also proves that nothing else hurt the hero in the 1.5 seconds, so the time
        // belongs to the blast.
        Assert.Equal(seconds, Assert.Single(Hurts).Time - start, 0.05f);
    }

    [Fact]
    public void AStreamDealsTheHerosAttackEachSecondWhileItIsOn()
    {
        var orc = Standing(EnemyNameCode.act1_orc1, 2, health: 10_000);
        var stream = Make<GunDPS>("FlameStream", 0.5f);
        stream.m_Hero = Hero;
        Seconds(0.9f);
        // Switched off after 0.9 seconds, so just one helping of the hero's damage is dealt
        // although 1.9 seconds are played.
        stream.DisableDam();
        Seconds(1);

        Assert.Equal(10_000 - Hero.m_HeroDataCurrent.m_Dmg, orc.m_HP, 0.01f);
    }

    [Theory]
    [InlineData(DamType.Melee, 20)]
    [InlineData(DamType.Laser, 6)]
    public void AClawHurtsByItsOwnersDamageOfItsKind(DamType type, float expected)
    {
        // The modifier of 2 doubles the owner's damage of the chosen kind: melee gives 10 * 2 =
        // 20, laser 3 * 2 = 6.
        var claw = Make<E_DMGBoxCollider>(
            """<CircleCollider type="E_DMGBoxCollider" layer="ZombieBullet" isTrigger="true" dmgModifier="2"/>""");
        claw.m_Owner = Standing(EnemyNameCode.act1_orc1, 5);
        claw.damType = type;
        claw.m_Owner.m_DMGMelee = 10;
        claw.m_Owner.m_DMGShoot = 3;
        Seconds(0.1f);

        Assert.Equal((expected, type), (Hurts[0].Hit.m_Dam, Hurts[0].Hit.m_DamType));
    }

    [Fact]
    public void ABlowTellsOfItsKillsForOneLifeAndCanCutDownBullets()
    {
        var told = new List<string>();
        // With a health of 1 the shooter dies of the blow, and its removable bullet starts from
        // its own middle, where the blow passes.
        var shooter = (E_Shooter)Standing(EnemyNameCode.act16_orc8, 1.5f, health: 1);
        var bullet = shooter.Fire(shooter.m_PrefabBullet, new() { m_Removable = true }, shooter.Middle, Vector2.UnitY);
        var blow = Make<MeleeProjectile>("""<HeroBlow effect="OldSwordSlash" tag="HeroShield" dmgRatio="1"/>""");
        blow.m_Hero = Hero;
        blow.m_OnKill = new(_ => told.Add("dead"), _ => told.Add("gone"));
        blow.StartMove(Vector2.UnitX);

        Seconds(0.1f);
        Assert.False(bullet?.IS_ALIVE);
        Seconds(2);
        Assert.Equal(["dead", "gone"], told);
        // The callbacks are cleared when the blow's life ends, so they can't fire for a later use
        // of the same object.
        Assert.Equal(default, blow.m_OnKill);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void ABlowLeavesBleedingBesideItsOwnEffectWhichCanSpareBosses(bool takesOnBosses, int effects)
    {
        var boss = Standing(EnemyNameCode.act1_orc1, 1.5f, health: 10_000);
        boss.m_ZombieData.m_EnemyRank = EnemyRank.Boss;
        // Bleeding is the effect that stays in both cases. The fire is the second one, and it is
        // missing when the blow's effect spares bosses.
        Hero.m_HeroData.m_MaceBleed = true;
        var blow = Make<MeleeProjectile>("IronMaceBash");
        blow.m_Hero = Hero;
        blow.m_DmgEffectDamageBoss = takesOnBosses;
        blow.m_DmgEffect = new() { m_Type = DamEffect.Fire, m_EffectTime = 2 };
        blow.StartMove(Vector2.UnitX);
        Seconds(0.1f);

        Assert.Equal(effects, boss.Object.GetAllInChildren<DamFX>().Count());
    }

    [Fact]
    public void AListOfEffectsIsAsStrongAsTheHero()
    {
        var orc = Standing(EnemyNameCode.act1_orc1, 3, health: 10_000);
        // m_Value has no part in the result: the loss is half of m_ATKCache, by m_EffectValue. An
        // attack of 100 would cost the orc 50 over the second.
        orc.ApplyHarmfulEffects([new() { m_Type = DamEffect.Fire, m_EffectTime = 1, m_EffectValue = 0.5f, m_Value = 9999 }]);
        Seconds(1.2f);

        Assert.Equal(10_000 - Hero.m_ATKCache / 2, orc.m_HP, 0.01f);
    }

    [Fact]
    public void AHerosBeamPointsWhereHeFaces()
    {
        var (ahead, behind) = (Standing(EnemyNameCode.act1_orc1, 3, health: 500), Standing(EnemyNameCode.act1_orc1, -3, health: 500));
        var beam = Make<BeamController>("Beam");
        beam.SetDirect(MoveDirect.Left);
        beam.StartShoot();
        Seconds(0.1f);
        Assert.Equal((false, true), (ahead.m_HP < 500, behind.m_HP < 500));

        // From here the hero's facing overrides the direction set before. The orc ahead is still
        // at full health, so it tells which way the beam now points.
        beam.mHero = Hero;
        Seconds(0.1f);
        Assert.Equal(Hero.m_TowardDirect == MoveDirect.Right, ahead.m_HP < 500);
    }

    [Fact]
    public void AnAnchorMakesAnEnemyFlinchUnhurt()
    {
        int flinches = 0;
        var orc = Standing(EnemyNameCode.act1_orc1, 3, health: 10);
        orc.m_OnHitted = _ => flinches++;
        Make<AnchorController>("SwungAnchor", 3).StartAction(Hero);
        Seconds(0.2f);

        // The anchor counts as one hit for the callback, yet takes nothing from the 10 health.
        Assert.Equal((1, 10f), (flinches, orc.m_HP));
    }
}
