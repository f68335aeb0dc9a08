namespace Gildrun.Battle.Bosses;

/// <summary>A ghost that dashes and drops rings of bullets on its way.</summary>
public sealed class Act9_Ghost4 : GhostBoss
{
    public int m_CircularShootCount = 8;
    public float m_NonHomingBulletModifier = 1.25f;

    protected override BossRotation BuildRotation() =>
        RotationOf(new GhostShootAndRun(this, 2.5f) { StopsAtWalls = true, OnShoot = DoAttackCircle }, shortestChase: 4);

    /// <summary>Drops a ring of bullets where it is.</summary>
    public void DoAttackCircle() =>
        FireRing(StraightGun(m_CurGun?.m_BulletSpeed * m_NonHomingBulletModifier ?? 0), m_CircularShootCount, enemyDirection.Angle());
}
