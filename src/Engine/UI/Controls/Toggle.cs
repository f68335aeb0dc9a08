namespace Gildrun.Engine;

/// <summary>Is on or off; a click changes it. Within a <see cref="ToggleGroup"/>, a click only switches it on.</summary>
public class Toggle : Pressable
{
    const float SlideSeconds = 0.12f;

    static readonly Color s_Asleep = new(0.82f, 0.82f, 0.82f);

    [Child("On")] SceneObject? m_WhenOn = null;
    [Child("Off")] SceneObject? m_WhenOff = null;
    [Child("Knob")] Rect? m_Knob = null;

    bool m_IsOn;

    /// <summary>Told of every real change, also of one made by code.</summary>
    public event Action<bool>? Changed;

    /// <summary>Told, after that, of a change to on: what a tab wants to know.</summary>
    public event Action? Chosen;

    public bool IsOn
    {
        get => m_IsOn;
        set => Set(value, tell: true);
    }

    /// <summary>Whether it turns to another page or choice, and does nothing where it is on.</summary>
    internal bool IsTab => Group is not null;

    ToggleGroup? Group => Object.Parent?.GetInParent<ToggleGroup>();

    public void SetSilently(bool on) => Set(on, tell: false);

    // The chosen one of a group answers no click anyway, and keeps its colours.
    public override void BeforePaint(Painter painter)
    {
        base.BeforePaint(painter);
        if (Interactable || IsOn && IsTab) return;

        painter.Grey = 1;
        painter.Tint *= s_Asleep;
    }

    protected override void OnEnable() => ShowState(slide: false);

    private protected override void Use() => IsOn = !IsOn;

    void Set(bool on, bool tell)
    {
        if (on == m_IsOn || (tell && !on && Group?.NeedsOn(this) == true)) return;

        m_IsOn = on;
        ShowState(slide: tell && IsLive);
        foreach (var other in on ? Group?.Toggles ?? [] : [])
        {
            if (!ReferenceEquals(other, this)) other.Set(false, tell);
        }
        if (!tell || !IsLive) return;
        Changed?.Invoke(on);
        if (on) Chosen?.Invoke();
    }

    void ShowState(bool slide)
    {
        m_WhenOn?.SetActive(m_IsOn);
        m_WhenOff?.SetActive(!m_IsOn);
        if (m_Knob is not { } knob) return;

        float x = (m_IsOn ? 1 : -1) * (Rect.Width - knob.Width) / 2;
        Tween.KillAll(knob.Object);
        if (slide) Tween.Value(knob.X, x, SlideSeconds, value => knob.X = value, knob.Object).InRealTime();
        else knob.X = x;
    }
}
