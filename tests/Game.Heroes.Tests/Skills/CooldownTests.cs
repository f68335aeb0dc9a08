/*
 * Checks how cooldowns are shortened, held and resumed, and what damage, levels and interruptions
 * do to weapons in general. Bonuses are written into Stats, Gear or RunData before the skill is
 * given, since the first cooldown and the level row are read right after. The later tests break
 * off an attack by freezing, pause, death or a cut animation, then let time run on to see that the
 * weapon recovers.
 */
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>What shortens, holds and restarts a skill, and what every hit has in common.</summary>
public sealed class CooldownTests : SkillTest
{
    /// <summary>
    /// Each sum of reductions is held between 0 and 0.75, and the two are multiplied. The crossbow
    /// keeps 0.8 * 0.5 = 0.4, or 0.25 * 0.25 = 0.0625 at both caps; the magic ball ignores the
    /// weapon's share.
    /// </summary>
    [Theory]
    [InlineData(PerkType.MagicBall, 0.2f, 0.5f, 0.8f)]
    [InlineData(PerkType.MagicBall, 0.9f, 0, 0.25f)]
    [InlineData(PerkType.MagicBall, -0.5f, 0, 1)]
    [InlineData(PerkType.Crossbow, 0.2f, 0.5f, 0.4f)]
    [InlineData(PerkType.Crossbow, 0.9f, 0.9f, 0.0625f)]
    public void ReductionsAreCappedAndThoseOfWeaponsCountOnlyForWeapons(PerkType type, float ofPerks, float ofWeapon, float left)
    {
        Stats.m_Stat_CooldownReductionPerk = ofPerks;
        // The weapon's reduction comes from two sources that are added: 0.25 and 0.25 make 0.5.
        Stats.m_Stat_CooldownReduction = Gear.m_WeaponCDReduction = ofWeapon / 2;
        var skill = Give(type);
        Assert.Equal(skill.m_CurrentSkillStat.cooldown * left, skill.CurrentCooldown, tolerance: 0.0001);
    }

    [Fact]
    public void LevelsEndAtTheLastRowAndNeverChangeTheTable()
    {
        RunData.m_PerkScale = 3;
        Gear.m_WeaponDmgX2 = true;
        float last = Perk(PerkType.Crossbow).m_ActivePerkStats[^1].dmgRatio;
        var skill = Give(PerkType.Crossbow);
        for (int pick = 0; pick < 7; pick++) skill.LevelUp();

        // Seven picks from level 1 stop at level 5. The perk scale of 3 and the doubled weapon
        // damage multiply the last row's ratio by 6.
        Assert.Equal((5, last * 3 * 2), (skill.m_Level, skill.m_CurrentSkillStat.dmgRatio));
        Assert.Equal(last, Perk(PerkType.Crossbow).m_ActivePerkStats[^1].dmgRatio);
    }

    [Theory]
    [InlineData(EnemyRank.Boss, 12, true)]
    [InlineData(EnemyRank.Boss, 3, false)]
    [InlineData(EnemyRank.Mob, 12, false)]
    public void ABossBeyondTheWeaponsReachIsExplained(EnemyRank rank, float distance, bool isExplained)
    {
        Dummy(distance).m_ZombieData.m_EnemyRank = rank;
        Give(PerkType.Crossbow);
        Seconds(5);
        // The boss at 12 is explained and not hit, the one at 3 is hit and not explained, and the
        // mob at 12 is neither.
        Assert.Equal((!isExplained && distance < 12, isExplained), (Hits.Count > 0, UserData.GetIsFinishTutItem(TutorialItem.Reach)));
    }

    [Fact]
    public void AFrozenHeroHoldsAllCooldownsAndALockedWeaponOnlyItsOwn()
    {
        var (weapon, ball) = (Give(PerkType.Crossbow), Give(PerkType.MagicBall));
        var before = (weapon.CurrentCooldown, ball.CurrentCooldown);
        Hero.StartFreezing(5);
        Seconds(0.5f);
        Assert.Equal(before, (weapon.CurrentCooldown, ball.CurrentCooldown));

        Hero.EndFreezing();
        Hero.LOCK_WEAPON = true;
        Seconds(0.5f);
        Assert.Equal(before.Item1, weapon.CurrentCooldown);
        Assert.Equal(before.Item2 - 0.5f, ball.CurrentCooldown, tolerance: 0.02);
    }

    [Fact]
    public void APauseStopsVolleysAndFlights()
    {
        var dummy = Dummy(4);
        Give(PerkType.Crossbow, 5);
        Seconds(0.1f);
        InGameManager.PauseGame();
        Seconds(5);
        // The first bolt still hangs in the air after five paused seconds, and the other two of
        // the volley have not left.
        Assert.Single(InFlight<CrossbowProjectile>());

        InGameManager.ResumeGame();
        // The pause may outlast the call to resume, so time is counted only from its real end.
        PlayUntil(() => !InGameManager.IS_PAUSE);
        Seconds(1.1f);
        Assert.Equal(3, HitsOn(dummy));
    }

    [Theory]
    [InlineData(PerkType.Crossbow)]
    [InlineData(PerkType.MagicStaff)]
    [InlineData(PerkType.OldSword)]
    [InlineData(PerkType.BlazingDragonBlade)]
    [InlineData(PerkType.DragonBuster)]
    public void AWeaponGoesOnAfterADeathInTheMiddleOfItsAttack(PerkType type)
    {
        Dummy(1.5f);
        Give(type, 5);
        Frames(2);
        Hero.IS_ALIVE = false;
        Seconds(1);
        // Drops the hits made before or during the death, so that the last check sees only those
        // after the revival.
        Hits.Clear();
        Hero.IS_ALIVE = true;
        Seconds(2);
        Assert.NotEmpty(Hits);
    }

    [Fact]
    public void ASwingWhoseClipIsCutShortDoesNotHangTheWeapon()
    {
        Dummy(1.5f);
        Give(PerkType.IronMace);
        // Without its clip the swing cannot land. The weapon has to give it up by itself and
        // strike once with the next.
        Hero.m_SkeletonAnim.ClearTracks();
        Seconds(0.9f);
        Assert.Empty(Hits);
        Seconds(1);
        Assert.Single(Hits);
    }

    [Fact]
    public void ACriticalBoltHasAllItsBonuses()
    {
        Stats.m_CritChance = 1;
        Stats.m_Crit = 0.5f;
        Gear.m_CrossbowDmgBonus = 0.2f;
        Dummy(2);
        float ratio = Give(PerkType.Crossbow).m_CurrentSkillStat.dmgRatio;
        Seconds(0.5f);
        Assert.Equal(Hero.m_DmgWithBuff * ratio * 1.2f * 1.5f, Assert.Single(Hits).Damage, tolerance: 0.001);
    }

    [Fact]
    public void EveryWeaponFightsAsItself()
    {
        foreach (var weapon in DBHelper.GetListEquipment().Where(row => row.type == "weapon"))
        {
            // The last weapon and the perks of the run are cleared first, or the check could find
            // what an earlier round left.
            Disarm();
            RunData.m_ListPerks.Clear();
            RunData.InitWeaponPerk(weapon.name_code);
            Assert.Equal(Enum.Parse<PerkType>(weapon.name_code), Hero.m_SkillsController.m_WeaponSkill?.perkName);
        }
    }
}
