namespace Gildrun.Battle.Bosses;

/// <summary>The boss takes up a pose, holds it for a while and lets go: three clips with one prefix.</summary>
public class WaitAndDoStuffBehavior(BossController boss, string animationName, float activityTime = 0) : BossBehavior(boss)
{
    public Action? OnStartDoSomething, OnDoSomething, OnEndDoSomething;

    Routine? m_Activity;

    public bool isDoing => m_Activity is { IsRunning: true };

    public void EndDoSomethingImmediate() => m_Activity?.Stop();

    public override IEnumerable<string> Check() => NeedsPhases(animationName);

    /// <summary>What it does in the pose, which it holds for as long as this takes.</summary>
    protected virtual IEnumerator<Wait> IActivity()
    {
        yield return Wait.Seconds(activityTime);
    }

    protected override IEnumerator<Wait> IPerform()
    {
        OnStartDoSomething?.Invoke();
        yield return Play($"{animationName}_start");

        m_Boss.Loop($"{animationName}_loop", animationTimeScale);
        m_Activity = m_Boss.Run(IActivity());
        OnDoSomething?.Invoke();
        yield return Wait.For(m_Activity);

        OnEndDoSomething?.Invoke();
        yield return Play($"{animationName}_end");
    }

    protected override void TidyUp() => EndDoSomethingImmediate();
}
