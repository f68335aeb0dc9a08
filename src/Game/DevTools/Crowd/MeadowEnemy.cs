/*
 * Chases the hero at a steady speed and counts down the hits that it can still take. Enter must
 * follow each spawn, as it sets the meadow that the other methods read and renews what a pooled
 * enemy kept from its last life.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Walks at the hero, flashes when an arrow strikes it, and falls after some.</summary>
public sealed class MeadowEnemy : Component
{
    const float Speed = 1.3f;
    const float FlashSeconds = 0.15f;

    [Child] Body m_Body = null!;
    [Child] Figure m_Figure = null!;

    Meadow m_Meadow = null!;
    int m_HitsLeft;

    public void Enter(Meadow meadow)
    {
        m_Meadow = meadow;
        // Read once, so a new Load changes only enemies that enter later.
        m_HitsLeft = meadow.Load.HitsToKill;
        m_Figure.Flash = 0;
    }

    public void TakeHit()
    {
        m_Figure.Flash = 1;
        m_Meadow.ShowHit(Position + new Vector2(0, 0.8f));
        // With HitsToKill at 2, the first hit leaves 1 and returns; the second leaves 0 and kills.
        if (--m_HitsLeft > 0) return;
        // Before the despawn, as the meadow still reads the position.
        m_Meadow.OnEnemyDied(this);
        TrashMan.despawn(Object);
    }

    protected override void OnPhysicsStep()
    {
        var way = m_Meadow.Hero.Position - Position;
        m_Body.Velocity = way.Normalized() * Speed;
        m_Figure.FacesLeft = way.X < 0;
    }

    protected override void OnFrame() => m_Figure.Flash = Maths.MoveTowards(m_Figure.Flash, 0, Clock.Delta / FlashSeconds);
}
