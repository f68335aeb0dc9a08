using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A further gun of a boss, made in its rotation and loaded with it. One without a row or a bullet fires nothing.</summary>
public sealed class BossGun
{
    readonly BossController m_Boss;
    readonly string m_Name;

    public BossGun(BossController boss, string name)
    {
        m_Boss = boss;
        m_Name = name;
        boss.Adopt(this);
    }

    public EnemyGunModel? Model { get; private set; }
    public Template? Bullet { get; private set; }

    /// <summary>One bullet, which homes if the gun says so.</summary>
    public E_BulletController? Fire(Vector2 from, Vector2 direction) => m_Boss.Fire(Bullet, Model, from, direction);

    /// <summary>The boss turns to its target and fires this gun's whole pattern, unless it is attacking already.</summary>
    public void Volley() => m_Boss.Volley(this);

    /// <summary>One straight bullet to the left of the boss's way and one to the right.</summary>
    public void FireToBothSides() => m_Boss.FireToBothSides(SpawnSideBullet);

    internal void Load()
    {
        Model = GameDataManager.GetEnemyGunData(m_Name);
        Bullet = Model is null ? null : GamePrefabManager.getInstance().GetPrefabEnemyBullet(Model);
    }

    void SpawnSideBullet(Vector2 start, Vector2 direction) => E_BulletController.Load(Bullet, start, Model, m_Boss)?.StartMove(direction);
}
