using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

// What it spits, breathes and lets fall.
public abstract partial class GreatDragonBoss
{
    const float SkyfallPoolSeconds = 3;
    const int FallBin = 20, PoolBin = 25, RemainsBin = 5;

    public Template? m_DragonClaw, m_DragonMeteor, m_DragonBreath, m_DragonBreathRemains, m_BulletRemains, m_SkyfallPrefab;

    /// <summary>All through the fight, so many pools fall from the sky every so many seconds.</summary>
    public int m_DragonTalentSpawnCount = 5;

    public float m_DragonTalentIntervals = 10;

    /// <summary>The seconds of the breath's sweep, and for which it holds still before and after.</summary>
    public float m_FlameDuration = 5, m_FlameDelay = 1.5f;

    public float m_LeftFlameAngle = 210, m_RightFlameAngle = 330;

    /// <summary>The sweep begins on its target's side.</summary>
    public (float Start, float End) FlameAngles => LiveTarget is { } target && target.Position.X >= Position.X
        ? (m_RightFlameAngle, m_LeftFlameAngle)
        : (m_LeftFlameAngle, m_RightFlameAngle);

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_SkyfallPrefab, FallBin);
        GamePrefabManager.CreateRecyleBin(m_DragonMeteor, FallBin);
        GamePrefabManager.CreateRecyleBin(m_DragonBreath, 1);
        GamePrefabManager.CreateRecyleBin(m_DragonBreathRemains, RemainsBin);
        GamePrefabManager.CreateRecyleBin(m_BulletRemains, PoolBin);
    }

    // The pool is as harmful as the dragon is when the bullet ends, not when it was fired.
    public override void SpawnBullet(Vector2 posStart, Vector2 direction) =>
        Fire(m_PrefabBullet, m_CurGun, posStart, direction)?.OnEndBullet = SpawnBulletRemain;

    void SpawnBulletRemain(E_BulletController bullet) => LeavePuddle(m_BulletRemains, PoolSeconds, bullet.Object);

    void SpawnMeteor(Vector2 pos) => SkyfallAttack.Drop(m_DragonMeteor, pos, owner: this);

    void SpawnWarning(Vector2 pos) => SkyfallAttack.Drop(m_SkyfallPrefab, pos, SpawnPoisonFromSkyfall);

    void SpawnPoisonFromSkyfall(SceneObject landed) => LeavePuddle(m_BulletRemains, SkyfallPoolSeconds, landed);

    GreatDragonBreath? SpawnBreath()
    {
        if (TrashMan.spawn<GreatDragonBreath>(m_DragonBreath, GetFirePoint()) is not { } breath) return null;
        breath.m_Owner = this;
        breath.m_FlameRemainPref = m_DragonBreathRemains;
        breath.m_FlameDuration = m_FlameDuration;
        breath.m_DelayFlame = m_FlameDelay;
        breath.Deploy(FlameAngles.Start, FlameAngles.End);
        return breath;
    }
}
