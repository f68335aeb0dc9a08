using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A drop of venom that flies for a moment and falls as a puddle.</summary>
[Requires(typeof(Body))]
public sealed class EyebatPoisonBullet : EnemyProjectile
{
    const float PuddleSeconds = 5;
    const int Bin = 20;

    public Template? m_BulletPoison;
    public float m_LifeTime = 1;

    /// <summary>Whether it leaves its puddle also when it strikes the hero.</summary>
    public bool m_PoisonOnTouch;

    public bool m_RotateWithDirect;

    Vector2 m_MoveDirection;
    float m_Dam, m_Age;

    /// <summary>Takes one from the pool and starts it, with its owner's shot damage.</summary>
    public static EyebatPoisonBullet? Spit(Template? template, EnemyController owner, Vector2 from, Vector2 direction, float speed)
    {
        GamePrefabManager.CreateRecyleBin(template, Bin);
        var drop = TrashMan.spawn<EyebatPoisonBullet>(template, from);
        drop?.m_Owner = owner;
        drop?.StartMove(direction, speed);
        return drop;
    }

    public void StartMove(Vector2 direction, float speed)
    {
        m_MoveDirection = direction;
        m_Dam = m_Owner?.m_DMGShoot ?? 0;
        m_Age = 0;
        Object.Rotation = m_RotateWithDirect ? direction.Angle() : 0;
        Get<Body>()?.Velocity = direction * speed;
    }

    public void Burst()
    {
        GamePrefabManager.CreateRecyleBin(m_BulletPoison, Bin);
        E_PoisonousSmoke.Leave(m_BulletPoison, Position, m_Dam, PuddleSeconds);
        ForceEnd();
    }

    protected override void OnPhysicsStep()
    {
        if ((m_Age += Clock.PhysicsStep) >= m_LifeTime) Burst();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != GameTag.HERO_HITBOX) return;
        Victims.Strike(other, new DamModel { m_Dam = m_Dam, m_ImpactDirect = m_MoveDirection, m_Source = Object }, m_Owner);
        if (m_PoisonOnTouch) Burst();
        else ForceEnd();
    }
}
