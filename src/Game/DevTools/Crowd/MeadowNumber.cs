/*
 * Lifts a number for 0.4 seconds and then gives it back to the pool; Rise sets the time anew after
 * each spawn.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>A damage number that rises and fades.</summary>
public sealed class MeadowNumber : Component
{
    const float Seconds = 0.4f;
    const float Speed = 1.5f;

    [Child] WorldText m_Text = null!;

    float m_SecondsLeft;

    public void Rise(int amount)
    {
        m_SecondsLeft = Seconds;
        m_Text.SetNumber(amount);
    }

    protected override void OnFrame()
    {
        m_SecondsLeft -= Clock.Delta;
        Position += new Vector2(0, Speed * Clock.Delta);
        // Stays opaque for the first half, then fades: at 0.2 seconds left the value is 1, at 0.1
        // it is 0.5.
        m_Text.Opacity = Maths.Clamp01(2 * m_SecondsLeft / Seconds);
        if (m_SecondsLeft <= 0) TrashMan.despawn(Object);
    }
}
