namespace Gildrun.Battle.Bosses;

/// <summary>The boss stands and catches its breath.</summary>
public sealed class IdleBehavior(BossController boss) : BossBehavior(boss)
{
    protected override void Begin() => m_Boss.DoIdle(true);
}
