/*
 * Checks what changes from one attack of a weapon to the next: freezing, bigger volleys, extra
 * waves, and directions. Most of the tests let Attacks play a number of attacks and compare the
 * lists of shots it returns, one list per attack, by count, angle, damage or size. Gear flags are
 * set before the skill is given, so that both the plain and the improved cycle can be tested. The
 * others play on until a hit, a kill or a wave and look at the field directly.
 */
using System.Numerics;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The cycles of frost staff, pumpkins, shadow blade and sword of light.</summary>
public sealed class SpecialWeaponTests : SkillTest
{
    [Fact]
    public void EveryIcicleSlowsButOnlyTheLaterOnesFreeze()
    {
        var mob = Dummy(2);
        // Replaces the long freeze from Dummy with one that has run out by the first hit;
        // otherwise OnFreezing would be true whatever the icicle did.
        mob.StartFreezing(0.45f);
        Give(PerkType.FrostStaff, 2);
        PlayUntil(() => Hits.Count == 1);
        Assert.Equal((true, false), (IsSlowed(mob), mob.OnFreezing));
        PlayUntil(() => Hits.Count == 2, 1);
        Assert.True(mob.OnFreezing);
    }

    [Fact]
    public void TheBlizzardComesAtItsNumberWithAsManyIcicles()
    {
        var skill = GiveTuned(PerkType.BlizzardSummoner, perk => perk.m_Data["circularSlash"] = 3);
        int usual = skill.m_CurrentSkillStat.projectileCount;
        // The one number sets both things: with 3, the third attack is the blizzard and it has 3
        // icicles.
        Assert.Equal([usual, usual, 3, usual], Attacks<FrostStaffBlast>(skill, 4).Select(attack => attack.Count));
    }

    [Theory]
    [InlineData(PerkType.PumpkinBomb, new[] { false, false, false, true, false })]
    [InlineData(PerkType.SuperHellPumpkinBomb, new[] { true, true })]
    public void EveryFourthVolleyOfPumpkinsIsBigAndEveryOneOfTheEvolved(PerkType type, bool[] big)
    {
        Dummy(4);
        var attacks = Attacks<PumpkinBomb>(Give(type, Perk(type).LevelCount), big.Length);
        // A volley is three pumpkins, so each flag is repeated three times; for the plain bomb the
        // shots at indexes 9 to 11 are the big ones.
        Assert.Equal(big.SelectMany(isBig => Enumerable.Repeat(isBig, 3)), attacks.SelectMany(shots => shots).Select(shot => shot.IsBig));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void ThePumpkinsGearDoublesItsBlast(bool gear, int victims)
    {
        Gear.m_PumpkinAOEX2 = gear;
        Dummy(2);
        // Stands outside the ordinary blast but inside the doubled one. Both hits must fall in the
        // step that ends the wait, as the count is read at once.
        Dummy(2, 1.4f);
        Give(PerkType.PumpkinBomb);
        PlayUntil(() => Hits.Count > 0);
        Assert.Equal(victims, Hits.Count);
    }

    [Fact]
    public void ThrustsGoAllRoundOrAfterTheFirstAtTheNearestEnemy()
    {
        var skill = Give(PerkType.ShadowBlade, 5);
        Assert.Equal([0, 90, 180, 270], Attacks<MeleeProjectile>(skill, 1)[0].Select(shot => shot.Angle));

        // The first call returned as the next attack began, so the second call records that
        // attack. An enemy straight below lies at 270.
        Dummy(0, -3);
        Assert.Equal([0, 270, 270, 270], Attacks<MeleeProjectile>(skill, 1)[0].Select(shot => shot.Angle));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void TheFifthAttackOfTheShadowBladeSendsTornadoesWithItsGear(bool gear, int count)
    {
        Gear.m_SwordCyclone = gear;
        var skill = Give(PerkType.ShadowBlade);
        var attacks = Attacks<SwordBlast>(skill, 6);
        Assert.Equal([0, 0, 0, 0, count, 0], attacks.Select(attack => attack.Count));
        // Holds trivially without the gear, when the list is empty.
        Assert.All(attacks[4], tornado => Assert.Equal(skill.m_CurrentSkillStat.dmgRatio / 2, tornado.DmgRatio));
    }

    [Theory]
    [InlineData(PerkType.ShadowBlade, 0)]
    [InlineData(PerkType.SoulEdge, 5)]
    public void OnlyTheSoulEdgeHealsForAKill(PerkType type, float healed)
    {
        Gear.m_HP = 1000;
        Stats.m_HP = 500;
        var victim = Dummy(1.5f);
        victim.m_HP = 1;
        Give(type);
        PlayUntil(() => !victim.IS_ALIVE);
        Seconds(1);
        Assert.Equal(500 + healed, Health);
    }

    /// <summary>The fans of an ordinary attack, and of the sixth.</summary>
    [Theory]
    [InlineData(PerkType.SwordOfLight, false, new[] { 0 }, new[] { 0 })]
    [InlineData(PerkType.SwordOfLight, true, new[] { 0 }, new[] { 0, 45, 135, 225, 315 })]
    [InlineData(PerkType.BlessedBlade, false, new[] { 0, 0 }, new[] { 0, 0 })]
    [InlineData(PerkType.BlessedBlade, true, new[] { 0, 0 }, new[] { 0, 0, 45, 45, 135, 135, 225, 225, 315, 315 })]
    public void TheSixthAttackOfTheSwordOfLightIsABigSlashWithItsGear(PerkType type, bool gear, int[] ordinary, int[] sixth)
    {
        Gear.m_SuperSlash = gear;
        // One projectile per fan makes each angle stand for a fan. The seventh attack shows that
        // the cycle falls back to the ordinary one after the sixth.
        var attacks = Attacks<SwordBlast>(GiveTuned(type, perk => perk.m_ActivePerkStats[0].projectileCount = 1), 7);
        for (int index = 0; index < attacks.Count; index++)
            Assert.Equal(index == 5 ? sixth : ordinary, attacks[index].Select(shot => shot.Angle).Order());
    }

    [Fact]
    public void TheBlessedBladesSecondFanFollowsTheHerosWay()
    {
        Give(PerkType.BlessedBlade);
        PlayUntil(() => InFlight<SwordBlast>().Count > 0);
        Controls.Stick = Vector2.UnitY;
        PlayUntil(() => InFlight<SwordBlast>().Any(wave => wave.m_MoveDirection.Y > 0.9f), 0.6f);
        // The filter leaves out the first fan, which left before the stick was moved. The second
        // has three waves, 10 degrees apart around straight up.
        Assert.Equal([80, 90, 100], InFlight<SwordBlast>().Select(wave => AngleOf(wave)).Where(angle => angle is > 45 and < 135).Order());
    }

    /// <summary>
    /// Rounds before wrapping, so that 359.7 becomes 0 and not 360; -90 becomes 270.
    /// </summary>
    static int AngleOf(Component shot) => (int)Maths.Repeat(MathF.Round(shot.Object.Rotation), 360);

    /// <summary>What each of the next attacks lets go, up to the start of the one after it.</summary>
    List<List<Shot>> Attacks<T>(HeroActiveSkill skill, int count) where T : SkillProjectile
    {
        var weapon = Assert.IsAssignableFrom<WeaponSkill>(skill);
        // Pooled projectiles come back as the same object, so Life is part of the key to tell one
        // flight from the next.
        HashSet<(T, int)> known = [];
        List<List<Shot>> attacks = [];
        while (attacks.Count < count)
        {
            attacks.Add([]);
            PlayUntil(() => Note() && !weapon.m_IsUsingSkill);
            // The order of the test matters: once a new attack has begun, Note is not called, and
            // its first shots are left for the next list. Note returns true, so it can never end
            // this wait itself.
            PlayUntil(() => weapon.m_IsUsingSkill || !Note());
        }
        return attacks;

        bool Note()
        {
            foreach (var shot in InFlight<T>().Where(shot => known.Add((shot, shot.Object.Life))))
                attacks[^1].Add(new Shot(AngleOf(shot), shot.m_DmgRatio, shot is PumpkinBomb { m_IsEvo: true }));
            return true;
        }
    }

    /// <summary>
    /// Values copied at the moment a shot is first seen, because the projectile may change or be
    /// reused later.
    /// </summary>
    sealed record Shot(int Angle, float DmgRatio, bool IsBig);
}
