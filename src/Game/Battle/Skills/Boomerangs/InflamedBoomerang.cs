using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>One blade of a pair: it circles clockwise round where it began, further and further out.</summary>
public sealed class InflamedBoomerang : SkillProjectile
{
    /// <summary>The share of its speed at which it moves outward.</summary>
    const float Drift = 0.5f;

    public float m_Duration = 3;
    public float m_TurnsPerSecond = 0.75f;

    Vector2 m_Middle;
    float m_Age;

    public override void ResetData()
    {
        base.ResetData();
        m_Middle = Position;
        m_Age = 0;
        LiveFor(Extended(m_Duration));
    }

    // Steered by its speed rather than placed, so that it meets all that lies on its way.
    protected override void OnPhysicsStep()
    {
        m_Age += Clock.Delta;
        var next = m_Middle + m_MoveDirection.Rotated(-360 * m_TurnsPerSecond * m_Age) * m_Speed * Drift * m_Age;
        m_Rigidbody.Velocity = (next - Position) / Clock.Delta;
    }
}
