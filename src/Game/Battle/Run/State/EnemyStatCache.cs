using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>The numbers with which an enemy enters the field.</summary>
public readonly record struct EnemyStatCache(float cache_hp, float cache_dmg_melee, float cache_dmg_ranged, float cache_speed)
{
    public static EnemyStatCache Of(ZombieModel kind) => new(kind.m_HP, kind.m_DamMelee, kind.m_DamShot, kind.m_MoveSpeed);

    /// <summary>These numbers with health and both kinds of damage put through a formula.</summary>
    public EnemyStatCache WithStrength(Func<float, float> formula) =>
        new(formula(cache_hp), formula(cache_dmg_melee), formula(cache_dmg_ranged), cache_speed);

    public EnemyStatCache WithSpeed(Func<float, float> formula) => this with { cache_speed = formula(cache_speed) };

    public static EnemyStatCache operator *(EnemyStatCache stats, RoundScale scale) => new(
        stats.cache_hp * scale.Hp, stats.cache_dmg_melee * scale.Damage, stats.cache_dmg_ranged * scale.Damage,
        stats.cache_speed * scale.MoveSpeed);
}

/// <summary>How much stronger than usual the enemies of one rank are in a round.</summary>
public readonly record struct RoundScale(float Hp, float Damage, float MoveSpeed, float BulletSpeed)
{
    public static readonly RoundScale None = new(1, 1, 1, 1);

    /// <summary>A boss who lasts so many times longer, to show what he has, and hits as much less hard.</summary>
    public static RoundScale Enduring(float longer) => None with { Hp = longer, Damage = 1 / longer };
}
