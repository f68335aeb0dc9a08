/*
 * Runs its attack as a coroutine, which DoAttackRandom passes to Attack when the shooting
 * behaviour fires: single shots in random directions, then a ring, all with the one straight gun
 * made at its start.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>A ghost that stops to spray bullets every which way, and closes with a full ring.</summary>
public sealed class Act2_Ghost3 : GhostBoss
{
    public int m_MinFreeShoot = 30, m_MaxFreeShoot = 45, m_CircularShootCount = 16;
    public float m_FreeShootDeltaTimeBullet = 0.2f, m_FreeShootBulletSpeed = 5;

    protected override BossRotation BuildRotation() =>
        RotationOf(new GhostCircularShoot(this) { OnShootProjectile = DoAttackRandom }, shortestChase: 5);

    void DoAttackRandom() => Attack(ISpawnRandomBullet());

    IEnumerator<Wait> ISpawnRandomBullet()
    {
        var gun = StraightGun(m_FreeShootBulletSpeed);
        // At 0.2 seconds a shot, 30 shots take about 6 seconds and 45 about 9.
        for (int left = Dice.Range(m_MinFreeShoot, m_MaxFreeShoot + 1); left > 0; left--)
        {
            Fire(m_PrefabBullet, gun, GetFirePoint(), Dice.Direction);
            BossSounds.Shot();
            yield return Wait.Seconds(m_FreeShootDeltaTimeBullet);
        }
        FireRing(gun, m_CircularShootCount, RingAngle());
    }
}
