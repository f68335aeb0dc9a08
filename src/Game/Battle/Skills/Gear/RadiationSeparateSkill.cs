using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Leaves a ring where a kill or a step has happened. What happens during its cooldown is not remembered.</summary>
public sealed class RadiationSeparateSkill : RadiationSkill
{
    public Template? m_Ring;

    /// <summary>Whether its cooldown counts only while the hero runs.</summary>
    public bool m_NeedMoving;

    Template? m_RadiationRingPrefab;
    bool m_CanUseSkill;

    public override void LoadPrefabs() => m_RadiationRingPrefab = Pooled(m_Ring);

    /// <summary>The end of the cooldown only makes it ready.</summary>
    public override void UseSkill() => m_CanUseSkill = true;

    public override void UseSkillAt(Vector2 position)
    {
        if (m_CanUseSkill) base.UseSkillAt(position);
    }

    public override void EnterCooldown()
    {
        m_CanUseSkill = false;
        base.EnterCooldown();
    }

    protected override void Fire(Vector2 position)
    {
        if (TrashMan.spawn<RadiationRing>(m_RadiationRingPrefab, position) is { } ring) ActivateRadiationRing(ring);
    }

    protected override void Tick()
    {
        if (!m_CanUseSkill && (m_Hero.m_IsRunning || !m_NeedMoving)) base.Tick();
    }
}
