namespace Gildrun.Battle.Skills;

/// <summary>Drops small flames under the projectile on its object: one at once, and more for as long as that one hurts.</summary>
public sealed class FlameTrail : Component
{
    SkillProjectile? m_Source;
    SmallFlames m_Flames;
    float m_Scale;
    float m_NextDrop;

    public void Kindle(SmallFlames flames, float scale)
    {
        m_Source = Get<SkillProjectile>();
        m_Flames = flames;
        m_Scale = scale;
        m_NextDrop = Clock.Time;
    }

    protected override void OnDisable() => m_Source = null;

    protected override void OnLateFrame()
    {
        if (m_Source is not { IS_ACTIVE: true, m_Hero: { IS_ALIVE: true } hero } || Clock.Time < m_NextDrop) return;
        m_NextDrop = Clock.Time + m_Flames.Interval;
        SkillProjectile.Spawn<RadiationRing>(m_Flames.Prefab, hero, m_Source.m_PerkType, m_Flames.DmgRatio, Position, m_Scale)
            ?.StartRadiating(m_Flames.Duration);
    }
}
