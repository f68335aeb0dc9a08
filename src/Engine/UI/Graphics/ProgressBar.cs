namespace Gildrun.Engine;

/// <summary>A track that is filled from the left, with round ends at any length.</summary>
public sealed class ProgressBar : Graphic
{
    const float FollowSeconds = 0.25f, TraceSeconds = 0.3f;

    // A glide is worked out when it is drawn, so that a bar can take hundreds of values a second without garbage.
    float m_Value, m_ShownFrom, m_TraceFrom, m_Since;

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
        set => m_Value = m_ShownFrom = m_TraceFrom = Share(value);
    }

    /// <summary>The first label on it.</summary>
    public Label? Caption => Object.GetInChildren<Label>(includeHidden: true);

    float Shown => Glided(m_ShownFrom, delay: 0);
    float Trace => Glided(m_TraceFrom, TraceSeconds);

    /// <summary>Takes a new value and glides there.</summary>
    public void Follow(float value)
    {
        if (Share(value) == m_Value) return;

        m_ShownFrom = Shown;
        m_TraceFrom = Trace;
        m_Value = Share(value);
        m_Since = Clock.RealTime;
    }

    protected override void Draw(Painter painter)
    {
        if (Track is not null) painter.Stretch(Track, Rect.Area, Object.ToWorld, Color);
        var inner = Rect.Area.Grown(-Inset);
        if (Traces && Trace > Shown) painter.FillBar(Filling, inner, Trace, Object.ToWorld, Color, wash: Color.White);
        painter.FillBar(Filling, inner, Shown, Object.ToWorld, Color, Wash);
    }

    static float Share(float value) => float.IsNaN(value) ? 0 : Maths.Clamp01(value);

    float Glided(float from, float delay)
    {
        float left = 1 - Maths.Clamp01((Clock.RealTime - m_Since - delay) / FollowSeconds);
        return Maths.Lerp(m_Value, from, left * left);
    }
}
