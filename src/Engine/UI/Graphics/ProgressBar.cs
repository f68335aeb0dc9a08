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
        if (Traces && m_Trace > m_Shown)
        {
            var flash = painter.Flash;
            painter.Flash = Color.White;
            DrawFilling(painter, m_Trace);
            painter.Flash = flash;
        }
        DrawFilling(painter, m_Shown);
    }

    static float Share(float value) => float.IsNaN(value) ? 0 : Maths.Clamp01(value);

    void DrawFilling(Painter painter, float share)
    {
        if (Filling is null || share <= 0) return;

        var inner = Rect.Area.Grown(-Inset);
        var size = new Vector2(MathF.Max(inner.Height, inner.Width * share), inner.Height);
        painter.Stretch(Filling, new Area(inner.Min, inner.Min + size), Object.ToWorld, Color);
    }
}
