using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>The crackling ground after a strike: it hurts whoever steps in, as hard as was settled when it began.</summary>
public sealed class StormbreakerSub : SkillProjectile
{
    const int MostVictims = 50;

    public float m_TimeDisappear = 0.75f;

    /// <summary>When it flares up once and hurts all enemies on it, without the bonuses against their ranks; below 0, never.</summary>
    public float m_CustomAttackTimeValue = -1;

    float m_Dmg;

    protected override float Damage => m_Dmg;

    public void StartEffect()
    {
        m_Dmg = base.Damage;
        Begin(m_TimeDisappear);
        if (m_CustomAttackTimeValue >= 0 && m_CustomAttackTimeValue < m_TimeDisappear) After(nameof(Flare), m_CustomAttackTimeValue, Flare);
    }

    void Flare()
    {
        RenewId();
        foreach (var collider in Physics.Overlap(Object.GetOrAdd<CircleCollider>(), EnemyController.Layers, MostVictims))
        {
            if (Foes.At(collider, m_Hero) is not { } foe) continue;

            var hit = HitOn(foe) with { m_InstaKill = Gear.m_InstaKillMob };
            SkillHit.RollCrit(m_Hero, ref hit);
            SkillHit.Deliver(m_Hero, foe, hit);
        }
    }
}
