using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that fires its gun's volley after each cooldown, however far its target is. Without a gun it only walks.</summary>
public class E_Shooter : E_Mover
{
    const float ForcePerRecoil = 10;

    /// <summary>Fired when the gun's own bullet is missing.</summary>
    public Template? DefaultBulletPrefab;

    public Template? m_PrefabBullet;
    public EnemyGunModel? m_CurGun;

    [Child] public SceneObject? m_CustomFirePoint;

    /// <summary>Aimed at when there is no target, or without <see cref="m_CorrectAim"/>.</summary>
    [Child] public SceneObject? m_DefaultAimTarget;

    public bool m_CorrectAim = true;
    public bool m_CanShoot = true;

    /// <summary>Whether it aims anew before each batch of a volley.</summary>
    public bool m_AimOnFire;

    public bool m_BulletSpawnWhenAlive = true;
    public bool m_BulletSpawnOnDie;

    /// <summary>A volley is running; no hit pushes it meanwhile.</summary>
    public bool m_IsShooting;

    public Vector2 m_AimPosition;

    /// <summary>Where the target stood when the last volley began.</summary>
    public Vector2 m_LastAimPos;

    Routine? m_Volley;

    protected virtual bool IsArmed => m_BulletSpawnWhenAlive && m_CurGun is not null;

    public override void LoadPrefabs()
    {
        LoadWeaponConfig();
        if (m_CurGun is not null) m_PrefabBullet = GamePrefabManager.getInstance().GetPrefabEnemyBullet(m_CurGun) ?? DefaultBulletPrefab;
    }

    public virtual void LoadWeaponConfig() => m_CurGun = GameDataManager.GetEnemyGunData(m_ZombieData.m_Gun);

    public override void ResetData()
    {
        base.ResetData();
        m_IsShooting = false;
    }

    public override void DoAttack()
    {
        if (!BeginAttack() || m_Attacking || !m_CanShoot) return;
        m_Attacking = true;
        OpenFire();
    }

    public override void OnAttackFinish()
    {
        base.OnAttackFinish();
        m_IsShooting = false;
    }

    public override void DoKnockBack(float force, Vector2 direction)
    {
        if (!m_IsShooting) base.DoKnockBack(force, direction);
    }

    public override void DoDie(float dam, DamType damType, bool animDie)
    {
        if (IS_ALIVE) CeaseFire();
        base.DoDie(dam, damType, animDie);
    }

    public override void Expire(bool animDie)
    {
        if (IS_ALIVE) CeaseFire();
        base.Expire(animDie);
    }

    public virtual Vector2 GetFirePoint() => m_CustomFirePoint?.Position ?? Middle;

    public void UpdateAiming()
    {
        if (IS_ALIVE && !IS_SLEEPING && !IS_BLINDING) ForceAiming();
    }

    public void ForceAiming()
    {
        var aim = (m_CorrectAim ? LiveTarget?.Object : null) ?? m_DefaultAimTarget;
        m_AimPosition = aim?.Position ?? Middle + Vector2.UnitX * (int)m_TowardDirect;
    }

    public void GetLastAimPos() => m_LastAimPos = LiveTarget?.Position ?? m_AimPosition;

    /// <summary>Aims and starts a volley.</summary>
    public void ScheduleFire()
    {
        UpdateAiming();
        GetLastAimPos();
        m_Volley = Run(ISpawnBullet());
    }

    /// <summary>One volley of its gun, which ends the attack.</summary>
    public virtual IEnumerator<Wait> ISpawnBullet() => IVolley(m_CurGun);

    /// <summary>Bullets in the pattern of a gun; ends the attack, also when there is nothing to fire.</summary>
    /// <param name="shot">Fires the bullet of a number in its batch, from a place and in a direction; unless given, its own.</param>
    protected IEnumerator<Wait> IVolley(EnemyGunModel? pattern, Action<int, Vector2, Vector2>? shot = null)
    {
        if (pattern is { m_BulletsPerShot: > 0 } gun && (shot is not null || m_PrefabBullet is not null))
        {
            m_IsShooting = true;
            SubControlBeforeShoot();
            float aim = AimAngle(gun);
            for (int batch = 0; batch < Math.Max(1, gun.m_BatchCount); batch++)
            {
                while (OnFreezing) yield return Wait.NextFrame;
                if (m_AimOnFire) aim = AimAngle(gun);
                for (int i = 0; i < gun.m_BulletsPerShot; i++)
                {
                    if (OnFreezing)
                    {
                        yield return Wait.NextFrame;
                        continue;
                    }
                    if (shot is null) SpawnBullet(GetFirePoint(), gun.DirectionOf(i, aim));
                    else shot(i, GetFirePoint(), gun.DirectionOf(i, aim));
                    if (gun.m_BulletDeltaTime > 0) yield return Wait.Seconds(gun.m_BulletDeltaTime);
                }
                if (gun.m_BatchDelay > 0) yield return Wait.Seconds(gun.m_BatchDelay);
            }
            SubControlAfterShoot();
        }
        OnAttackFinish();
    }

    /// <summary>Fires one bullet of its gun.</summary>
    public virtual void SpawnBullet(Vector2 posStart, Vector2 direction) => Fire(m_PrefabBullet, m_CurGun, posStart, direction);

    /// <summary>Fires one bullet of any gun; that of a homing gun follows the target.</summary>
    public E_BulletController? Fire(Template? template, EnemyGunModel? gun, Vector2 posStart, Vector2 direction)
    {
        var bullet = E_BulletController.Load(template, posStart, gun, this);
        bullet?.StartMove(direction, LiveTarget?.Object);
        return bullet;
    }

    /// <summary>Throws it back by the recoil of a shot that way.</summary>
    public void KnockBack(Vector2 direction) =>
        m_RigidBody.AddForce(-direction.Normalized() * (m_CurGun?.m_KnockBack ?? 0) * ForcePerRecoil);

    /// <summary>Wakes it as one of a row: it sets off from a standstill, and every other one looks the other way.</summary>
    public void SpawnControl(int placeInRow)
    {
        DoSleepEnd();
        DoIdle(true);
        if (placeInRow % 2 == 0) SetDirectToward(m_TowardDirect == MoveDirect.Left ? MoveDirect.Right : MoveDirect.Left);
        UpdateKeepMoving();
    }

    /// <summary>The angle around which a gun's volley is spread.</summary>
    public float AimAngle(EnemyGunModel gun)
    {
        UpdateAiming();
        return gun.m_AimAtPlayer ? ((LiveTarget?.Position ?? m_AimPosition) - GetFirePoint()).Angle() : gun.m_DefaultAimAngle;
    }

    protected override void UpdateAI()
    {
        base.UpdateAI();
        if (IsArmed) AIUpdateAttack();
    }

    /// <summary>The attack has begun: fires, after the gun's time for aiming.</summary>
    protected virtual void OpenFire()
    {
        if (m_CurGun is { m_Phase1: > 0 }) m_Volley = Run(IScheduleFire(m_CurGun.m_Phase1));
        else ScheduleFire();
    }

    protected virtual void SubControlBeforeShoot() { }

    protected virtual void SubControlAfterShoot() { }

    /// <summary>Its last shot, for one with <see cref="m_BulletSpawnOnDie"/>.</summary>
    protected virtual void FireOnDie() => ScheduleFire();

    IEnumerator<Wait> IScheduleFire(float seconds)
    {
        for (float elapsed = 0; elapsed <= seconds; elapsed += Clock.PhysicsStep)
        {
            UpdateAiming();
            yield return Wait.PhysicsStep;
        }
        ScheduleFire();
    }

    void CeaseFire()
    {
        m_Volley?.Stop();
        EndFreezing();
        if (m_BulletSpawnOnDie) FireOnDie();
    }
}
