namespace Gildrun.Battle.Skills;

/// <summary>Flies like a bolt, but hurts by the hero's skill damage and gains nothing from a crossbow's perks.</summary>
public sealed class Shuriken : CrossbowProjectile
{
    protected override float Damage => m_Hero.m_DmgSkillWithBuff * m_DmgRatio;
}
