using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>A bolt: it ends in the first foe that takes its hit, unless it pierces.</summary>
public class CrossbowProjectile : SkillProjectile
{
    public bool m_IsPiercing;

    protected override float Damage => HeroActiveSkill.Grown(m_Hero.m_DmgWithBuff * m_DmgRatio, Gear.m_CrossbowDmgBonus);

    protected override void OnTouch(CharacterBase foe)
    {
        if (Hit(foe) && !m_IsPiercing) End();
    }
}
