using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

// The ways of firing that bosses share.
public abstract partial class BossController
{
    const string SplitGun = "dragon3_split";

    /// <summary>The bone that its shots leave from; without one, its middle.</summary>
    protected virtual string? FireBone => null;

    public override Vector2 GetFirePoint() => FireBone is null ? base.GetFirePoint() : m_SkeletonAnim.BonePosition(FireBone);

    /// <summary>Fires its gun whenever the cooldown is over; to be called each frame.</summary>
    public void FireAtWill() => AIUpdateAttack();

    internal void Volley(BossGun gun)
    {
        DoTurnTowardTarget();
        deltaTimeAttack = 0;
        Attack(IVolley(gun.Model, (_, from, direction) => gun.Fire(from, direction)));
    }

    /// <param name="shot">Fires one bullet, from a place and in a direction.</param>
    internal void FireToBothSides(Action<Vector2, Vector2> shot)
    {
        shot(GetFirePoint(), enemyDirection.Rotated(-90));
        shot(GetFirePoint(), enemyDirection.Rotated(90));
        BossSounds.Shot();
    }

    /// <summary>An attack of its own making, after the gun's time for aiming. However its shots end, the attack is finished.</summary>
    protected void Attack(IEnumerator<Wait> shots)
    {
        if (m_Attacking || !m_CanShoot) return;
        m_Attacking = true;
        Run(IAttack(shots));
    }

    /// <summary>A copy of its gun whose bullets fly straight, at a speed of their own.</summary>
    protected EnemyGunModel? StraightGun(float speed)
    {
        if (m_CurGun?.Clone() is not { } gun) return null;
        gun.m_Homing = false;
        gun.m_BulletSpeed = speed;
        return gun;
    }

    /// <summary>One bullet of its gun that does not home, whatever the gun says.</summary>
    protected void SpawnNonHomingBullet(Vector2 from, Vector2 direction) =>
        E_BulletController.Load(m_PrefabBullet, from, m_CurGun, this)?.StartMove(direction);

    /// <summary>Its heading; one that aims as it fires turns to its target first.</summary>
    protected float RingAngle()
    {
        if (m_AimOnFire) DoTurnTowardTarget();
        return enemyDirection.Angle();
    }

    /// <summary>Straight bullets evenly all around, the first at an angle.</summary>
    protected void FireRing(EnemyGunModel? gun, int bullets, float angle)
    {
        var from = GetFirePoint();
        for (int i = 0; i < bullets; i++)
            E_BulletController.Load(m_PrefabBullet, from, gun, this)?.StartMove(Maths.Direction(angle + i * 360f / bullets));
        BossSounds.Shot();
    }

    /// <summary>Its gun's volley, with each batch a ring of so many bullets.</summary>
    protected IEnumerator<Wait> IRing(int bullets)
    {
        var ring = m_CurGun?.Clone();
        ring?.m_FireType = FireType.RoundShoot;
        ring?.m_BulletsPerShot = bullets;
        return IVolley(ring);
    }

    /// <summary>One bullet of its gun to the left of its way and one to the right.</summary>
    protected void SpawnSideBullets() => FireToBothSides(SpawnBullet);

    /// <summary>
    /// A shot of a great bullet along its heading, which sheds small ones to both sides. To be made in the rotation, so that they are
    /// loaded with the boss; the gun is its own unless another is named.
    /// </summary>
    protected Action MegaShot(string? gunName = null)
    {
        var gun = gunName is null ? null : new BossGun(this, gunName);
        var split = new BossGun(this, SplitGun);
        return () =>
        {
            if (gun is null) DoMegaBullet(m_PrefabBullet, m_CurGun, split);
            else DoMegaBullet(gun.Bullet, gun.Model, split);
        };
    }

    protected static Template? BulletOf(EnemyGunModel? gun) =>
        gun is null ? null : GamePrefabManager.getInstance().GetPrefabEnemyBullet(gun);

    protected override void SubControlBeforeShoot() => BossSounds.Shot();

    void DoMegaBullet(Template? prefab, EnemyGunModel? gun, BossGun split)
    {
        if (E_BulletController.Load(prefab, GetFirePoint(), gun, this) is not { } bullet) return;
        if (bullet is E_HorizonBullet mega)
        {
            mega.bulletSideConfig = split.Model;
            mega.bulletSide = split.Bullet;
        }
        bullet.StartMove(enemyDirection, LiveTarget?.Object);
        BossSounds.Shot();
        InGameManager.ShakeCamSmall();
    }

    IEnumerator<Wait> IAttack(IEnumerator<Wait> shots)
    {
        if (m_CurGun is { m_Phase1: > 0 }) yield return Wait.Seconds(m_CurGun.m_Phase1);
        yield return Wait.For(shots);
        OnAttackFinish();
    }
}
