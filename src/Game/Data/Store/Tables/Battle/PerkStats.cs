namespace Gildrun.Data;

/// <summary>The sorts of perk.</summary>
public enum PerkCategory { none = -1, Weapon, ActiveSkill, PassiveSkill, Supply }

/// <summary>What a passive perk can raise.</summary>
public enum PerkStatSupport
{
    none = -1, bonus_exp, bonus_atk, bonus_range, bonus_duration, hp_max, bonus_regen, bonus_speed, cooldown_reduction,
    bonus_gold, damage_reduction, bullet_speed, magnet_range, add_gold, regenerate, bonus_dmg, atk_speed, ice_bonus_dmg,
}

/// <summary>Where a skill is offered, and further numbers of its own.</summary>
public sealed class PerkData
{
    public int equipment;
    public int hero;
    public int arena_ban;
    public float detect_range;
    public int priority;
    public Dictionary<string, float> additionalData = [];
}

/// <summary>The numbers of one level of an active skill.</summary>
public sealed class ActivePerkStat
{
    public float dmgRatio;
    public float knockback;
    public float duration;
    public float size;
    public float speed;
    public float cooldown;
    public int projectileCount;
    public int pierceCount;
    public float hpRatio;
    public float range;

    public ActivePerkStat Clone() => (ActivePerkStat)MemberwiseClone();
}

/// <summary>The stats that a passive skill raises.</summary>
public sealed class PassiveStatData
{
    public List<PassiveStatDetail> stats = [];
}

/// <summary>One stat of a passive skill, with its value at each level.</summary>
public sealed class PassiveStatDetail
{
    public string passive_stat = "";
    public float[] passive_values = [];
}
