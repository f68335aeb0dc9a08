using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>A bomb or a barrel: a bullet that the ground throws back, and that bursts some time after.</summary>
public sealed class E_BouncingBullet : E_BulletController
{
    const int MostBounces = 3;
    const float DropGravity = 2.5f, DropSpin = 230, DropGrace = 1;
    const float LeapPerGravity = 2, RestSeconds = 1;

    public BounceKind Kind;

    /// <summary>How long a dropped or a solid one lasts. A dropped one gets a second more to reach the ground.</summary>
    public float m_ExistTime = 2;

    /// <summary>The direction in which a thrown one leaps.</summary>
    public Vector2 throwVelocity = Vector2.UnitY;

    int m_Bounces;

    public override void DoStartMove()
    {
        base.DoStartMove();
        m_Bounces = 0;
        m_Collider.IsTrigger = Kind == BounceKind.Thrown;
        if (Kind == BounceKind.Thrown) return;

        bool dropped = Kind == BounceKind.Dropped;
        (m_Rigibody.GravityScale, m_Rigibody.Spin) = dropped ? (DropGravity, DropSpin) : (1, 0);
        m_LifeTime = m_ExistTime + (dropped ? DropGrace : 0);
    }

    public override void DoBoomWithGround() => DoBoomOnAir();

    protected override void Fly()
    {
        if (Kind != BounceKind.Thrown) return;

        if (m_Rigibody.Velocity == Vector2.Zero) m_LifeTime = MathF.Min(m_LifeTime, m_Age + RestSeconds);
        else base.Fly();
    }

    protected override void MeetWall()
    {
        if (m_Bounces++ == MostBounces) DoBoomOnAir();
        else m_Rigibody.Velocity = throwVelocity.Normalized() * m_BulletData.m_BulletGravityScale * LeapPerGravity;
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        if (Kind != BounceKind.Dropped || collision.Other.Tag != GameTag.GROUND) return;

        m_LifeTime = m_ExistTime;
        if (++m_Bounces == MostBounces) DoBoomOnAir();
    }
}
