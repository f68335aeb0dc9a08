namespace Gildrun.Battle.Skills.Mjolnirs;

/// <summary>The crackling ground after a strike: it hurts whoever steps in, as hard as was settled when it began.</summary>
public sealed class StormbreakerSub : SkillProjectile
{
    public float m_TimeDisappear = 0.75f;

    float m_Dmg;

    protected override float Damage => m_Dmg;

    public void StartEffect()
    {
        m_Dmg = base.Damage;
        Begin(m_TimeDisappear);
    }
}
