/*
 * Grows, holds in a loop, withers after the given seconds and then returns to the pool. ActiveTrap
 * has to be called after each spawn, since it starts both the clips and the timer.
 */
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>The vines around a rooted hero.</summary>
public sealed class ThornvineTrapEffect : Component
{
    const string Grow = "attack_start", Hold = "attack_loop", Wither = "attack_end";

    [Child] Figure m_Figure = null!;

    public void ActiveTrap(float seconds)
    {
        PlayAnimAttack();
        After(nameof(PlayAnimDie), seconds, PlayAnimDie);
    }

    public void EndTrap() => TrashMan.despawn(Object);

    protected override IEnumerable<string> Check() => m_Figure.Lacks(Grow, Hold, Wither);

    void PlayAnimAttack()
    {
        m_Figure.Rest();
        m_Figure.Play(Grow);
        m_Figure.Queue(Hold, loop: true);
    }

    /// <summary>
    /// The given seconds are over when this starts, so the vines stay in view for the length of
    /// this clip besides.
    /// </summary>
    void PlayAnimDie() => m_Figure.Play(Wither).OnCompleted(EndTrap);
}
