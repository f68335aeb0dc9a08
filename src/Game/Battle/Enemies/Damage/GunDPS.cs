using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Enemies;

/// <summary>The stream of a hero's weapon: while its collider is on, it hurts every enemy inside at a steady pace.</summary>
public sealed class GunDPS : Component
{
    public HeroController? m_Hero;
    public float m_TimeStep = 0.5f;

    /// <summary>The share of the hero's attack that it deals in a second.</summary>
    public float m_DmgRatio = 1;

    [Child] Collider m_Collider = null!;
    [Child] Particles m_Stream = null!;
    float m_NextCheck;

    public void EnableDam()
    {
        m_Collider.Enabled = true;
        m_Stream.Play();
    }

    public void DisableDam()
    {
        m_Collider.Enabled = false;
        m_Stream.Stop();
    }

    public void CheckDam(bool forceCheck)
    {
        if (m_Hero == null || !m_Collider.Enabled || !forceCheck && Clock.Time < m_NextCheck) return;

        m_NextCheck = Clock.Time + m_TimeStep;
        var hit = DamModel.Fresh(m_Hero.m_HeroDataCurrent.m_Dmg * m_DmgRatio * m_TimeStep);
        foreach (var found in Physics.Overlap(m_Collider, EnemyController.Layers)) found.Get<EnemyController>()?.DoHitted(hit);
    }

    protected override void OnFrame() => CheckDam(false);
}
