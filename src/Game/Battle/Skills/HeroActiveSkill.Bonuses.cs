using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

// What the hero's stats make of a level's numbers.
public abstract partial class HeroActiveSkill
{
    /// <summary>What the hero brought into the run: level, gear and talents.</summary>
    protected HeroModel Gear => m_Hero.m_HeroData;

    /// <summary>His stats with the perks of this run.</summary>
    protected HeroModel Current => m_Hero.m_HeroDataCurrent;

    /// <summary>The level's size with the hero's bonus, which never shrinks it.</summary>
    protected float Size => Grown(Stat.size, Current.m_Stat_BonusBulletRange);

    /// <summary>The level's speed with the hero's bonus, which may also slow it.</summary>
    protected float Speed => Stat.speed * (1 + Current.m_Stat_BonusBulletSpeed);

    protected float Duration => Extended(Stat.duration);

    protected float PerkCooldown => Reduced(Stat.cooldown, Current.m_Stat_CooldownReductionPerk);

    protected float WeaponCooldown => Reduced(PerkCooldown, Current.m_Stat_CooldownReduction + Gear.m_WeaponCDReduction);

    /// <summary>A value with a bonus share on top; a bonus below 0 counts as none.</summary>
    public static float Grown(float value, float bonus) => value * (1 + MathF.Max(0, bonus));

    protected float Extended(float seconds) => Grown(seconds, Current.m_Stat_ExtendedDuration);

    static float Reduced(float cooldown, float share) =>
        share < 0 ? cooldown : cooldown * (1 - MathF.Min(share, GameConfigManager.getInstance().CF_MAX_COOLDOWN_REDUCTION_RATE));
}
