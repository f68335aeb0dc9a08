/*
 * Prepares an empty, predictable battle for tests of single skills. The constructor clears the
 * field and fixes the hero's stats; a test then places dummies, gives a skill through Give or
 * GiveTuned, and lets the battle play on. Dummy hangs a handler on each enemy's health event, so
 * Hits lists the blows in the order they land, and an enemy placed by other means is not in it.
 * SkillDamage works out what one such blow should cost.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>An unarmed hero who cannot die and never hits critically, and dummies that stand still and note every hit.</summary>
public abstract class SkillTest : BattleTest
{
    protected SkillTest()
    {
        Disarm();
        foreach (var projectile in InFlight<ActiveProjectile>()) projectile.End();
        Hero.CAN_NOT_DIE = true;
        Hero.Position = Vector2.Zero;
        Stats.m_CritChance = 0;
        Stats.m_SkillDmg = 0.5f;
        // Comes after the changes to the stats, so that whatever is derived from them follows.
        Hero.ReCalcStat();
    }

    protected static HeroModel Gear => Hero.m_HeroData;
    protected static HeroModel Stats => Hero.m_HeroDataCurrent;

    protected List<(EnemyController Victim, float Damage)> Hits { get; } = [];

    protected static PerkModel Perk(PerkType type) =>
        GameDataManager.GetPerkData(type.ToString()) ?? throw new ArgumentException($"No {type}");

    protected static HeroActiveSkill Give(PerkType type, int level = 1)
    {
        var skill = Hero.m_SkillsController.GetSkill(type);
        Assert.NotNull(skill);
        skill.SetSkill(Perk(type), level);
        return skill;
    }

    /// <summary>At its first level, with numbers of the test's own.</summary>
    protected static HeroActiveSkill GiveTuned(PerkType type, Action<PerkModel> tune)
    {
        var perk = Perk(type);
        tune(perk);
        var skill = Some(Hero.m_SkillsController.GetSkill(type));
        skill.SetSkill(perk);
        return skill;
    }

    protected static List<T> OnField<T>() where T : Component => SceneObject.FindAll<T>();

    protected static float SkillDamage(PerkType type, int level) =>
        Hero.m_DmgSkillWithBuff * Perk(type).m_ActivePerkStats[level - 1].dmgRatio * RunData.m_PerkScale;

    protected static List<T> InFlight<T>() where T : ActiveProjectile => SceneObject.FindAll<T>();

    /// <summary>The times at which a perk's projectiles leave their pool from now on.</summary>
    protected static List<float> Launches(PerkType type, params string[] variants)
    {
        var skill = Assert.IsAssignableFrom<PerkSkill>(Hero.m_SkillsController.GetSkill(type));
        // Loading comes first because the name of m_Projectile is needed below. A name without a
        // recycle bin is passed over silently.
        skill.LoadPrefabs();
        List<float> times = [];
        foreach (string name in variants.Append(Some(skill.m_Projectile).Name))
            TrashMan.recycleBinFor(name)?.onSpawnedEvent += _ => times.Add(Clock.Time);
        return times;
    }

    /// <summary>An enemy whose middle is level with the hero's chest when <paramref name="y"/> is 0.</summary>
    protected EnemyController Dummy(float x, float y = 0)
    {
        var dummy = Place(EnemyNameCode.act1_orc1, new Vector2(x, y), health: 100_000);
        dummy.ForceAppearFinish();
        // Middle.Y - y is the height of the middle above the spot asked for. If that is 0.7 and
        // the chest is at 0.5, the dummy moves by -0.2, and with y = 1 its middle ends at 1.5.
        dummy.Position += new Vector2(0, Hero.m_HitBox.Position.Y - (dummy.Middle.Y - y));
        dummy.StartFreezing(1000);
        dummy.m_OnHPUpdated += damage => Hits.Add((dummy, damage));
        return dummy;
    }

    protected void Surround(float distance, int count)
    {
        for (int index = 0; index < count; index++)
        {
            // The float 360f keeps fractions of a degree; a count of 4 gives 0, 90, 180 and 270.
            var at = Maths.Direction(360f / count * index) * distance;
            Dummy(at.X, at.Y);
        }
    }

    protected static bool IsSlowed(EnemyController enemy) => enemy.m_MoveSpeed < enemy.m_ZombieData.m_MoveSpeed;

    protected int HitsOn(EnemyController dummy) => Hits.Count(hit => ReferenceEquals(hit.Victim, dummy));
}
