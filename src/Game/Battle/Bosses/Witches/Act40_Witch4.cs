/*
 * Gives the ice witch her three attacks and the ice they leave behind. Petal shots pass from
 * IPetals through the SpawnBullet override, which hooks a puddle to the end of each bullet, while
 * the skyfall reports its landings through OnSkyfallEvent and leaves wide pools. The beam child
 * serves both the laser and the skyfall.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>The ice witch: a beam, petals that leave ice, and a skyfall with beams in between, with which she opens.</summary>
public sealed class Act40_Witch4 : WitchBoss
{
    const int PoolBin = 20;

    public Template? m_IcePoisonPref, m_IceBlackhole, m_SkyfallPrefab;
    public int petalsShoot = 6, m_RandomAttackCount = 10, m_RandomAttackTimes = 5;
    public float m_LaserSkyfallDelay = 2, m_LaserSkyfallCD = 2;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_IcePoisonPref, PoolBin);
        GamePrefabManager.CreateRecyleBin(m_IceBlackhole, PoolBin);
    }

    /// <summary>
    /// The volley is cut to whole petals: 20 bullets a shot over 6 petals make 3 each, so 18 fly.
    /// </summary>
    public override IEnumerator<Wait> ISpawnBullet() => IPetals(petalsShoot);

    protected override BossRotation BuildRotation()
    {
        var skyfall = new WitchSkyfallBehavior(this, "skill2", m_SkyfallPrefab, m_Beam, m_RandomAttackCount, m_RandomAttackTimes)
        {
            delayBeforeFirstAttack = m_LaserSkyfallDelay,
            attackCD = m_LaserSkyfallCD,
            m_SkyfallScale = 2,
            OnSkyfallEvent = SpawnIcePoisonFromSkyfall,
        };
        var petals = new ShootingBehavior(this, "skill3", "skill3");
        return Chasing(new WitchLaserBehavior(this, m_Beam), petals, skyfall) with { Opening = skyfall };
    }

    protected override E_BulletController? SpawnBullet(Vector2 start, Vector2 direction, float speedShare)
    {
        // The base class may return no bullet, and null is then passed on without a hook.
        var bullet = base.SpawnBullet(start, direction, speedShare);
        bullet?.OnEndBullet = SpawnIcePoisonBullet;
        return bullet;
    }

    void SpawnIcePoisonBullet(E_BulletController ended) => LeavePuddle(m_IcePoisonPref, PoolSeconds, ended.Object);

    void SpawnIcePoisonFromSkyfall(SceneObject landed) => LeaveWidePool(m_IceBlackhole, landed.Position);
}
