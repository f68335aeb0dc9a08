using System.Numerics;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>A plain bullet that needs no gun and no shooter: it flies straight for its range, and through a hero who dodges it.</summary>
[Requires(typeof(Body))]
public sealed class ZombieBulletController : EnemyProjectile
{
    public ZombieBulletModel m_BulletData = new();

    /// <summary>What it leaves on the hero, and anywhere else.</summary>
    public Template? m_HitEffect, m_ImpactEffect;

    DamModel m_Hit;
    float m_TimeLeft;

    public void SetData(ZombieBulletModel bulletData) => m_BulletData = bulletData.Clone();

    public void StartMove(MoveDirect direct) => StartMove(Position + Vector2.UnitX * (int)direct);

    public void StartMove(Vector2 targetPos)
    {
        var way = (targetPos - Position).Normalized();
        m_Hit = DamModel.Fresh(m_BulletData.m_Dam) with { m_ImpactDirect = way };
        m_TimeLeft = SkillProjectile.FlightTime(m_BulletData.m_BulletRange, m_BulletData.m_BulletSpeed);
        Object.Rotation = way.Angle();
        Get<Body>()?.Velocity = way * m_BulletData.m_BulletSpeed;
    }

    protected override void OnPhysicsStep()
    {
        if ((m_TimeLeft -= Clock.PhysicsStep) < 0) Burst(m_ImpactEffect);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag == GameTag.GROUND && m_BulletData.m_CollideWithGround) Burst(m_ImpactEffect);
        else if (Victims.HeroOf(other)?.Hurt(m_Hit, null) == true) Burst(m_HitEffect);
    }

    void Burst(Template? effect)
    {
        OneShot.Play(effect, Position);
        ForceEnd();
    }
}
