using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;

namespace Gildrun.Battle.Skills;

/// <summary>A projectile that can turn toward a point, a few degrees at a time, and shows an impact where it ends.</summary>
public abstract class SteeringShot : SkillProjectile
{
    const float ArrivalDistance = 0.3f;

    /// <summary>How fast it turns, in degrees a second. Too slow for its speed, it circles its goal instead of arriving.</summary>
    public float m_Angle = 720;

    /// <summary>The seconds from one turn to the next; in between it flies straight.</summary>
    public float m_DeltaTimeHoming = 0.04f;

    public Template? m_ImpactEffect;

    float m_TimeHoming;

    /// <summary>The most degrees of one turn.</summary>
    float HomingAngleSpeed => m_Angle * m_DeltaTimeHoming;

    protected bool IsFlying => IS_ACTIVE && !InGameManager.IS_PAUSE;

    public override void ResetData()
    {
        base.ResetData();
        m_TimeHoming = m_DeltaTimeHoming;
    }

    protected bool HasReached(Vector2 point) => Vector2.Distance(Position, point) <= ArrivalDistance;

    /// <summary>To be called at each physics step.</summary>
    protected void SteerTo(Vector2 point)
    {
        m_TimeHoming -= Clock.PhysicsStep;
        if (m_TimeHoming > 0) return;

        m_TimeHoming = m_DeltaTimeHoming;
        float wanted = Maths.DeltaAngle(m_MoveDirection.Angle(), (point - Position).Angle());
        m_MoveDirection = m_MoveDirection.Rotated(Math.Clamp(wanted, -HomingAngleSpeed, HomingAngleSpeed));
        Object.Rotation = m_MoveDirection.Angle();
        m_Rigidbody.Velocity = m_MoveDirection * m_Speed;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_ImpactEffect, OneShot.Bin);
    }
}
