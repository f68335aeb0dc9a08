/*
 * Steers towards the hero's hit box on each physics step, from SetHero until Terminated. Touching
 * a collider tagged as hero ends the flight, as does the end of m_MoveTime in smooth mode. The
 * hero reference doubles as the sign that it is flying.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>A soul that flies into the hero.</summary>
[Requires(typeof(Body))]
public sealed class FXSoul : Component
{
    const float ShrinksForShare = 0.25f, Smallest = 0.025f;
    const float LingersFor = 1;

    /// <summary>It gathers pace and arrives within <see cref="m_MoveTime"/>; otherwise it flies at <see cref="m_Speed"/>.</summary>
    public bool m_SmoothMove = true;
    public float m_MoveTime = 4;
    public float m_Speed = 8;

    [Child] SceneObject m_Look = null!;

    HeroController? m_MainHero;
    float m_Flown;

    public bool IsFlying => m_MainHero != null;

    Body Body => Object.GetOrAdd<Body>();

    public void SetHero(HeroController hero)
    {
        // A soul sent out again while it lingers would otherwise be despawned in mid-flight.
        CancelCalls();
        m_MainHero = hero;
        m_Flown = 0;
        Object.LocalScale = Vector2.One;
        m_Look.Show();
    }

    public void Terminated()
    {
        m_MainHero = null;
        Body.Velocity = Vector2.Zero;
        m_Look.Hide();
        After(nameof(DoDisappear), LingersFor, DoDisappear);
    }

    public void DoDisappear() => TrashMan.despawn(Object);

    protected override void OnPhysicsStep()
    {
        if (m_MainHero == null) return;

        var way = m_MainHero.m_HitBox.Position - Position;
        Object.Rotation = way.Angle();
        m_Flown += Clock.PhysicsStep;
        if (!m_SmoothMove) Body.Velocity = way.Normalized() * m_Speed;
        else if (m_Flown < m_MoveTime) Glide(way, m_Flown / m_MoveTime);
        else Terminated();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (IsFlying && other.Tag == GameTag.HERO) Terminated();
    }

    static float Eased(float share) => (1 - MathF.Cos(MathF.PI * share)) / 2;

    void Glide(Vector2 way, float share)
    {
        // The share is taken of the way still left, not of the whole: halfway through the time,
        // one step covers half the remaining distance.
        Body.MoveTo(Position + way * Eased(share));
        // Shrinking belongs to the last quarter: at share 0.875 the scale is 0.5, and it stops at
        // 0.025.
        Object.LocalScale = new Vector2(MathF.Max(1 - Eased(Maths.InverseLerp(1 - ShrinksForShare, 1, share)), Smallest));
    }
}
