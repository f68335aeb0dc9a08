namespace Gildrun.Engine;

/// <summary>Shows a part of its first child, which is moved by dragging and by the wheel.</summary>
public sealed partial class ScrollView : Mask, IDragHandler
{
    internal const float WheelStep = 110;

    /// <summary>Less than this out of view is a list's edge, and not worth a key.</summary>
    internal const float Sliver = 40;

    const float MarkRoom = 12;

    const float RestingSpeed = 1;

    // What is left of a speed after one second, and how fast what was pulled too far comes back.
    const float Coasting = 0.135f, SpringRate = 14;
    const float OverpullShare = 0.4f, SpeedSmoothing = 0.5f;

    static readonly Color s_ThumbColor = Color.FromHex(0xa98a68, 0.6f);

    Vector2 m_Scrolled;
    Vector2? m_Goal;
    Tween? m_Gliding;

    /// <summary>Told whenever the content has moved.</summary>
    public event Action? Moved;

    public event Action? DragStarted;

    /// <summary>Scrolls sideways instead of up and down.</summary>
    public bool Horizontal { get; set; }

    /// <summary>Off leaves the scrolling to code.</summary>
    public bool Interactable { get; set; } = true;

    public Rect? Content => Object.Children.Count > 0 ? Object.Children[0].Get<Rect>() : null;

    /// <summary>How far the view has gone into the content from its upper left corner, rightwards and downwards.</summary>
    [NotCopied]
    public Vector2 Scrolled
    {
        get => m_Scrolled;
        set
        {
            Layouts.Rebuild();
            Stop();
            MoveTo(Clamped(value));
        }
    }

    /// <summary>The most that can be scrolled.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, (Content?.Size ?? Vector2.Zero) - Rect.Size) * Along;

    /// <summary>How fast <see cref="Scrolled"/> changes, in units a second.</summary>
    [NotCopied]
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    // Beside the list nothing can come into view but the keys' mark around what is as wide as the list, and before its first line only the
    // mark around that.
    private protected override Area Shown
    {
        get
        {
            var aside = (Vector2.One - Along) * MarkRoom;
            var before = Vector2.Clamp(new Vector2(MarkRoom) - m_Scrolled, Vector2.Zero, new Vector2(MarkRoom)) * Along;
            return new(Rect.Area.Min - aside - before * Vector2.UnitX, Rect.Area.Max + aside + before * Vector2.UnitY);
        }
    }

    Vector2 Along => Horizontal ? Vector2.UnitX : Vector2.UnitY;

    /// <summary>Ends any coasting and gliding.</summary>
    public void Stop()
    {
        Velocity = Vector2.Zero;
        m_Goal = null;
        m_Gliding?.Kill();
    }

    internal bool IsEasing => m_Goal is not null;

    public bool TakesDrag(Vector2 way) => Interactable && Range != Vector2.Zero && MathF.Abs(way.X) > MathF.Abs(way.Y) == Horizontal;

    public void OnDragStart()
    {
        Stop();
        IsDragging = true;
        DragStarted?.Invoke();
    }

    public void OnDrag(Vector2 way)
    {
        var local = Object.ToLocal(way) - Object.ToLocal(Vector2.Zero);
        var step = new Vector2(-local.X, local.Y) * Along;
        if (Clock.RealDelta > 0) Velocity = Vector2.Lerp(Velocity, step / Clock.RealDelta, SpeedSmoothing);

        var inside = Clamped(m_Scrolled + step) - Clamped(m_Scrolled);
        MoveTo(m_Scrolled + inside + (step - inside) * OverpullShare);
    }

    public void OnDragEnd() => IsDragging = false;

    public override void AfterPaint(Painter painter)
    {
        base.AfterPaint(painter);
        DrawThumb(painter);
    }

    internal void TurnWheel(float notches)
    {
        if (Interactable && Range != Vector2.Zero) EaseTo((m_Goal ?? m_Scrolled) - Along * notches * WheelStep);
        else Object.Parent?.GetInParent<ScrollView>()?.TurnWheel(notches);
    }

    /// <summary>Moves without ending what is going on: for content that grew or shrank before the part in view.</summary>
    internal void Shift(Vector2 way)
    {
        m_Goal += way;
        MoveTo(m_Scrolled + way);
    }

    protected override void OnEnable() => PlaceContent();

    protected override void OnDisable()
    {
        IsDragging = false;
        Velocity = Vector2.Zero;
    }

    protected override void OnLateFrame()
    {
        PlaceContent();
        if (IsDragging) return;

        float seconds = MathF.Min(Clock.RealDelta, Clock.LongestFrame), pull = 1 - MathF.Exp(-SpringRate * seconds);
        var next = m_Scrolled + Velocity * seconds;
        var goal = Clamped(m_Goal ?? next);
        Velocity *= goal == next ? MathF.Pow(Coasting, seconds) : (1 - pull) * (1 - pull);
        if (Velocity.Length() < RestingSpeed) Velocity = Vector2.Zero;

        bool arrived = Vector2.Distance(next, goal) < 0.5f;
        if (arrived) m_Goal = null;
        MoveTo(arrived ? goal : Vector2.Lerp(next, goal, pull));
    }

    Vector2 Clamped(Vector2 scrolled) => Vector2.Clamp(scrolled, Vector2.Zero, Range);

    void EaseTo(Vector2 goal)
    {
        Stop();
        m_Goal = Clamped(goal);
    }

    void MoveTo(Vector2 scrolled)
    {
        if (scrolled == m_Scrolled) return;
        m_Scrolled = scrolled;
        PlaceContent();
        Log.Guard("Telling of scrolling", Moved);
    }

    void PlaceContent() => Content?.Place(-m_Scrolled, Rect.Size * (Vector2.One - Along));

    // Says that there is more, and how much: a mouse has no other way to find out.
    void DrawThumb(Painter painter)
    {
        const float Thickness = 4, Inset = 6, Shortest = 32;
        if (Horizontal || Range.Y <= 0) return;

        float track = Rect.Height - 2 * Inset, length = MathF.Max(Shortest, track * Rect.Height / (Rect.Height + Range.Y));
        var top = Rect.Area.Max - new Vector2(-1, Inset + (track - length) * Maths.Clamp01(m_Scrolled.Y / Range.Y));
        painter.Fill(new Area(top - new Vector2(0, length), top + new Vector2(Thickness, 0)), Object.ToWorld, s_ThumbColor);
    }
}
