using System.Numerics;

namespace Gildrun.Battle.Modes;

/// <summary>A ball between walls: Z and X turn its aim, C sends it off.</summary>
public sealed class BouncingBullet : Component
{
    const float TurnDegrees = 5, Speed = 15;

    [Child] SceneObject m_ShotDirCenter = null!;
    [Child] SceneObject m_ShotDirObj = null!;
    [Child] Body m_Rigibody = null!;

    bool m_GiveVelocity;

    public Vector2 Ball => m_Rigibody.Position;

    protected override void OnFrame()
    {
        if (TextField.Editing is not null) return;

        if (Controls.Held(Key.X)) m_ShotDirCenter.Rotation -= TurnDegrees;
        if (Controls.Held(Key.Z)) m_ShotDirCenter.Rotation += TurnDegrees;
        m_GiveVelocity |= Controls.Pressed(Key.C);
    }

    protected override void OnPhysicsStep()
    {
        // The aim goes with the ball, so that it can be sent off again from wherever it is.
        m_ShotDirCenter.Position = m_Rigibody.Position;
        if (!m_GiveVelocity) return;

        m_GiveVelocity = false;
        m_Rigibody.Velocity = (m_ShotDirObj.Position - m_ShotDirCenter.Position).Normalized() * Speed;
    }
}
