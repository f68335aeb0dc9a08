using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A bee whose stings burst into smaller ones.</summary>
public class Act4_Bee2 : Act2_Bee1
{
    const string SmallGun = "bee2_small";

    EnemyGunModel? m_SmallBulletConfig;
    Template? m_SmallBulletPrefab;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_SmallBulletConfig = GameDataManager.CheckEnemyGunData(SmallGun);
        m_SmallBulletPrefab = BulletOf(m_SmallBulletConfig);
        Assets.PreloadArtOf([m_SmallBulletPrefab]);
    }

    public override void SpawnBullet(Vector2 posStart, Vector2 direction) =>
        E_BulletController.Load(m_PrefabBullet, posStart, m_CurGun, this)?.StartMove(direction, m_SmallBulletConfig, m_SmallBulletPrefab);
}
