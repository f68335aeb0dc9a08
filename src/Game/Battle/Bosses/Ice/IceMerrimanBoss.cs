using System.Numerics;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>A snowman, who strikes cracks into the ice and then slides at the hero, throwing to both sides and leaving a crack.</summary>
public sealed class IceMerrimanBoss : BossController
{
    const int RingWaves = 8, TrailBin = 50;

    public Template? m_ShockwaveTrailAttack;
    public string m_SideBulletConfigName = "wolf4";
    public int m_ShootTime = 3;

    /// <summary>Whether a slow strike with a ring of waves follows the others.</summary>
    public bool m_LastHit;

    BossGun m_SideGun = null!;
    BossBehavior m_PunchBehavior = null!, m_TrollGroundAttack = null!;

    protected override string FireBone => "forearm_r";

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_ShockwaveTrailAttack, TrailBin);
    }

    public override void SpawnBullet(Vector2 posStart, Vector2 direction) => SpawnNonHomingBullet(posStart, direction);

    /// <summary>Throws one to his left and one to his right.</summary>
    public void DoSideBullets() => m_SideGun.FireToBothSides();

    protected override BossRotation BuildRotation()
    {
        m_SideGun = new BossGun(this, m_SideBulletConfigName);
        m_PunchBehavior = new PunchTowardAndShootWithAnimBehavior(this, "skill1", 2.5f, 1.5f)
        {
            StopsAtWalls = true,
            OnShoot = DoSideBullets,
        };
        m_TrollGroundAttack = new TrollShockwaveAttackBehavior(this, "skill3", "skill3")
        {
            totalAttackTimes = m_ShootTime,
            isDoLastHit = m_LastHit,
            OnLastShoot = DoLastAttack,
        };
        LeaveTrailDuring(m_PunchBehavior, m_ShockwaveTrailAttack, turned: true);
        return new()
        {
            Opening = m_TrollGroundAttack,
            Move = new MovingBehavior(this).For(1, 3),
            Attacks = [m_PunchBehavior, m_TrollGroundAttack],
            Rest = new IdleBehavior(this).For(0.2f, 0.8f),
        };
    }

    void DoLastAttack() => Attack(IRing(RingWaves));

    protected override BossStep ChooseAfter(BossBehavior? previous) =>
        previous == m_TrollGroundAttack ? m_PunchBehavior : base.ChooseAfter(previous);
}
