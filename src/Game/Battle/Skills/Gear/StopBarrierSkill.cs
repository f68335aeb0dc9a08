using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Raises a barrier of frost around the hero for a while.</summary>
public sealed class StopBarrierSkill : HeroEquipmentPerkSkill
{
    [Child] StopBarrier m_StopBarrier = null!;

    public override void StopSkill() => m_StopBarrier.End();

    // A barrier that is up keeps the end that it has.
    protected override void Fire(Vector2 position)
    {
        if (m_StopBarrier.IS_ACTIVE) return;
        m_StopBarrier.m_Hero = m_Hero;
        m_StopBarrier.StartRadiating(Stat.duration);
    }
}
