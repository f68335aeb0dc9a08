using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Lies on the ground until the hero comes near, then flies to him.</summary>
public sealed class MeadowDrop : Component
{
    const float Speed = 7;

    Meadow m_Meadow = null!;

    // Switched off while it lies, so that thousands of them cost nothing.
    public void Lay(Meadow meadow)
    {
        m_Meadow = meadow;
        Enabled = false;
    }

    public void TakeOff()
    {
        if (Enabled) return;
        Enabled = true;
        m_Meadow.OnDropTookOff();
    }

    protected override void OnTriggerEnter(Collider other) => TakeOff();

    protected override void OnFrame()
    {
        var goal = m_Meadow.Hero.Muzzle;
        Position = Maths.MoveTowards(Position, goal, Speed * Clock.Delta);
        if (Position != goal) return;
        m_Meadow.OnDropCollected();
        TrashMan.despawn(Object);
    }
}
