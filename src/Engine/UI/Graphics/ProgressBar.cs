namespace Gildrun.Engine;

/// <summary>A track that is filled from the left, with round ends at any length.</summary>
public sealed class ProgressBar : Graphic
{
    const float FollowSeconds = 0.25f, TraceSeconds = 0.3f;

    float m_Value, m_Shown, m_Trace;
    Tween? m_Following;

    public Picture? Track { get; set; }
    public Picture? Filling { get; set; }

    /// <summary>What is seen of the track around the filling.</summary>
    public float Inset { get; set; } = 4;

    /// <summary>Covers the filling's own colour, as far as its alpha says.</summary>
    public Color Wash { get; set; } = Color.Clear;

    /// <summary>Whether what <see cref="Follow"/> takes away stays white for a moment.</summary>
    public bool Traces { get; set; }

    /// <summary>How full it is, from 0 to 1; setting it shows at once.</summary>
    public float Value
    {
        get => m_Value;
        set
        {
            m_Following?.Kill();
            m_Value = m_Shown = m_Trace = Share(value);
        }
    }

    /// <summary>The first label on it.</summary>
    public Label? Caption => Object.GetInChildren<Label>(includeHidden: true);

    /// <summary>Takes a new value and glides there.</summary>
    public void Follow(float value)
    {
        if (Share(value) == m_Value) return;

        m_Following?.Kill();
        m_Value = Share(value);
        m_Following = Tween.Sequence(Object)
            .Append(Tween.Value(m_Shown, m_Value, FollowSeconds, shown => m_Shown = shown))
            .Insert(TraceSeconds, Tween.Value(m_Trace, m_Value, FollowSeconds, trace => m_Trace = trace))
            .InRealTime();
    }

    protected override void Draw(Painter painter)
    {
        if (Track is not null) painter.Stretch(Track, Rect.Area, Object.ToWorld, Color);
        var inner = Rect.Area.Grown(-Inset);
        if (Traces && m_Trace > m_Shown) painter.FillBar(Filling, inner, m_Trace, Object.ToWorld, Color, wash: Color.White);
        painter.FillBar(Filling, inner, m_Shown, Object.ToWorld, Color, Wash);
    }

    static float Share(float value) => float.IsNaN(value) ? 0 : Maths.Clamp01(value);
}
