using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>An enemy's bullet: it flies as its gun says, and bursts on the hero, on a wall or by age.</summary>
[Requires(typeof(Body))]
public partial class E_BulletController : EnemyProjectile
{
    const float SlowestSpeed = 0.1f;

    /// <summary>What is seen of it in flight.</summary>
    [Child] public Particles? m_BulletSprite;

    [Child] public Trail? m_Trail;

    /// <summary>What it leaves where it strikes; pooled together with the bullet.</summary>
    public Template? m_ImpactEffect;

    public DamEffectModel m_DmgEffect;

    /// <summary>Seconds from its burst to its return to the pool.</summary>
    public float m_DelayDisappear;

    /// <summary>How long the shot of a laser gun stands.</summary>
    public float m_LaserSeconds = 0.16f;

    public Vector2 m_MoveDirect;

    /// <summary>Told once, when this flight is over.</summary>
    public Action<E_BulletController>? OnEndBullet;

    protected float m_Age, m_LifeTime;

    public ZombieBulletModel m_BulletData { get; } = new();
    public Body m_Rigibody { get; private set; } = null!;
    public Collider m_Collider { get; private set; } = null!;

    /// <summary>Flying, and able to hit.</summary>
    public bool IS_ALIVE { get; private set; }

    /// <summary>Takes a bullet from the pool and binds it to a gun and a shooter; it flies once it is started.</summary>
    public static E_BulletController? Load(Template? template, Vector2 position, EnemyGunModel? gun, EnemyController? shooter)
    {
        if (gun is null || shooter is null || TrashMan.spawn<E_BulletController>(template, position) is not { } bullet) return null;
        bullet.SetData(shooter.m_ZombieData, gun, shooter);
        return bullet;
    }

    public void SetData(ZombieModel zombieData, EnemyGunModel gunModel, EnemyController enemy)
    {
        var data = m_BulletData;
        var gun = gunModel;
        m_Owner = enemy;
        data.m_Dam = enemy.m_DMGShoot;
        data.m_BulletSpeed = gun.m_BulletSpeed * GameDataManager.getInstance().GetRoundScale(zombieData.m_EnemyRank).BulletSpeed;
        data.m_BulletRange = gun.m_Range;
        data.m_KnockBack = gun.m_KnockBack;
        data.m_FireType = gun.m_FireType;
        data.m_BulletAccelerate = gun.m_BulletAccelerate;
        data.m_BulletGravityScale = gun.m_BulletGravityScale;
        data.m_AngleVelocity = gun.m_AngleVelocity;
        data.m_BulletAngleAccurency = gun.m_BulletAngleAccurency;
        data.m_GroundReflect = gun.m_GroundReflect;
        data.m_ReflectCount = gun.m_ReflectCount;
        data.m_IgnoreGround = gun.m_IgnoreGround;
        data.m_BoomAtImpact = gun.m_BoomAtImpact;
        data.m_Homing = gun.m_Homing;
        data.m_Piercing = gun.m_Piercing;
        data.m_Removable = gun.m_Removable;
        data.m_BeLaser = gun.m_BeLazer;
    }

    /// <summary>Starts it in a direction; the bullet of a homing gun then turns toward the target.</summary>
    public void StartMove(Vector2 direct, SceneObject? target = null)
    {
        ResetData();
        m_MoveDirect = direct.Normalized();
        m_TargetMove = m_BulletData.m_Homing ? target : null;
        DoStartMove();
    }

    /// <summary>Starts it in a direction, to burst into the bullets of another gun.</summary>
    public void StartMove(Vector2 direct, EnemyGunModel? bullet2Config, Template? bullet2Prefab)
    {
        StartMove(direct);
        m_Splinters = (bullet2Config, bullet2Prefab);
    }

    public float GetBulletSpeed() => MathF.Max(SlowestSpeed, m_BulletData.m_BulletSpeed);

    public void RemoveCallback() => OnEndBullet = null;

    public override void ForceEnd() => ForceDestroy();

    public virtual void ForceDestroy() => EndMove();

    public void EndMove()
    {
        if (!IsLive) return;
        var listeners = OnEndBullet;
        OnEndBullet = null;
        IS_ALIVE = false;
        listeners?.Invoke(this);
        TrashMan.despawn(Object);
    }

    public virtual void ResetData()
    {
        IS_ALIVE = m_Collider.Enabled = true;
        m_Age = 0;
        m_Splinters = (m_Bullet2Config, m_Bullet2Pre);
        ResetFlight();
        m_Trail?.Clear();
        SetDeployed(true);
    }

    public virtual void DoStartMove()
    {
        InGameManager.Battle?.OnEnemyBulletSpawned(this);
        m_LifeTime = m_BulletData.m_BeLaser ? m_LaserSeconds : m_BulletData.m_BulletRange / GetBulletSpeed();
        Launch();
    }

    protected override void OnCreate()
    {
        m_Rigibody = Object.GetOrAdd<Body>();
        m_Collider = Get<Collider>() ?? Object.Add<CircleCollider>();
        LoadSplinters();
    }

    protected override void OnPhysicsStep()
    {
        if (!IS_ALIVE || !m_Rigibody.Simulated) return;
        m_Age += Clock.PhysicsStep;
        timeCount += Clock.PhysicsStep;
        if (m_Age < m_LifeTime) Fly();
        else if (m_BulletData.m_BeLaser) EndMove();
        else DoBoomWithGround();
    }

    protected override void OnDisable()
    {
        IS_ALIVE = false;
        OnEndBullet = null;
        m_OnBoomHero = null;
        InGameManager.Battle?.OnEnemyBulletEnd(this);
    }
}
