using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A bubble that sets off in any direction, swerves round to a point on the ground and ends there.</summary>
public sealed class Snail4Bullet : E_BulletController
{
    /// <summary>Its way is longer than its gun's range. This only ends one that circles its point without reaching it.</summary>
    const float LongestFlight = 5;

    /// <summary>The squared distance at which it has arrived.</summary>
    public float sqrDelta = 0.09f;

    public Vector2 TargetPoint { get; private set; }

    public void StartMoveSnailBullet(Vector2 targetPoint, Vector2 direction)
    {
        TargetPoint = targetPoint;
        StartMove(direction);
        m_LifeTime = LongestFlight;
    }

    protected override void Fly()
    {
        if (m_CancelUpdate) base.Fly();
        else if (Vector2.DistanceSquared(TargetPoint, Position) <= sqrDelta) DoBoomOnAir();
        else Home(TargetPoint);
    }
}
