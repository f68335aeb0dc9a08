using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Lets the bats below it spiral out of its middle when it is shown, and then circle it, each facing its way.</summary>
public sealed class BatSwarm : Component
{
    public float m_Radius = 1;
    public float m_DegreesPerSecond = 180;

    /// <summary>How long they take to reach the circle.</summary>
    public float m_SecondsOut = 0.3f;

    /// <summary>How far each strays in and out of the circle, as a share of its radius.</summary>
    public float m_Flutter;

    [Child] Figure[] m_Bats = [];

    float m_Time;

    protected override void OnEnable()
    {
        m_Time = 0;
        Fly();
    }

    protected override void OnFrame()
    {
        m_Time += Clock.Delta;
        Fly();
    }

    void Fly()
    {
        const float FluttersPerSecond = 0.8f, FluttersApart = 0.4f;
        float radius = m_Radius * Maths.InverseLerp(0, m_SecondsOut, m_Time);
        for (int index = 0; index < m_Bats.Length; index++)
        {
            Vector2 outward = Maths.Direction(m_DegreesPerSecond * m_Time + 360f / m_Bats.Length * index);
            float stray = m_Flutter * MathF.Sin(MathF.Tau * (FluttersPerSecond * m_Time + FluttersApart * index));
            m_Bats[index].Object.LocalPosition = outward * radius * (1 + stray);
            m_Bats[index].FacesLeft = outward.Y * m_DegreesPerSecond > 0;
        }
    }
}
