using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss is on its feet, playing the clip that it moves with.</summary>
public abstract class WalkBehavior(BossController boss) : BossBehavior(boss)
{
    public Action? OnStartMove;

    public override IEnumerable<string> Check() => m_Boss.Needs(m_Boss.GetAnimMove());

    protected override void Begin()
    {
        OnStartMove?.Invoke();
        m_Boss.m_CurrentState = ZombieState.Run;
        m_Boss.DoAnimMove(animationTimeScale);
    }
}
