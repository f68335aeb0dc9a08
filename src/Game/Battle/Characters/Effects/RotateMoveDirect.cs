using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>Turns its object to the way that it has gone since the last look.</summary>
public sealed class RotateMoveDirect : Component
{
    /// <summary>The seconds between two looks; with 0 it looks each frame.</summary>
    public float m_DeltaTime;

    Vector2 m_OldPos;
    float m_SinceLook;

    protected override void OnEnable()
    {
        m_OldPos = Position;
        m_SinceLook = 0;
    }

    protected override void OnLateFrame()
    {
        m_SinceLook += Clock.Delta;
        if (m_SinceLook < m_DeltaTime || Clock.Delta == 0) return;

        Object.Rotation = (Position - m_OldPos).Angle();
        m_OldPos = Position;
        m_SinceLook = 0;
    }
}
