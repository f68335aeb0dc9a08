using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>A pair of burning blades: it turns clockwise on its spot, while they move apart, one to either side.</summary>
public sealed class InflamedBase : SkillProjectile
{
    /// <summary>The share of their speed at which the blades move outward.</summary>
    const float Drift = 0.5f;

    public float m_Duration = 3;
    public float m_TurnsPerSecond = 0.75f;
    [Child] InflamedBoomerang m_Boomerang = null!;
    [Child] InflamedBoomerang m_Boomerang2 = null!;
    float m_BladeSpeed;
    float m_Age;

    public void StartMoving(float speed)
    {
        m_BladeSpeed = speed;
        m_Age = 0;
        Begin(Extended(m_Duration));
        m_Boomerang.StartMove(this);
        m_Boomerang2.StartMove(this);
    }

    // Only the blades have bodies.
    protected override void OnCreate() { }

    protected override void OnPhysicsStep()
    {
        m_Age += Clock.Delta;
        var apart = Vector2.UnitX.Rotated(-360 * m_TurnsPerSecond * m_Age) * m_BladeSpeed * Drift * m_Age;
        m_Boomerang.MoveTo(Position + apart);
        m_Boomerang2.MoveTo(Position - apart);
    }
}
