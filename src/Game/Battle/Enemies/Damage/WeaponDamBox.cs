using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>An area of a hero's skill: it hits each foe once from one use of the skill to the next, and draws them in.</summary>
public class WeaponDamBox : HeroDamBox
{
    public HeroActiveSkill? m_OwnerSkill;
    public DamEffectModel m_DmgEffect;

    /// <summary>Below 1 it counts as 1.</summary>
    public float m_MeleeDmgMultiplier = 1;

    public Action? m_OnHit;
    public KillListeners m_OnKill;

    int m_InstanceID;

    /// <summary>A new use of the skill: everyone can be hit again.</summary>
    public void Refresh() => m_InstanceID = InGameManager.getInstance().GenDamInstanceID();

    protected override void Strike(HeroController hero, CharacterBase foe, float baseDamage)
    {
        if (m_OwnerSkill?.m_CurrentSkillStat is not { } stat) return;
        var hit = new DamModel
        {
            m_Dam = baseDamage * stat.dmgRatio * MathF.Max(m_MeleeDmgMultiplier, 1),
            m_DamEffect = m_DmgEffect,
            m_DamType = DamType.Melee,
            m_InstanceID = m_InstanceID,
            m_ImpactDirect = (Position - foe.Position).Normalized(),
            m_Knockback = stat.knockback,
            m_DamBySkill = m_IsSkill,
        };
        if (SkillHit.Deal(hero, foe, ref hit, m_OnKill)) OnLanded(hero, hit.m_Dam);
    }

    protected virtual void OnLanded(HeroController hero, float damage) => m_OnHit?.Invoke();
}
