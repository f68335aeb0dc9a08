namespace Gildrun.Engine;

public sealed partial class ScrollView
{
    /// <summary>The position as shares: x is 0 at the left and 1 at the right, y is 1 at the top and 0 at the bottom.</summary>
    [NotCopied]
    public Vector2 Normalized
    {
        get => new(Range.X > 0 ? m_Scrolled.X / Range.X : 0, Range.Y > 0 ? 1 - m_Scrolled.Y / Range.Y : 1);
        set
        {
            Layouts.Rebuild();
            Scrolled = Range * new Vector2(value.X, 1 - value.Y);
        }
    }

    /// <summary>How far to scroll for an item to lie in the middle, or as near to it as the ends allow.</summary>
    public Vector2 ScrolledFor(Rect item)
    {
        Layouts.Rebuild();
        var off = Object.ToLocal(item.CanvasCenter) - Rect.Area.Center;
        return Clamped(m_Scrolled + new Vector2(off.X, -off.Y));
    }

    public void JumpTo(Rect item) => Scrolled = ScrolledFor(item);

    /// <summary>Glides, in real time, until an item lies in the middle. The player's drag or wheel ends it.</summary>
    public Tween GlideTo(Rect item, float seconds) => GlideTo(ScrolledFor(item), seconds);

    /// <inheritdoc cref="GlideTo(Rect, float)"/>
    public Tween GlideTo(Vector2 scrolled, float seconds)
    {
        Stop();
        m_Gliding = Tween.Of(Object, () => m_Scrolled, (from, share) => MoveTo(Vector2.Lerp(from, Clamped(scrolled), share)), seconds);
        return m_Gliding.InRealTime();
    }

    /// <summary>Eases an item to the middle unless it is in view, with as much of what it is part of, as its row, as has room.</summary>
    public void Reveal(Rect item)
    {
        item = WithItsRow(item);
        var now = m_Goal ?? m_Scrolled;
        var goal = IsCut(item) ? ScrolledFor(item) : now;

        // At an end that is so near, nothing stays half cut, as the heading over the first line.
        if (Vector2.Distance(goal, Vector2.Zero) < Sliver) goal = Vector2.Zero;
        else if (Vector2.Distance(goal, Range) < Sliver) goal = Range;
        if (goal != now) EaseTo(goal);
    }

    /// <summary>Whether <see cref="Reveal"/> leaves everything where it is.</summary>
    internal bool ShowsWhole(Rect item) => !IsCut(WithItsRow(item));

    Rect WithItsRow(Rect item)
    {
        float room = Vector2.Dot(Rect.Size, Along);
        for (var part = item.Object.Parent; part is not null && part != Content?.Object; part = part.Parent)
        {
            if (part.Get<Rect>() is { } whole && Vector2.Dot(whole.Size, Along) <= room) item = whole;
        }
        return item;
    }

    bool IsCut(Rect item)
    {
        var (area, view) = (item.CanvasArea, Rect.CanvasArea);
        return MathF.Max(Vector2.Dot(view.Min - area.Min, Along), Vector2.Dot(area.Max - view.Max, Along)) > 0.5f;
    }
}
