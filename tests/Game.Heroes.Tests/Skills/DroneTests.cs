/*
 * Checks the companions that hover beside the hero: that there is one for each skill, that it
 * follows him, and that its shots have the right number, aim and damage. Giving the skill brings
 * the drone, and from then on it acts by itself as the clock runs. The tests watch it through its
 * position, its bullets in flight, the Hits list and the cooldown that the skill reports to its
 * button.
 */
using System.Numerics;
using Gildrun.Battle.Skills;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Those who float beside the hero: the drakes and the witch's eye.</summary>
public sealed class DroneTests : SkillTest
{
    [Theory]
    [InlineData(PerkType.FireDrake)]
    [InlineData(PerkType.Vaporizer)]
    [InlineData(PerkType.WitchcraftLaser)]
    public void ThereIsOneDroneThatKeepsUpWithTheHeroAndGoesWithItsSkill(PerkType type)
    {
        var skill = Give(type);
        // Neither a second activation nor a level-up may add another drone.
        skill.ActivateSkill();
        skill.LevelUp();
        var drone = Assert.Single(OnField<PerkDroneController>());
        var offset = drone.Position - Hero.Position;
        // The hero jumps by 4. After 0.1 seconds the drone still has 1.5 to 3.5 to go, so it
        // glides and does not jump; after 0.7 it is in place.
        Hero.Position += new Vector2(0, 4);
        Seconds(0.1f);
        Assert.InRange(Vector2.Distance(drone.Position, Hero.Position + offset), 1.5f, 3.5f);
        Seconds(0.6f);
        Assert.InRange(Vector2.Distance(drone.Position, Hero.Position + offset), 0, 0.01f);

        skill.DeactiveSkill();
        Assert.Empty(OnField<PerkDroneController>());
        skill.ActivateSkill();
        Frames(2);
        Assert.Single(OnField<PerkDroneController>());
    }

    [Theory]
    [InlineData(PerkType.FireDrake, 0)]
    [InlineData(PerkType.FireDrake, 0.6f)]
    [InlineData(PerkType.Vaporizer, 0)]
    public void SpitArrivesAtItsPointAndOnlyTheVaporizerNeverRests(PerkType type, float speedBonus)
    {
        Stats.m_Stat_BonusBulletSpeed = speedBonus;
        var row = Give(type).m_CurrentSkillStat;
        List<float> misses = [];
        var bin = Some(TrashMan.recycleBinFor("FireDrakeBullet"));
        // Spit is measured at the moment it goes back to its pool, when its position is still the
        // place where it ended.
        bin.onDespawnedEvent += spit => misses.Add(Vector2.Distance(spit.Position, Some(spit.Get<DrakeBullet>()).m_TargetPos));
        // The extra 1.5 seconds let the last spit of a resting drake land, so any still in flight
        // shows one that goes on spitting.
        Seconds(row.duration + 1.5f);
        Assert.InRange(misses.Count, 8, 100);
        Assert.All(misses, miss => Assert.InRange(miss, 0, 0.3f));

        Assert.Equal(type == PerkType.Vaporizer, InFlight<DrakeBullet>().Count > 0);
        PlayUntil(() => InFlight<DrakeBullet>().Count > 0, row.cooldown + 0.1f);
    }

    /// <summary>
    /// The vaporizer takes both damage bonuses, 1 + 0.2 + 0.3 = 1.5, but one extra spit of the
    /// three. The frost drake's bonus is added as a share of the hero's skill damage.
    /// </summary>
    [Theory]
    [InlineData(PerkType.FireDrake, 1.2f, 0, 3)]
    [InlineData(PerkType.FrostDrake, 1, 0.3f, 0)]
    [InlineData(PerkType.Vaporizer, 1.5f, 0, 1)]
    public void StonesRaiseADrakesDamageAndSpit(PerkType type, float times, float plus, int moreSpit)
    {
        Gear.m_Stat_FireDrake_DMG = 0.2f;
        Gear.m_IceDmgIncrease = 0.3f;
        Gear.m_Stat_FireDrake_Bullet = 3;
        var row = Perk(type).m_ActivePerkStats[0];
        Surround(2, 12);
        Give(type);
        PlayUntil(() => InFlight<DrakeBullet>().Count > 0);
        // The vaporizer has twice the number of spit in flight, its extra one included.
        Assert.Equal((row.projectileCount + moreSpit) * (type == PerkType.Vaporizer ? 2 : 1), InFlight<DrakeBullet>().Count);
        PlayUntil(() => Hits.Count > 0);
        Assert.Equal(SkillDamage(type, level: 1) * times + Hero.m_DmgSkillWithBuff * plus, Hits[0].Damage, 0.01);
    }

    /// <summary>
    /// Twelve dummies ring the eye. The numbers are those burnt besides the first: none at level 1,
    /// three or four at level 2, all eleven at level 3.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(2, 3, 4)]
    [InlineData(3, 11, 11)]
    public void TheEyeBurnsStraightThenInAFanThenAllRound(int level, int leastOthers, int mostOthers)
    {
        var skill = (WitchcraftLaserSkill)Give(PerkType.WitchcraftLaser, level);
        var eye = Assert.Single(OnField<WitchEyelaser>());
        float shown = 0;
        skill.m_OnUpdateCooldownForSkillBtn = (_, whole) => shown = whole;
        // Set after the skill was given, so it shows in the cooldown that follows the next use.
        Stats.m_Stat_CooldownReductionPerk = 0.5f;
        Seconds(2.5f);
        Assert.False(skill.IsUsing);

        foreach (var way in Enumerable.Range(0, 12).Select(index => Maths.Direction(30 * index) * 4))
        {
            var dummy = Dummy(0);
            // Moves each dummy so that its middle, not its feet, is 4 away from the eye, at steps
            // of 30 degrees.
            dummy.Position += eye.Position + way - dummy.Middle;
        }
        PlayUntil(() => skill.IsUsing, 1);
        PlayUntil(() => shown > 0);
        Assert.InRange(Hits.DistinctBy(hit => hit.Victim).Count() - 1, leastOthers, mostOthers);
        Assert.Equal(SkillDamage(PerkType.WitchcraftLaser, level), Hits[0].Damage, 0.01);
        if (level == 1) Assert.Equal(4 * skill.m_CurrentSkillStat.duration, Hits.Count, 1.0);

        Assert.Equal(skill.m_CurrentSkillStat.cooldown / 2, shown);
        Hits.Clear();
        // With enemies all around, the eye must keep still until the halved cooldown is nearly
        // over, and then start again within 0.3 seconds.
        Seconds(shown - 0.1f);
        Assert.Empty(Hits);
        PlayUntil(() => skill.IsUsing, 0.3f);
    }
}
