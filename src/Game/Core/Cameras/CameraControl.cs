using System.Numerics;

namespace Gildrun.Core;

/// <summary>Glides a camera rig to a place, and shakes it. It takes frames only while it does either.</summary>
public sealed class CameraControl : Component
{
    /// <summary>A leg of a shake ends when it has come this near its point, as a share of the intensity.</summary>
    const float NearEnough = 0.2f;

    public float MoveSpeed = 10;
    public float SnapDistance = 0.25f;

    /// <summary>What moves, and what shakes on it; left out, this object.</summary>
    public SceneObject? MainAxis;
    public SceneObject? ShakeAxis;

    Vector2 m_Goal;
    float m_GoalSpeed;
    Vector2 m_Rest;
    Vector2 m_ShakePoint;
    float m_ShakeIntensity;
    float m_ShakeSpeed;
    int m_LegsLeft;

    public bool IsMoving { get; private set; }
    public bool IsShaking { get; private set; }

    SceneObject Mover => MainAxis ?? Object;
    SceneObject Shaker => ShakeAxis ?? Object;

    /// <summary>Glides by a way; a speed of 0 means <see cref="MoveSpeed"/>.</summary>
    public void Move(float dx, float dy, float speed = 0)
    {
        m_Goal = Position + new Vector2(dx, dy);
        m_GoalSpeed = speed > 0 ? speed : MoveSpeed;
        Enabled = IsMoving = true;
    }

    public void SetPosition(float x, float y) => Mover.Position = new Vector2(x, y);

    /// <summary>Darts to so many points and ends at rest. Unless forced, only if the player has shaking on.</summary>
    public void Shake(float intensity, float speed, int count, bool force = false)
    {
        if (!force && !GameSetting.getInstance().SHAKE_CAM) return;
        if (intensity <= 0 || speed <= 0) return;

        if (!IsShaking) m_Rest = Shaker.LocalPosition;
        m_ShakeIntensity = intensity;
        m_ShakeSpeed = speed;
        m_LegsLeft = count;
        m_ShakePoint = NextShakePoint();
        Enabled = IsShaking = true;
    }

    protected override void OnFrame()
    {
        if (IsMoving) Glide();
        if (IsShaking) ShakeOn();
        Enabled = IsMoving || IsShaking;
    }

    void Glide()
    {
        var reached = Maths.MoveTowards(Mover.Position, m_Goal, Clock.Delta * m_GoalSpeed);
        IsMoving = reached != m_Goal && Vector2.Distance(reached, m_Goal) >= SnapDistance;
        Mover.Position = IsMoving ? reached : m_Goal;
    }

    void ShakeOn()
    {
        Shaker.LocalPosition = Maths.MoveTowards(Shaker.LocalPosition, m_ShakePoint, Clock.Delta * m_ShakeSpeed);
        if (Vector2.Distance(Shaker.LocalPosition, m_ShakePoint) >= m_ShakeIntensity * NearEnough) return;

        m_LegsLeft--;
        IsShaking = m_LegsLeft > 0;
        m_ShakePoint = m_LegsLeft > 1 ? NextShakePoint() : m_Rest;
        if (!IsShaking) Shaker.LocalPosition = m_Rest;
    }

    Vector2 NextShakePoint() => m_Rest + new Vector2(Dice.Range(-1f, 1f), Dice.Range(-1f, 1f)) * m_ShakeIntensity;
}
