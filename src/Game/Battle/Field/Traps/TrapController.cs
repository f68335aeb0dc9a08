using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>A hazard on the ground, which waits for the hero to step on it.</summary>
public class TrapController : Component
{
    /// <summary>The spot that it stands on, and that spot's tile.</summary>
    public int m_TrapID, m_GroupID;

    public event Action<TrapController>? OnTrapEnd;

    /// <summary>Whether it is armed.</summary>
    public bool IS_ACTIVE { get; protected set; }

    public virtual void ClearCallback() => OnTrapEnd = null;

    public virtual void ActiveTrap() => IS_ACTIVE = true;

    public virtual void DeActiveTrap() => IS_ACTIVE = false;

    /// <summary>Takes it off the field.</summary>
    public virtual void EndTrap()
    {
        if (!Object.ActiveSelf) return;
        DeActiveTrap();
        OnTrapEnd?.Invoke(this);

        // In the pool it must not keep its map alive.
        ClearCallback();
        TrashMan.despawn(Object);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (IS_ACTIVE && Victims.HeroOf(other) is { } hero) OnHeroEnter(hero);
    }

    /// <summary>The hero has stepped on it while it is armed.</summary>
    protected virtual void OnHeroEnter(HeroController hero) { }
}
