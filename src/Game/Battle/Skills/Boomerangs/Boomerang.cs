using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Flies out, turns after a second, and comes back along its way, hurting on both.</summary>
public sealed class Boomerang : SkillProjectile
{
    const float CatchReach = 0.6f;

    protected override void OnPhysicsStep()
    {
        if (!IS_ACTIVE) return;
        m_Rigidbody.AddForce(-m_MoveDirection * m_Speed);

        bool isBackward = Vector2.Dot(m_Rigidbody.Velocity, m_MoveDirection) < 0;
        if (isBackward && Vector2.Distance(Position, Foes.MiddleOf(m_Hero)) < CatchReach && m_Hero.PickupBoomerang()) End();
    }
}
