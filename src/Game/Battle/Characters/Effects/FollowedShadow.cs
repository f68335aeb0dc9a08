using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>The shadow of something that jumps: it stays on the ground line, and shrinks or goes as its owner rises.</summary>
public sealed class FollowedShadow : Component
{
    const float GoneAt = 5, Smallest = 0.3f, SeenUpTo = 2;

    public SceneObject? m_Target;
    public bool m_ScaleWhenJump = true;

    /// <summary>The height of the ground in the world.</summary>
    public float m_GroundLine;

    [Child] SceneObject m_Look = null!;

    protected override void OnLateFrame()
    {
        if (m_Target == null)
        {
            m_Look.Hide();
            return;
        }

        float height = m_Target.Position.Y - m_GroundLine;
        Position = m_Target.Position with { Y = m_GroundLine };
        m_Look.SetActive(m_ScaleWhenJump || height <= SeenUpTo);
        if (m_ScaleWhenJump) Object.LocalScale = new Vector2(Math.Clamp(1 - height / GoneAt, Smallest, 1));
    }
}
