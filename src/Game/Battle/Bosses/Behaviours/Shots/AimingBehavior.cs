namespace Gildrun.Battle.Bosses;

/// <summary>The boss stands, keeps its eye on its target, and tells when to fire.</summary>
public abstract class AimingBehavior(BossController boss) : BossBehavior(boss)
{
    /// <summary>What is fired; the boss's own gun unless another is given.</summary>
    public Action OnShootProjectile = boss.DoAttack;

    public override void Tick() => m_Boss.UpdateFindTargetAttack(force: false);
}
