using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;

namespace Gildrun.Battle.Skills;

/// <summary>A drake's spit: it curves to its point, and ends there or in the first foe that takes its hit.</summary>
public sealed class DrakeBullet : SteeringShot
{
    public Vector2 m_TargetPos { get; private set; }

    public void StartMove(Vector2 direction, Vector2 target, float speed, float seconds)
    {
        m_TargetPos = target;
        StartMove(direction, speed, seconds);
    }

    protected override void OnPhysicsStep()
    {
        if (!IsFlying) return;
        if (HasReached(m_TargetPos)) Splash();
        else SteerTo(m_TargetPos);
    }

    protected override void OnTouch(CharacterBase foe)
    {
        if (Hit(foe)) Splash();
    }

    protected override void OnTimeUp() => Splash();

    void Splash()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position);
        End();
    }
}
