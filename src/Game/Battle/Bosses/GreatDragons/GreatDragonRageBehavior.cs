using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>The dragon works itself into a rage, whose clip then lies over all that it does until the rage ends.</summary>
public sealed class GreatDragonRageBehavior(BossController boss, string animationName) : BossBehavior(boss)
{
    const int Track = EnemyController.AttackTrack;

    public Action? OnEnterRage;

    public void EndRageAnimation() => Figure.Play($"{animationName}_end", track: Track).OnCompleted(() => Figure.ClearTrack(Track));

    public override IEnumerable<string> Check() => NeedsPhases(animationName);

    protected override IEnumerator<Wait> IPerform()
    {
        var start = Figure.Play($"{animationName}_start", track: Track);
        Figure.Queue($"{animationName}_loop", loop: true, track: Track);
        BossSounds.Roar();
        InGameManager.ShakeCamBig();
        OnEnterRage?.Invoke();
        yield return Wait.Seconds(start.Seconds);
    }
}
