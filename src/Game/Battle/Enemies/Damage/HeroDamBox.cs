using Gildrun.Battle.Characters;
using Gildrun.Battle.Skills;

namespace Gildrun.Battle.Enemies;

/// <summary>A trigger on the hero's side that strikes each foe who enters it.</summary>
public abstract class HeroDamBox : Component
{
    public HeroController? m_Hero;

    /// <summary>Whether it deals the hero's skill damage in place of his attack damage.</summary>
    public bool m_IsSkill;

    protected sealed override void OnTriggerEnter(Collider other)
    {
        if (m_Hero != null && Foes.At(other, m_Hero) is { } foe)
            Strike(m_Hero, foe, m_IsSkill ? m_Hero.m_DmgSkillWithBuff : m_Hero.m_DmgWithBuff);
    }

    protected abstract void Strike(HeroController hero, CharacterBase foe, float baseDamage);
}
