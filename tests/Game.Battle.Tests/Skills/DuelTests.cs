using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The skills against another hero, as in the arena.</summary>
public sealed class DuelTests : DuelTest
{
    /// <summary>Shrooms are for mobs, and never hurt a hero.</summary>
    public static TheoryData<PerkType> Duelling =>
        [.. FamilyTests.Perks.Except([PerkType.Shroom, PerkType.DeadlyTruffle, PerkType.InfernoShroom, PerkType.ThunderboltShroom])];

    [Theory, MemberData(nameof(Duelling))]
    public void HurtsTheOtherTeamAndNotItsOwn(PerkType type)
    {
        // A pumpkin flies through a hero, and bursts where its flight ends.
        if (type is PerkType.PumpkinBomb or PerkType.SuperHellPumpkinBomb) m_Other.Position = new Vector2(4.9f, 0);

        // What is laid in a ring is laid where the opponent is kept.
        if (type is PerkType.Axe or PerkType.RedChopper or PerkType.Torch) m_Other.Position = new Vector2(5, 0);
        if (type is PerkType.CauldronOfDeath) m_Other.Position = new Vector2(0, 5);
        if (type is PerkType.Brick) m_Other.Position = new Vector2(0, 1);

        m_Other.m_PlayTeam = PlayTeam.Team_A;
        Give(type);
        Seconds(3);
        Assert.False(IsHurt);

        m_Other.m_PlayTeam = PlayTeam.Team_B;
        PlayUntil(() => IsHurt, 15);
    }

    [Theory]
    [InlineData(PerkType.Cross)]
    [InlineData(PerkType.HolyCross)]
    [InlineData(PerkType.DragonBuster)]
    [InlineData(PerkType.BreathOfDragon)]
    [InlineData(PerkType.InfernoDragonBlade)]
    [InlineData(PerkType.FrostDragonBlade)]
    [InlineData(PerkType.KingOfBats)]
    [InlineData(PerkType.RadiationIdle)]
    [InlineData(PerkType.ArrowRain)]
    [InlineData(PerkType.PirateCannon)]
    public void WhatHoldsGroundHurtsTheOtherTeamAndNeverItsOwner(PerkType type)
    {
        Gear.m_RadiationWhileIdle = true;
        Hero.CAN_NOT_DIE = false;
        m_Other.Position = new Vector2(1.2f, 0);
        Give(type);

        // What is not aimed has the opponent put in its way.
        if (type is PerkType.ArrowRain or PerkType.PirateCannon)
        {
            PlayUntil(() => InFlight<SkillProjectile>().Count > 0);
            var thing = InFlight<SkillProjectile>()[0];
            m_Other.Position = thing.Position + thing.m_MoveDirection;
        }
        PlayUntil(() => IsHurt, 3);
        Assert.Equal(1, Hero.GetHeroHPRatio());
    }

    [Theory]
    [InlineData(PerkType.ShadowEdge)]
    [InlineData(PerkType.MassiveRock)]
    [InlineData(PerkType.ThornBall)]
    [InlineData(PerkType.SweepOfMagic)]
    [InlineData(PerkType.RedEnvelope)]
    [InlineData(PerkType.BountyShip)]
    [InlineData(PerkType.Snowball)]
    [InlineData(PerkType.SurprisePresent)]
    public void WhatIsSentOutHurtsTheOpponentAndNeverItsOwner(PerkType type)
    {
        Hero.CAN_NOT_DIE = false;
        m_Other.Position = new Vector2(2, 2);
        Give(type);
        PlayUntil(() => IsHurt, 6);
        Assert.Equal(1, Hero.GetHeroHPRatio());
    }

    [Fact]
    public void AShroomSparesTheOpponent()
    {
        m_Other.Position = new Vector2(0.8f, 0);
        Seconds(Give(PerkType.Shroom).m_CurrentSkillStat.duration + 1);
        Assert.False(IsHurt);
    }

    [Theory]
    [InlineData(PerkType.DogPuppet)]
    [InlineData(PerkType.WukongClone)]
    [InlineData(PerkType.ShadowClones)]
    [InlineData(PerkType.WitchcraftLaser)]
    [InlineData(PerkType.FireDrake)]
    [InlineData(PerkType.FrostDrake)]
    [InlineData(PerkType.Vaporizer)]
    public void HelpersGoForTheOpponentAndSpareTheirOwnTeam(PerkType type)
    {
        m_Other.Position = new Vector2(2, 0);
        m_Other.m_PlayTeam = PlayTeam.Team_A;
        if (Give(type) is DogPuppetSkill puppeteer) puppeteer.CollectPart(DogPuppetPartType.Lower);
        Seconds(3);
        Assert.False(IsHurt);

        // A drake spits all around itself, and comes by him only every few seconds.
        m_Other.m_PlayTeam = PlayTeam.Team_B;
        PlayUntil(() => IsHurt, type is PerkType.FireDrake or PerkType.FrostDrake ? 180 : 30);
        Assert.Equal(1, Hero.GetHeroHPRatio());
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
        bullet.m_Pierce = 2;
        bullet.m_LaunchSpeed = 5;
        bullet.StartMove(MoveDirect.Right);
        Seconds(1.9f);
        Assert.Equal([(row[0], 100), (row[1], 100)], Hits);
        Assert.Equal((1e6f - 100, true), (m_Other.m_HeroDataCurrent.m_HP, bullet.IsLive));
        Seconds(0.2f);
        Assert.False(bullet.IsLive);
    }
}
