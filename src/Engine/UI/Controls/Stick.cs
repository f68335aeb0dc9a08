namespace Gildrun.Engine;

/// <summary>The on-screen stick: a press anywhere in its rectangle steers <see cref="Controls.Axis"/>.</summary>
public sealed class Stick : Control, IPressHandler
{
    const float DeadZone = 0.06f, RiseSeconds = 0.08f, FadeSeconds = 0.3f;

    static Stick? s_Shown;

    [Child("Base")] SceneObject m_Base = null!;
    [Child("Knob")] SceneObject m_Knob = null!;

    Vector2 m_Rest;
    bool m_IsSetAside;

    public JoystickType Mode { get; set; } = JoystickType.Floating;

    /// <summary>How far the knob goes.</summary>
    public float Reach { get; set; } = 64;

    public bool IsHeld { get; private set; }

    /// <summary>Whether arrows and pad belong to a stick now, and not to the choice of controls.</summary>
    internal static bool IsSteering => s_Shown is { IsLive: true } stick && Canvas.Reaches(stick.Rect);

    /// <summary>Where a press steers now.</summary>
    internal static SceneObject? Field => IsSteering ? s_Shown?.Object : null;

    /// <summary>Whether there is a game to steer, even if it has not begun, or stands still behind a dialog.</summary>
    internal static bool IsOnField => s_Shown is { IsDestroyed: false };

    Group Looks => field ??= m_Base.GetOrAdd<Group>();

    public void OnPointerDown()
    {
        IsHeld = true;
        m_IsSetAside = false;
        m_Rest = m_Base.LocalPosition;
        if (Mode != JoystickType.Fixed) m_Base.Position = Controls.PressPoint;
        Steer();
    }

    public void OnPointerUp() => Release();

    /// <summary>Returns to rest; only a new press steers again.</summary>
    public void Release()
    {
        if (!IsHeld) return;
        IsHeld = false;
        Controls.Stick = Vector2.Zero;
        m_Base.LocalPosition = m_Rest;
        if (Mode != JoystickType.Fixed) Looks.Opacity = 0;
    }

    protected override void OnEnable() => s_Shown = this;

    protected override void OnDisable() => Release();

    protected override void OnFrame()
    {
        if (!IsHeld) Pointing.TakeOver(Object);
        if (IsHeld) Steer();
        m_Knob.LocalPosition = Controls.Axis * Reach;

        // It must not hide the field from one who steers otherwise. Only a fixed stick needs to be found before it is pressed.
        m_IsSetAside |= !IsHeld && Controls.Axis != Vector2.Zero;
        bool isShown = IsHeld || Mode == JoystickType.Fixed && !m_IsSetAside;
        Looks.Opacity = Maths.MoveTowards(Looks.Opacity, isShown ? 1 : 0, Clock.RealDelta / (isShown ? RiseSeconds : FadeSeconds));
    }

    void Steer()
    {
        var way = (Controls.Pointer - m_Base.Position) / Reach;
        if (Mode == JoystickType.Dynamic) m_Base.Position += (way - way.Limited(1)) * Reach;
        Controls.Stick = way.Length() < DeadZone ? Vector2.Zero : way.Limited(1);
    }

    [OnReset]
    static void Reset() => s_Shown = null;
}
