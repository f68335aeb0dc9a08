using System.Numerics;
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
        LeavePoolAtEnd(Fire(m_PrefabBullet, m_CurGun, posStart, direction), m_IcePoisonPref, damage: 0, WidePool);

    /// <summary>Makes a charge one of three runs, with the trail behind them.</summary>
    protected BossStep WithTrail(ChargeBehavior charge)
    {
        charge.m_PunchTime = 3;
        LeaveTrailDuring(charge, m_IcePoisonTrailDamage);
        return charge;
    }
}
