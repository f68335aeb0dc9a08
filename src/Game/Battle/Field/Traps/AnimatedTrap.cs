using Gildrun.Battle.Characters;
using Gildrun.Config;

namespace Gildrun.Battle.Field;

/// <summary>A trap that springs once: it plays its last clip, and is gone when that ends.</summary>
public abstract class AnimatedTrap : TrapController
{
    public string m_AnimationIdle = "idle", m_AnimationDie = "die";

    [Child] Figure m_Figure = null!;
    bool m_CanTrap;

    protected static GameConfigManager Tuning => GameConfigManager.getInstance();

    public override void ActiveTrap()
    {
        base.ActiveTrap();
        m_CanTrap = true;
        m_Figure.Rest();
        m_Figure.Play(m_AnimationIdle, loop: true);
    }

    protected override IEnumerable<string> Check() => m_Figure.Lacks(m_AnimationIdle, m_AnimationDie);

    protected override void OnHeroEnter(HeroController hero)
    {
        if (!m_CanTrap) return;
        m_CanTrap = false;
        Spring(hero);
    }

    /// <summary>Does its harm. Unless it lingers, it goes on to <see cref="PlayAnimDie"/>.</summary>
    protected abstract void Spring(HeroController hero);

    protected virtual void OnCompleteDieAnim() => EndTrap();

    protected void PlayAnimDie() => m_Figure.Play(m_AnimationDie).OnCompleted(OnCompleteDieAnim);
}
