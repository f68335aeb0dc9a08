using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>The one way in which a hero's hit reaches a foe.</summary>
public static class SkillHit
{
    /// <summary>Rolls for a critical hit, adds the attacker's bonuses, and answers whether the foe took it.</summary>
    public static bool Deal(HeroController attacker, CharacterBase foe, DamModel hit, KillListeners listeners = default) =>
        Deal(attacker, foe, ref hit, listeners);

    /// <summary>The same, for a caller who needs to know what the hit became.</summary>
    public static bool Deal(HeroController attacker, CharacterBase foe, ref DamModel hit, KillListeners listeners = default)
    {
        RollCrit(attacker, ref hit);
        if (hit.m_DamEffect.m_Type != DamEffect.None) hit.m_DamEffect.m_Value = attacker.m_ATKCache;
        hit.m_DmgOnHP = attacker.m_HeroDataCurrent.m_DmgOnHP;
        if (foe is HeroController) return Deliver(attacker, foe, hit);

        hit.m_InstaKill = attacker.m_HeroData.m_InstaKillMob;
        AddRankBonuses(attacker, ref hit);
        return Deliver(attacker, foe, hit, listeners);
    }

    public static void AddRankBonuses(HeroController attacker, ref DamModel hit)
    {
        hit.m_BonusDmgMob = attacker.m_MobDmgRatio;
        hit.m_BonusDmgElite = attacker.m_EliteDmgRatio;
        hit.m_BonusDmgBoss = attacker.m_BossDmgRatio;
    }

    public static void RollCrit(HeroController attacker, ref DamModel hit) =>
        RollCrit(attacker.m_HeroDataCurrent.m_CritChance, attacker.m_HeroDataCurrent.m_Crit, ref hit);

    /// <param name="bonus">What a critical hit adds, as a share.</param>
    public static void RollCrit(float chance, float bonus, ref DamModel hit)
    {
        hit.m_IsCrit = chance * 100 > Dice.Range(0, 100);
        if (hit.m_IsCrit) hit.m_Dam *= 1 + bonus;
    }

    /// <summary>Hands a hit over as it is.</summary>
    public static bool Deliver(HeroController attacker, CharacterBase foe, DamModel hit, KillListeners listeners = default) => foe switch
    {
        HeroController opponent => opponent.DoHittedByHero(ref hit, attacker),
        EnemyController enemy => enemy.DoHitted(hit, listeners.OnDeath, listeners.OnDisappear),
        _ => false,
    };
}
