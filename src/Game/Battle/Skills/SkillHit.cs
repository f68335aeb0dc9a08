using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>The one way in which a hero's hit reaches a foe.</summary>
public static class SkillHit
{
    /// <summary>Rolls for a critical hit, adds the attacker's bonuses, and answers whether the foe took it.</summary>
    public static bool Deal(HeroController attacker, CharacterBase foe, DamModel hit)
    {
        var stats = attacker.m_HeroDataCurrent;
        hit.m_IsCrit = stats.m_CritChance * 100 > Dice.Range(0, 100);
        if (hit.m_IsCrit) hit.m_Dam *= 1 + stats.m_Crit;
        if (hit.m_DamEffect.m_Type != DamEffect.None) hit.m_DamEffect.m_Value = attacker.m_ATKCache;
        hit.m_DmgOnHP = stats.m_DmgOnHP;
        if (foe is HeroController opponent) return opponent.DoHittedByHero(ref hit, attacker);

        hit.m_InstaKill = attacker.m_HeroData.m_InstaKillMob;
        hit.m_BonusDmgMob = attacker.m_MobDmgRatio;
        hit.m_BonusDmgElite = attacker.m_EliteDmgRatio;
        hit.m_BonusDmgBoss = attacker.m_BossDmgRatio;
        return foe is EnemyController enemy && enemy.DoHitted(hit);
    }
}
