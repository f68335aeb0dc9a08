/*
 * Turns each contact into a hit scaled by the companion's own factors and pushed from this box
 * toward the foe. Contacts do nothing until m_Hero is set, which SetSkill does.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>The blow of a summoned companion: each contact is a hit of its own, without the hero's bonuses.</summary>
public sealed class PetDmgBox : HeroDamBox
{
    public PerkType m_PerkType;
    public float dmgRatio, knockback;
    public float m_DmgMultiplier = 1;

    public void SetSkill(HeroController owner, float dmgRatio, float knockback)
    {
        m_Hero = owner;
        this.dmgRatio = dmgRatio;
        this.knockback = knockback;
    }

    protected override void Strike(HeroController hero, CharacterBase foe, float baseDamage)
    {
        // A base of 50 with dmgRatio 0.4 and m_DmgMultiplier 1.5 gives 30; the crit roll works on
        // that hit by reference, so it must precede delivery.
        var hit = DamModel.Fresh(baseDamage * dmgRatio * m_DmgMultiplier) with
        {
            m_PerkUsed = m_PerkType,
            m_ImpactDirect = (foe.Position - Position).Normalized(),
            m_Knockback = knockback,
        };
        SkillHit.RollCrit(hero, ref hit);
        SkillHit.Deliver(hero, foe, hit);
    }
}
