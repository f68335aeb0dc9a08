using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>A blade's wave: it goes through all in its way and pushes them ahead. A hero takes it like a bolt, and is not pushed.</summary>
public class SwordBlast : SkillProjectile
{
    protected override DamModel HitOn(CharacterBase foe) => foe is HeroController
        ? base.HitOn(foe) with
        {
            m_Dam = HeroActiveSkill.Grown(Damage, Gear.m_CrossbowDmgBonus),
            m_ImpactDirect = Vector2.Zero,
            m_Knockback = 0,
        }
        : base.HitOn(foe);
}
