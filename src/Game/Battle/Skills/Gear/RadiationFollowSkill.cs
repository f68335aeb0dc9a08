using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>The ring that goes with the hero. His gear says what lights it: time, a hit that he takes, or a healing.</summary>
public sealed class RadiationFollowSkill : RadiationSkill
{
    [Child] RadiationRing m_RadiationInstance = null!;

    public override void StopSkill() => m_RadiationInstance.End();

    protected override void Fire(Vector2 position) => ActivateRadiationRing(m_RadiationInstance);

    protected override void Tick()
    {
        if (Gear.m_RadiationWhileIdle) base.Tick();
    }
}
