/*
 * Carries a bullet or an arrow along a straight line; Fly must follow each spawn, as it sets the
 * meadow, the course and the end that OnFrame waits for.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Flies straight until its time is up; an arrow hurts the enemies that it passes through.</summary>
public sealed class MeadowShot : Component
{
    public float Speed = 4;
    public float Seconds = 4;

    [Child] Body m_Body = null!;

    Meadow m_Meadow = null!;
    float m_EndsAt;

    public void Fly(Meadow meadow, Vector2 way)
    {
        m_Meadow = meadow;
        // With Seconds at 4 it lasts 2.4 to 4 seconds, so shots fired together don't all end in
        // one frame.
        m_EndsAt = Clock.Time + Seconds * Dice.Range(0.6f, 1f);
        Object.Right = way;
        m_Body.Velocity = way.Normalized() * Speed;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Layer == Layer.Enemy) other.Get<MeadowEnemy>()?.TakeHit();
    }

    protected override void OnFrame()
    {
        if (Clock.Time < m_EndsAt) return;
        // Before the despawn, as the meadow still reads the shot's template.
        m_Meadow.OnShotEnded(this);
        TrashMan.despawn(Object);
    }
}
