/*
 * Tells a PassivePerkStat which stat its values raise; none is -1, so real stats count from 0.
 */
namespace Gildrun.Battle.Characters;

/// <summary>What a passive perk can raise.</summary>
public enum PerkStatSupport
{
    none = -1, bonus_exp, bonus_atk, bonus_range, bonus_duration, hp_max, bonus_regen, bonus_speed, cooldown_reduction,
    bonus_gold, damage_reduction, bullet_speed, magnet_range, add_gold, regenerate, bonus_dmg, atk_speed, ice_bonus_dmg,
}
