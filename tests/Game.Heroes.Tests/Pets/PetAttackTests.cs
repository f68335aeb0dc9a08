/*
 * Checks the attacks of pets: whom they strike, how hard, and how their shots spread, splinter,
 * burn and vanish. Most tests bring one pet through Kennel with an attack of 100, place enemies to
 * its left, and let time run until Hits fills. Kennel gives a rest of 100 seconds unless told
 * otherwise, so what is recorded belongs to a single attack. Expected damage is read from the
 * pet's own row through StatOf, not written down as numbers.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>One attack of each kind of pet on three enemies who stand behind one another.</summary>
public sealed class PetAttackTests : SkillTest
{
    public static TheoryData<string> Kinds => Kennel.Kinds;

    static ActiveWeaponStat StatOf(string kind) => Some(DBHelper.GetDBPetByNamecode(kind)).weapon_attack_stat;

    [Theory]
    [InlineData("Kitten", 1, 1)]
    [InlineData("Penguin", 1, 1)]
    [InlineData("Puppy", 3, 3)]
    [InlineData("Unicorn", 3, 3)]
    [InlineData("Turtle", 2, 2)]
    [InlineData("Slime", 2, 2)]
    public void EachStrikesItsShareOfTheRowOnce(string kind, int victims, int hits)
    {
        var pet = Attack(kind);
        // Equal numbers of victims and hits mean that nobody was struck twice by the same attack.
        Assert.Equal((victims, hits), (Hits.DistinctBy(hit => hit.Victim).Count(), Hits.Count));
        Assert.All(Hits, hit => Assert.Equal(Kennel.Attack * StatOf(kind).dmg_ratio, hit.Damage, 0.01));
        Assert.Equal(Hits.Sum(hit => hit.Damage), pet.DamageDealt, 0.1);
    }

    [Theory]
    [InlineData("Owlet")]
    [InlineData("Hedgehog")]
    public void AFanSpreadsEvenlyAroundItsTarget(string kind)
    {
        StandInARow(Kennel.Bring(kind));
        PlayUntil(() => InFlight<BasicPetBullet>().Count > 0, 3);
        // The row stands to the left, near 180 degrees, where signed angles jump. Adding 360 turns
        // -165 into 195, which sorts after 180 as it should.
        List<float> angles = [.. InFlight<BasicPetBullet>().Select(shot => (shot.m_MoveDirection.Angle() + 360) % 360).Order()];
        float step = StatOf(kind).delta_bullet_angle;
        Assert.Equal(3, angles.Count);
        Assert.Equal([step, step], [MathF.Round(angles[1] - angles[0], 2), MathF.Round(angles[2] - angles[1], 2)]);
    }

    [Theory]
    [InlineData("Panda")]
    [InlineData("SirCat")]
    public void SplintersStrikeAfterTheShotThatBrokeAndForTheirOwnShare(string kind)
    {
        Attack(kind);
        var stat = StatOf(kind);
        Assert.Equal(Kennel.Attack * stat.dmg_ratio, Hits[0].Damage, 0.01);
        // Splinters may land in any order and number, so one hit with the smaller share is enough;
        // only the first hit is tied to the shot itself.
        Assert.Contains(Hits, hit => MathF.Abs(hit.Damage - Kennel.Attack * stat.sub_dmg_ratio) < 0.01f);
    }

    [Theory]
    [InlineData("Firefly")]
    [InlineData("BabyDragon")]
    public void FireBurnsTwiceASecondWhereTheTargetStands(string kind)
    {
        Attack(kind, seconds: 4);
        int hits = HitsOn(Hits[0].Victim);
        // Five or six hits half a second apart span 2 to 2.5 seconds, so the 4 seconds of waiting
        // outlast the fire and none may be left in flight.
        Assert.InRange(hits, 5, 6);
        Assert.Empty(InFlight<PetTorchBullet>());

        var pet = InGameManager.getInstance().m_ListPet[0];
        // Laid by hand with a damage factor of 3, on the spot where the first victim stands. That
        // position is read before Hits is cleared.
        var laid = PetProjectileController.Spawn(Some(Template.Load($"{kind}Shot")), pet, 3, Hits[0].Victim.Position, 1);
        Hits.Clear();
        Assert.IsType<PetTorchBullet>(laid).StartMove_BurstImmediately();
        Seconds(0.1f);
        Assert.All(Hits, hit => Assert.Equal(3 * Kennel.Attack, hit.Damage, 0.01));
        Assert.NotEmpty(Hits);
    }

    [Fact]
    public void ThePetStrikesWithItsOwnStatsAndNoneOfTheHeros()
    {
        // Each of these would show in the result: a certain critical hit, damage from HP and an
        // instant kill. The kitten's hit must stay plain and leave its victim alive.
        Stats.m_CritChance = 1;
        Stats.m_DmgOnHP = 5;
        Gear.m_InstaKillMob = 1;
        Attack("Kitten");
        Assert.Equal(Kennel.Attack * StatOf("Kitten").dmg_ratio, Assert.Single(Hits).Damage, 0.01);
        Assert.True(Hits[0].Victim.IS_ALIVE);

        Hits.Clear();
        var pet = Kennel.Bring("Unicorn");
        // Set after Bring, which puts the critical rate to 0. A critical bonus of 0.5 makes 1.5
        // times the damage and the skill factor doubles it, so the plain hit is tripled.
        pet.m_PetModel.m_CritRate = 1;
        pet.m_PetModel.m_CritDmg = 0.5f;
        pet.m_PetModel.m_SkillDmg = 2;
        PlayUntil(() => Hits.Count > 0, 4);
        Assert.Equal(Kennel.Attack * StatOf("Unicorn").dmg_ratio * 1.5f * 2, Hits[0].Damage, 0.01);
    }

    [Fact]
    public void ABossTakesLessOfAPetsHit()
    {
        var pet = Kennel.Bring("Kitten");
        pet.Position = new Vector2(-1, 0);
        var boss = Dummy(-2.4f, -0.2f);
        boss.m_ZombieData.m_EnemyRank = EnemyRank.Boss;
        PlayUntil(() => Hits.Count > 0, 4);
        float ratio = GameConfigManager.getInstance().CF_PET_BOSS_DMG_RATIO;
        // Keeps the next check meaningful, since at a ratio of 1 a boss would take the same as
        // anyone else.
        Assert.InRange(ratio, 0.1, 0.9);
        Assert.Equal(Kennel.Attack * StatOf("Kitten").dmg_ratio * ratio, Hits[0].Damage, 0.01);
        Assert.Equal(Hits[0].Damage, pet.DamageDealt, 0.01);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void AShotWithoutSpeedLastsAMomentAndNotForever(string kind)
    {
        var pet = Kennel.Bring(kind);
        // A clone, so that the row StatOf reads keeps its speed.
        var still = StatOf(kind).Clone();
        still.speed = 0;
        pet.m_PetModel.m_AttackStat = still;
        pet.SetStat(pet.m_PetModel);
        // Set again after SetStat, so that a second attack can't put new shots in flight while the
        // first is awaited to vanish.
        pet.m_PetModel.m_AtkCD = 100;
        StandInARow(pet);
        PlayUntil(() => InFlight<PetProjectileController>().Count > 0, 3);
        PlayUntil(() => InFlight<PetProjectileController>().Count == 0, 5);
    }

    [Fact]
    public void WhoDiesIsForgottenAlsoInHisNextLife()
    {
        var pet = Kennel.Bring("Kitten", rest: 0.1f);
        var first = Dummy(2.5f);
        PlayUntil(() => pet.Target is not null, 2);
        first.ForceDie();
        Assert.Null(pet.Target);
        PlayUntil(() => !first.IsLive, 5);
        var next = Dummy(50);
        // The dead enemy's object is used again for the next one. A pet that held on to it would
        // now chase an enemy 50 units away.
        Assert.Same(first, next);
        Frames(3);
        Assert.Null(pet.Target);
        Assert.Empty(Hits);
    }

    /// <summary>
    /// Waits for the first hit and then some seconds more, so that later hits of the same attack,
    /// or wrong extra ones, are recorded too.
    /// </summary>
    BasePetController Attack(string kind, float seconds = 1.5f)
    {
        var pet = Kennel.Bring(kind);
        StandInARow(pet);
        PlayUntil(() => Hits.Count > 0, 4);
        Seconds(seconds);
        return pet;
    }

    // To the left, where the beam has to be turned over.
    void StandInARow(BasePetController pet)
    {
        // Enemies end up at x -2.4, -2.8 and -3.5, slightly below the pet.
        pet.Position = new Vector2(-1, 0);
        foreach (float distance in new[] { 1.4f, 1.8f, 2.5f }) Dummy(-1 - distance, -0.2f);
    }
}
