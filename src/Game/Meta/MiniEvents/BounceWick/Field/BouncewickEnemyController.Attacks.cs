/*
 * Runs an enemy's attack turn as a coroutine. Attack stores the callback through Begin, then
 * IAttack waits for the gunner's or the melee routine and settles what becomes of an enemy in the
 * last row. The lunge leaves realPosition untouched, which is how the enemy finds its way back.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

// Its turn: hands from the last row, shots from anywhere.
public sealed partial class BouncewickEnemyController
{
    bool m_HasStruck;

    BouncewickPlayerController Player => bouncewickGameController.playerController;

    public void Attack(Action? onDone)
    {
        Begin(onDone);
        Run(IAttack());
    }

    IEnumerator<Wait> IAttack()
    {
        bool isLast = IsInLastRow;
        if (AttackType == BouncewickEnemyAttackType.Gunner) yield return Wait.For(IEAttackGunner());
        else if (AttackType == BouncewickEnemyAttackType.Melee && isLast) yield return Wait.For(IEAttackMelee());

        // Despawn reports the end of the turn itself, so the routine stops here.
        if (isLast && EnemyRank == EnemyRank.Mob)
        {
            Despawn();
            yield break;
        }
        if (isLast)
        {
            yield return Wait.For(MoveTo(realPosition, attackMoveSpeed));
            Rest(GunnerHaste);
        }
        Report();
    }

    IEnumerator<Wait> IEAttackMelee()
    {
        const float LatestStrike = 1.5f, Rest = 0.2f;
        // MoveTo works in the group's local space; at the default speed of 20 the lunge lasts 1 /
        // 20 = 0.05 seconds.
        yield return Wait.For(MoveTo(bouncewickGameController.enemyGroup.ToLocal(Player.Position), attackMoveSpeed));

        m_HasStruck = false;
        skeletonAnimation.Play(ATTACK_ANIMATION_NAME).OnEvent(m_Strike);
        skeletonAnimation.Queue(IDLE_ANIMATION_NAME, loop: true);
        float latest = Clock.Time + LatestStrike;
        while (!m_HasStruck && Clock.Time < latest) yield return Wait.NextFrame;
        Strike();
        yield return Wait.Seconds(Rest);
    }

    // The clip's own moment strikes, whatever it is called; if it has none, the wait ends it.
    void Strike()
    {
        // The clip's event and the timeout both come here, so the flag keeps one lunge to one hit.
        if (m_HasStruck) return;
        m_HasStruck = true;
        Player.Hit(ATK);
    }

    IEnumerator<Wait> IEAttackGunner()
    {
        const float BulletSpeed = 10;
        skeletonAnimation.Play(ATTACK_ANIMATION_NAME);
        skeletonAnimation.Queue(RUN_ANIMATION_NAME, loop: true).AtSpeed(GunnerHaste);
        // Loaded at the first shot and kept until SetEnemy clears it.
        enemyBullet ??= BouncewickUtils.LoadBouncewickEnemyBulletByNameCode(dbBouncewickEnemy.name_code);

        var way = Player.Position - Position;
        var bullet = TrashMan.spawn<E_BouncewickBulletController>(enemyBullet, Position, way.Angle(), bouncewickGameController.bulletGroup);
        if (bullet is null) yield break;

        bool hasArrived = false;
        bullet.SetOnHit(() =>
        {
            hasArrived = true;
            Player.Hit(ATK);
        });
        bullet.StartMove(Player.Middle, BulletSpeed);
        // A bullet that goes inactive without hitting also ends the wait, and costs the player
        // nothing.
        yield return Wait.Until(() => hasArrived || !bullet.Object.Active);
    }
}
