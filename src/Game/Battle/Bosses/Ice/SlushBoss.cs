using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>A boss whose charges leave a trail that hurts, and whose bullets leave pools that only slow.</summary>
public abstract class SlushBoss : BossController
{
    const int TrailBin = 100, PoolBin = 20;

    public Template? m_IcePoisonTrailDamage, m_IcePoisonPref;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_IcePoisonTrailDamage, TrailBin);
        GamePrefabManager.CreateRecyleBin(m_IcePoisonPref, PoolBin);
    }

    public override void SpawnBullet(Vector2 posStart, Vector2 direction) =>
        Fire(m_PrefabBullet, m_CurGun, posStart, direction)?.OnEndBullet = SpawnIcePoisonBullet;

    /// <summary>Makes a charge one of three runs, with the trail behind them.</summary>
    protected BossStep WithTrail(ChargeBehavior charge)
    {
        charge.m_PunchTime = 3;
        LeaveTrailDuring(charge, m_IcePoisonTrailDamage);
        return charge;
    }

    void SpawnIcePoisonBullet(E_BulletController ended) =>
        E_PoisonousSmoke.Leave(m_IcePoisonPref, ended.Position, dam: 0, PoolSeconds, WidePool);
}
