using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss holds a pose of three clips while waves of points are handed out over its arena. Give it no time limit.</summary>
public abstract class PointWavesBehavior(BossController boss, string animationName, int randomSummonCount, int randomSummonTime)
    : WaitAndDoStuffBehavior(boss, animationName)
{
    /// <summary>Before the first wave, and after the pause of the last.</summary>
    const float Calm = 1;

    public float m_SummonWaveCD = 2.5f;

    protected abstract void Drop(Vector2 point);

    protected override void Begin() => BossSounds.WindUp();

    protected override IEnumerator<Wait> IActivity()
    {
        yield return Wait.Seconds(Calm);
        if (ArenaPoints.Arena is null) yield break;
        yield return Wait.For(ArenaPoints.IWaves(m_Boss, randomSummonCount, randomSummonTime, m_SummonWaveCD, Drop));
        yield return Wait.Seconds(Calm);
    }
}
