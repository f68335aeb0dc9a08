namespace Gildrun.Battle.Bosses;

/// <summary>The boss plays one clip, and acts at its event.</summary>
public sealed class DoSomethingBehavior(BossController boss, string animationName, string eventName) : BossBehavior(boss)
{
    public Action? OnDoSomething;

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventName);

    protected override IEnumerator<Wait> IPerform()
    {
        yield return Play(animationName, eventName, OnDoSomething);
    }
}
