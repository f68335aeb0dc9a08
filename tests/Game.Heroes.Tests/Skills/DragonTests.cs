/*
 * Checks the dragon weapons, whose waves and flames go the way the hero last walked. Turn sets
 * that direction first, and only then is the weapon given, because it starts attacking by itself.
 * Launches is called before Give so that it also records the first attack. Waves, flames and cones
 * are then read while in flight and compared with the skill's level row.
 */
using System.Numerics;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The dragon blades and the dragon buster, which point where the hero walks.</summary>
public sealed class DragonTests : SkillTest
{
    [Theory]
    [InlineData(PerkType.BlazingDragonBlade, 5, 3)]
    [InlineData(PerkType.FrostDragonBlade, 1, 3)]
    [InlineData(PerkType.InfernoDragonBlade, 1, 2)]
    [InlineData(PerkType.DragonFrostbiteBlade, 1, 2)]
    public void EveryFewSlashesSendAFanWhereHeLastWalked(PerkType type, int level, int slashesPerFan)
    {
        Turn(Vector2.UnitY);
        var slashes = Launches(type);
        var row = Give(type, level).m_CurrentSkillStat;
        PlayUntil(() => InFlight<SwordBlast>().Count > 0);

        var waves = InFlight<SwordBlast>();
        Assert.Equal((slashesPerFan, row.projectileCount), (slashes.Count, waves.Count));
        // Straight up is 90 degrees. The average is used because the waves spread evenly to both
        // sides of that line.
        Assert.Equal(90, waves.Average(wave => wave.m_MoveDirection.Angle()), tolerance: 0.1);
        Assert.All(waves, wave => Assert.Equal((row.dmgRatio, row.range / row.speed), (wave.m_DmgRatio, wave.m_LifeTime)));
    }

    [Theory]
    [InlineData(PerkType.BlazingDragonBlade, 0.3f, 3)]
    [InlineData(PerkType.BlazingDragonBlade, 0, 1)]
    [InlineData(PerkType.BreathOfDragon, 0.3f, 3)]
    [InlineData(PerkType.BreathOfDragon, 0, 1)]
    public void SmallFlamesFallAtTheirIntervalWhichIsNeverZero(PerkType type, float interval, int flames)
    {
        Gear.m_DragonSwordFlame = true;
        var perk = Perk(type).Clone();
        // The data is copied into a new dictionary, so the changed interval stays out of the
        // shared perk.
        perk.m_Data = new(perk.m_Data) { ["small_flame_cd"] = interval };
        Hero.m_SkillsController.GetSkill(type)!.SetSkill(perk);
        PlayUntil(() => InFlight<RadiationRing>().Count > 0);
        // Counted from the first flame, an interval of 0.3 adds two more at 0.3 and 0.6 seconds.
        // Zero falls back to an interval longer than 0.75, which leaves one flame.
        Seconds(0.75f);
        Assert.Equal(Enumerable.Repeat((type, perk.m_Data["small_flame_dmg"]), flames),
            InFlight<RadiationRing>().Select(flame => (flame.m_PerkType, flame.m_DmgRatio)));
    }

    [Theory]
    [InlineData(PerkType.DragonBuster)]
    [InlineData(PerkType.BreathOfDragon)]
    public void ABreathBurnsFourTimesASecondBeforeHimAndThenCoolsDown(PerkType type)
    {
        Turn(-Vector2.UnitX);
        var before = Dummy(-2.8f);
        var behind = Dummy(2);
        var breaths = Launches(type);
        var row = Give(type).m_CurrentSkillStat;
        // Stops 0.1 seconds before the second breath is due; the 0.2 seconds at the end carry the
        // clock past that point.
        Seconds(row.duration + row.cooldown - 0.1f);

        float lick = Hero.m_DmgWithBuff * row.dmgRatio;
        // Four licks a second for the whole duration, with one fewer allowed for where the first
        // and last beat fall.
        Assert.InRange(Hits.Count(hit => hit == (before, lick)), row.duration * 4 - 1, row.duration * 4);
        Assert.Contains((before, Hero.m_ATKCache * Perk(type).m_Data["burn_dmg"]), Hits);
        Assert.Equal((0, 1), (HitsOn(behind), breaths.Count));
        Seconds(0.2f);
        Assert.Equal(2, breaths.Count);
    }

    [Fact]
    public void BurningConesTakeANewLevelAtOnceAndGoOutWithALockedWeapon()
    {
        Gear.m_DragonBusterSide = true;
        var skill = Give(PerkType.DragonBuster);
        skill.LevelUp();
        var row = skill.m_CurrentSkillStat;
        // No frame passes after the level-up, so the burning cones themselves must have taken the
        // new ratio. The side cones at 35 degrees carry half of it.
        Assert.Equal([(-35, row.dmgRatio / 2), (0, row.dmgRatio), (35, row.dmgRatio / 2)],
            InFlight<DragonBusterFlame>().Select(cone => (MathF.Round(cone.Object.LocalRotation), cone.m_DmgRatio)).Order());

        skill.StopSkillEffect();
        Assert.DoesNotContain(InFlight<DragonBusterFlame>(), cone => cone.IS_ACTIVE);
    }

    void Turn(Vector2 way)
    {
        Controls.Stick = way;
        PlayUntil(() => Hero.m_MoveDirection == way);
        Controls.Stick = Vector2.Zero;
        Seconds(0.2f);
        // The walk has moved him, and the dummies' distances are meant from the origin. His
        // direction outlasts the released stick.
        Hero.Position = Vector2.Zero;
    }
}
