using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A circle on the ground that fills up, and the blow that then hurts whoever is still in it.</summary>
public sealed class MarkedBlow : Component
{
    /// <summary>The radii of the circle as it is painted; it lies flat.</summary>
    static readonly Vector2 s_Painted = new Vector2(100, 62) / Picture.UnitsPerWorldUnit;

    /// <summary>Half its width.</summary>
    public float m_Radius = 1;

    [Child] Particles m_Circle = null!;

    Vector2 m_Place;

    public bool IsLaid => m_Circle.Object.Active;

    public Vector2 Radii => s_Painted * m_Circle.Object.LocalScale * Object.Scale;

    /// <summary>What the blow is booked to: the meteor or claw that bears the mark, else the mark itself.</summary>
    SceneObject Source => Object.GetInParent<EnemyProjectile>()?.Object ?? Object;

    /// <summary>Shows the circle, which is full after so many seconds and stays there whatever its bearer does.</summary>
    public void Lay(Vector2 at, float seconds)
    {
        m_Place = at;
        Position = at;
        m_Circle.Object.LocalScale = new Vector2(m_Radius / s_Painted.X);
        m_Circle.Show();
        m_Circle.Restart();
        m_Circle.Speed = m_Circle.Duration / MathF.Max(seconds, Clock.PhysicsStep);
    }

    public void Lift() => m_Circle.Hide();

    public bool Covers(Vector2 point) => ((point - m_Place) / Radii).LengthSquared() <= 1;

    /// <summary>Lifts the circle, and hurts once.</summary>
    public void Strike(EnemyController owner, float damage, DamType type = DamType.Melee, DamEffectModel effect = default)
    {
        Lift();
        var hit = DamModel.Fresh(damage, type) with { m_Source = Source, m_DamEffect = effect };
        foreach (var hitBox in Physics.OverlapCircle(m_Place, Radii.X, Layer.HeroHitBox))
        {
            if (Covers(hitBox.Bounds.Center)) Victims.Strike(hitBox, hit, owner);
        }
    }

    protected override void OnLateFrame()
    {
        if (IsLaid) Position = m_Place;
    }
}
