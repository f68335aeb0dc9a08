namespace Gildrun.Battle.Bosses;

/// <summary>The boss takes up a pose, holds it for a while and lets go: three clips with one prefix.</summary>
public class WaitAndDoStuffBehavior(BossController boss, string animationName, float activityTime) : BossBehavior(boss)
{
    public Action? OnStartDoSomething, OnDoSomething, OnEndDoSomething;

    public bool isDoing { get; private set; }

    public void EndDoSomethingImmediate() => isDoing = false;

    public override IEnumerable<string> Check() => NeedsPhases(animationName);

    protected override IEnumerator<Wait> IPerform()
    {
        OnStartDoSomething?.Invoke();
        yield return Play($"{animationName}_start");

        isDoing = true;
        m_Boss.Loop($"{animationName}_loop", animationTimeScale);
        OnDoSomething?.Invoke();
        for (float held = 0; held < activityTime && isDoing; held += Clock.Delta) yield return Wait.NextFrame;

        isDoing = false;
        OnEndDoSomething?.Invoke();
        yield return Play($"{animationName}_end");
    }

    protected override void TidyUp() => isDoing = false;
}
