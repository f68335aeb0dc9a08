using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss stands and fires its beam once.</summary>
public sealed class WitchLaserBehavior(BossController boss, BossBeam beam) : BossBehavior(boss)
{
    protected override void Begin() => m_Boss.DoIdle(true);

    protected override IEnumerator<Wait> IPerform() => beam.IShoot(EnemyController.AttackTrack);

    protected override void TidyUp() => beam.Stop();
}
