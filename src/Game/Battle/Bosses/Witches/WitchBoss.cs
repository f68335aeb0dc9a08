using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>What witches share: they hover after the hero, have a beam, and may fire their gun in petals.</summary>
public abstract class WitchBoss : BossController
{
    [Child] protected BossBeam m_Beam = null!;

    public override string GetAnimIdle() => GetAnimMove();

    /// <summary>Its gun's volley in whole petals: in each the bullets' speed sinks to a half and rises again.</summary>
    protected IEnumerator<Wait> IPetals(int petals)
    {
        var pattern = m_CurGun?.Clone();
        int perPetal = pattern?.m_BulletsPerShot / Math.Max(1, petals) ?? 0;
        pattern?.m_BulletsPerShot = perPetal * petals;
        return IVolley(pattern, (bullet, from, direction) =>
            SpawnBullet(from, direction, speedShare: (1 + MathF.Abs(MathF.Cos(MathF.PI * bullet / perPetal))) / 2));
    }

    protected virtual E_BulletController? SpawnBullet(Vector2 start, Vector2 direction, float speedShare)
    {
        var bullet = E_BulletController.Load(m_PrefabBullet, start, m_CurGun, this);
        bullet?.m_BulletData.m_BulletSpeed *= speedShare;
        bullet?.StartMove(direction, LiveTarget?.Object);
        return bullet;
    }
}
