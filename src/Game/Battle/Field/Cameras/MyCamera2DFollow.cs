using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Glides after a target. It rests while the target stays in a dead zone, and keeps within limits.</summary>
public sealed class MyCamera2DFollow : Component
{
    public const float Middle = 0.5f;
    const float CatchUpSeconds = 0.3f, Arrived = 0.1f, WayBack = 15;

    /// <summary>The view that the dead zone is measured by, and the zone's share of it.</summary>
    public float m_CamW = 6.5f, m_CamH = 11.5f, m_DeltaX, m_DeltaY;

    /// <summary>The seconds of smoothing while it is not catching up.</summary>
    public float m_Damping = 1;

    /// <summary>A locked axis travels to its place and stays there.</summary>
    public bool m_LockX, m_LockY;
    public float m_LockXPos, m_LockYPos;

    public bool m_EnableLimitX, m_EnableLimitY;
    public Vector2 m_MinPos, m_MaxPos;

    /// <summary>How far beside its target it looks.</summary>
    public Vector2 Lean;

    SceneObject? m_Target;
    Body? m_TargetBody;
    Axis m_X, m_Y;
    Vector2 m_Ratio = new(Middle);

    Vector2 TargetPlace => (m_TargetBody?.DrawnPosition ?? m_Target?.Position) + Lean ?? Position;

    Vector2 Goal => new Vector2(m_LockX ? m_LockXPos : TargetPlace.X, m_LockY ? m_LockYPos : TargetPlace.Y) + GetCamOffset();

    /// <summary>Where the target stands in the view, from 0 at its left or lower edge to 1.</summary>
    public void SetTargetRatio(float ratioW, float ratioH) => m_Ratio = new Vector2(ratioW, ratioH);

    public Vector2 GetCamOffset() => new Vector2(m_CamW, m_CamH) * (new Vector2(Middle) - m_Ratio);

    /// <summary>Moves the left limit up, to some way behind the target.</summary>
    public void UpdateMinPos() => m_MinPos.X = TargetPlace.X + GetCamOffset().X - WayBack;

    public void StartFollow(SceneObject target)
    {
        m_Target = target;
        m_TargetBody = target.Get<Body>();
        HomeIn();
    }

    public void StopFollow()
    {
        m_Target = null;
        m_TargetBody = null;
    }

    /// <summary>Goes all the way to the target before the dead zone counts again.</summary>
    public void HomeIn() => m_X.IsHome = m_Y.IsHome = false;

    /// <summary>Jumps to the target.</summary>
    public void ForceUpdateOffset()
    {
        m_X = m_Y = default;
        Position = Limited(Goal);
    }

    // Not in the physics step, whose fifty a second would make the world judder.
    protected override void OnLateFrame()
    {
        var at = Position;
        var goal = Goal;
        if (m_Target != null && Clock.Delta > 0)
        {
            float seconds = m_X.IsCatchingUp || m_Y.IsCatchingUp ? CatchUpSeconds : m_Damping;
            at.X = m_X.Step(at.X, goal.X, m_LockX ? 0 : m_CamW * m_DeltaX / 2, seconds);
            at.Y = m_Y.Step(at.Y, goal.Y, m_LockY ? 0 : m_CamH * m_DeltaY / 2, seconds);
        }
        Position = Limited(at);
    }

    Vector2 Limited(Vector2 place)
    {
        var limited = new Area(m_MinPos, m_MaxPos).Clamp(place);
        return new Vector2(m_EnableLimitX ? limited.X : place.X, m_EnableLimitY ? limited.Y : place.Y);
    }

    struct Axis
    {
        public bool IsHome, IsCatchingUp;
        float m_Speed;

        public float Step(float at, float goal, float deadZone, float seconds)
        {
            float gap = MathF.Abs(goal - at);
            if (!IsHome && gap <= Arrived)
            {
                IsHome = true;
                IsCatchingUp = false;
            }
            IsCatchingUp |= gap >= deadZone;
            return IsCatchingUp || !IsHome ? Maths.SmoothDamp(at, goal, ref m_Speed, seconds, Clock.Delta) : at;
        }
    }
}
