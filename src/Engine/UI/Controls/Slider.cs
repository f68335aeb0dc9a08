namespace Gildrun.Engine;

/// <summary>A number between two ends, set by dragging its knob along a bar.</summary>
[Requires(typeof(ProgressBar))]
public sealed class Slider : Pressable, IDragHandler
{
    const float KeySteps = 10;

    [Child("Knob")] Rect? m_Knob = null;

    float m_Value;

    public Slider() => Animated = false;

    /// <summary>Told of every real change, also of one made by code.</summary>
    public event Action<float>? Changed;

    public float Min { get; set => SetEnd(out field, value); }
    public float Max { get; set => SetEnd(out field, value); } = 1;
    public bool WholeNumbers { get; set; }

    public float Value
    {
        get => m_Value;
        set => Set(value, tell: true);
    }

    public void SetSilently(float value) => Set(value, tell: false);

    public override void OnPointerDown()
    {
        base.OnPointerDown();
        FollowPointer();
    }

    public void OnDrag(Vector2 way) => FollowPointer();

    internal void Nudge(float way) => Value += way * (WholeNumbers ? 1 : (Max - Min) / KeySteps);

    protected override void OnEnable() => ShowValue();

    private protected override void Use() { }

    void SetEnd(out float end, float value)
    {
        end = value;
        Value = m_Value;
    }

    void FollowPointer()
    {
        if (!Interactable) return;

        float half = (m_Knob?.Width ?? 0) / 2;
        var way = Rect.Area;
        Value = Maths.Lerp(Min, Max, Maths.InverseLerp(way.Min.X + half, way.Max.X - half, Object.ToLocal(Controls.Pointer).X));
    }

    void Set(float value, bool tell)
    {
        float before = m_Value;
        m_Value = MathF.Max(Min, MathF.Min(Max, WholeNumbers ? MathF.Round(value) : value));
        ShowValue();
        if (tell && IsLive && m_Value != before) Changed?.Invoke(m_Value);
    }

    void ShowValue()
    {
        float share = Maths.InverseLerp(Min, Max, m_Value);
        Get<ProgressBar>()?.Value = share;
        m_Knob?.AnchorMin = new Vector2(share, 0.5f);
        m_Knob?.AnchorMax = new Vector2(share, 0.5f);

        // All of the knob stays on the bar, and can be taken hold of.
        m_Knob?.Pivot = new Vector2(share, 0.5f);
    }
}
