using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>A block that crushes enemies while it moves, or while the hero leans on it.</summary>
public sealed class DestructBlock : Component
{
    const float DeadlySpeed = 0.5f, DeadlySpin = 5, LeanReach = 0.1f;

    /// <summary>The speed that it loses in a second.</summary>
    public float Friction = 4;

    [Child] Body m_RigidBody = null!;
    [Child] Collider m_Collider = null!;

    public bool CanKillEnemy()
    {
        if (m_RigidBody.Velocity.Length() > DeadlySpeed || MathF.Abs(m_RigidBody.Spin) > DeadlySpin) return true;
        var around = m_Collider.Bounds.Grown(LeanReach);
        return Physics.OverlapBox(around.Center, around.Size, 0, Layer.Hero).Count > 0;
    }

    public void SetPositionToFloor() => Floor.Lower(Object);

    protected override void OnPhysicsStep() =>
        m_RigidBody.Velocity = Maths.MoveTowards(m_RigidBody.Velocity, Vector2.Zero, Friction * Clock.Delta);

    protected override void OnCollisionEnter(Collision collision)
    {
        if (collision.Other.Get<EnemyController>() is { IS_ALIVE: true } enemy && CanKillEnemy()) enemy.ForceDie();
    }
}
