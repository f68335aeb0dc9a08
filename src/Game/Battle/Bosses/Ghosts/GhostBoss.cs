namespace Gildrun.Battle.Bosses;

/// <summary>What ghosts share: they never stand still, and fire their gun while they drift after the hero between two tricks.</summary>
public abstract class GhostBoss : BossController
{
    const float LongestChase = 8;

    public override string GetAnimIdle() => GetAnimMove();

    protected BossRotation RotationOf(BossBehavior trick, float shortestChase)
    {
        var chase = new MovingBehavior(this) { Shoots = true };
        return new() { Opening = chase.For(3, LongestChase), Move = chase.For(shortestChase, LongestChase), Attacks = [trick] };
    }
}
