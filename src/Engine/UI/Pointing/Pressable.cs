namespace Gildrun.Engine;

/// <summary>A control that is used by a click or a key. It is drawn swelling under the pointer and giving way when pressed.</summary>
public abstract class Pressable : Control, IPressHandler, IPaintEffect
{
    /// <summary>Nothing answers on less than this, however small its picture is.</summary>
    public const float LeastSize = 72;

    const float PressedScale = 0.9f, HoverScale = 1.04f, Seconds = 0.1f;

    // Around a card, which is a picture of its own, a line is lost that is clear enough around a button.
    const float FocusGap = 2, CardFocusGap = 5, CardFocusThickness = 1.5f, FrameGap = 7, TipsOverMark = 5;

    // From here on, a pale group is one that stands so, and no longer fades.
    const float PaleAt = 0.5f;

    // What stands beside it may lie over the mark, so the marked one also moves.
    const float MarkedSwell = 0.05f, MarkedSeconds = 1.4f;

    // A large card would jump if it changed by the same share as a button.
    const float FullyAnimatedUpTo = 240;

    float m_Scale = 1;

    /// <summary>Told just before any of them does its work; the game makes it sound.</summary>
    public static event Action<Pressable>? Used;

    public bool Interactable { get; set; } = true;

    /// <summary>Off for backdrops, which should not move.</summary>
    public bool Animated { get; set; } = true;

    /// <summary>Whether the arrow keys stop here.</summary>
    public bool Focusable { get; set; } = true;

    /// <summary>Keys that use it while nothing covers it.</summary>
    public Key[] Keys { get; set; } = [];

    /// <summary>What it stands on, where that is larger than itself: the keys' mark lies around it while it is seen.</summary>
    public Rect? Ground { get; set; }

    public bool IsPressed { get; private set; }

    public bool IsUsable => IsLive && Interactable;

    /// <summary>The list in which it stands.</summary>
    internal ScrollView? List => Object.GetInParent<ScrollView>();

    private protected virtual float RestScale => 1;

    bool IsMarked => Focus.Marks(this) || Focus.Asks(this);

    bool IsCard => MathF.Min(Rect.Width, Rect.Height) > FullyAnimatedUpTo;

    bool FillsView => Rect.Width >= Canvas.ViewSize.X && Rect.Height >= Canvas.ViewSize.Y;

    static float MarkedScale => Breathing(MarkedSwell, MarkedSeconds);

    /// <summary>Does what a click does, if it can be used.</summary>
    public void Press()
    {
        if (!IsUsable) return;
        Used?.Invoke(this);
        Use();
    }

    public virtual void OnPointerDown()
    {
        IsPressed = Interactable;
        if (Focusable) Place.Here.Mark(this);
    }

    public virtual void OnPointerUp() => IsPressed = false;

    public void OnPointerClick() => Press();

    public virtual void BeforePaint(Painter painter)
    {
        Swell(painter);

        // Who has pressed too early sees when it will take his press.
        painter.Grey = MathF.Max(painter.Grey, Aim.PauseBefore(this));

        // Behind the control and outside its edge, so that it covers no tag or badge that reaches out. Of a page that any press closes,
        // only a line along the window's edges would show.
        if (!IsMarked || FillsView || Assets.Load<Picture>("Controls/focus") is not { } mark) return;

        // Also what is grey or pale itself has a mark that shines. What fades away takes it along.
        var (grey, tint) = (painter.Grey, painter.Tint);
        painter.Grey = 0;
        painter.Tint = tint.WithAlpha(MathF.Min(1, tint.A / PaleAt));
        var (gap, thickness) = IsCard ? (CardFocusGap, CardFocusThickness) : (FocusGap, 1);
        var area = WithFrame().Grown(gap);
        painter.Stretch(mark, new Area(area.Min / thickness, area.Max / thickness), Matrix3x2.CreateScale(thickness) * Object.ToWorld, Color.White);
        (painter.Grey, painter.Tint) = (grey, tint);
    }

    public virtual void AfterPaint(Painter painter) { }

    protected override void OnDisable()
    {
        IsPressed = false;
        m_Scale = 1;
    }

    private protected abstract void Use();

    private protected static float Breathing(float by, float seconds) =>
        1 + by * (1 - MathF.Cos(Clock.RealTime / seconds * MathF.Tau)) / 2;

    // A frame's edge and ornaments would cover the mark; only their tips may reach over it, so that it stays clear of the neighbours' numbers.
    Area WithFrame()
    {
        var area = Rect.Area;
        if (Ground is { IsLive: true } ground)
        {
            var (place, toOwn) = (ground.CanvasArea, area.Center - Rect.CanvasCenter);
            return area.With(new(place.Min + toOwn, place.Max + toOwn));
        }
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i].Get<Image>() is not { IsLive: true, Color.A: > 0 } frame || frame.Rect.Size != Rect.Size) continue;
            if (frame.Painted.Width > Rect.Width) area = Rect.Area.Grown(FrameGap).With(frame.Painted.Grown(-TipsOverMark));
        }
        return area;
    }

    void Swell(Painter painter)
    {
        bool hovered = Interactable && ReferenceEquals(Pointing.Hovered, Object);
        float wanted = !Animated ? 1 : IsPressed ? PressedScale : hovered ? HoverScale : IsMarked ? MarkedScale : RestScale;
        m_Scale = Maths.MoveTowards(m_Scale, wanted, (1 - PressedScale) * Clock.RealDelta / Seconds);
        if (m_Scale == 1) return;

        float share = MathF.Min(1, FullyAnimatedUpTo / MathF.Max(Rect.Width, Rect.Height));
        painter.View = Matrix3x2.CreateScale(1 + (m_Scale - 1) * share, Rect.CanvasCenter) * painter.View;
    }

    [OnReset]
    static void Reset() => Used = null;
}
