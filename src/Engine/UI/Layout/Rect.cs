namespace Gildrun.Engine;

/// <summary>
/// The place and size of a control within its parent's. The object's own position is the pivot, so it may be tweened like any other.
/// A side that is neither given nor stretched is as long as the content.
/// </summary>
public sealed partial class Rect : Component
{
    static readonly Vector2 s_Middle = new(0.5f), s_UpperLeft = new(0, 1);

    Rect? m_Parent;
    Vector2 m_Offset, m_Content, m_Imposed, m_PositionSet;

    /// <summary>The shares of the parent between which it is stretched, or at which it hangs where they are equal.</summary>
    public Vector2 AnchorMin { get; set => Change(ref field, value); } = s_Middle;

    /// <inheritdoc cref="AnchorMin"/>
    public Vector2 AnchorMax { get; set => Change(ref field, value); } = s_Middle;

    /// <summary>The share of its own box around which it turns and grows.</summary>
    public Vector2 Pivot { get; set => Change(ref field, value); } = s_Middle;

    /// <summary>What stays free between the anchors and a stretched control.</summary>
    public Edges Margin { get; set => Change(ref field, value); }

    /// <summary>The size that was asked for; 0 leaves a side to the content or to the layout around it.</summary>
    public Vector2 GivenSize { get; set => Change(ref field, value); }

    /// <summary>The least that a side is when it follows the content.</summary>
    public Vector2 MinSize { get; set => Change(ref field, value); }

    /// <summary>Makes it as wide as the view, however wide its parent is.</summary>
    public bool Wide { get; set => Change(ref field, value); }

    /// <summary>Makes it as high as the view.</summary>
    public bool Tall { get; set => Change(ref field, value); }

    /// <summary>Whether <see cref="Offset"/> leads to the upper left corner instead of the pivot.</summary>
    public bool HangsByCorner { get; set => Change(ref field, value); }

    /// <summary>The way from the anchor to the control, y up.</summary>
    public Vector2 Offset
    {
        get => m_Offset + (Object.LocalPosition - m_PositionSet);
        set
        {
            if (value == Offset) return;
            m_Offset = value;
            m_PositionSet = Object.LocalPosition;
            Resolve();
        }
    }

    /// <summary>Its share of the room that is left over in a row or column.</summary>
    public float Grow
    {
        get;
        set
        {
            field = value;
            AskLayoutAround();
        }
    }

    /// <summary>Keeps the row, column or grid around it from placing it.</summary>
    public bool Free { get; set; }

    /// <summary>What it covers, in its object's own space.</summary>
    public Area Area { get; private set; }

    /// <summary>The upright box around it, in canvas units.</summary>
    public Area CanvasArea => Area.Transformed(Object.ToWorld);

    public Vector2 CanvasCenter => Object.ToWorldPoint(Area.Center);

    /// <summary>The size that does not depend on the content; 0 where it does.</summary>
    internal Vector2 FixedSize { get; private set; }

    /// <summary>The size that it would have if no layout stretched it.</summary>
    internal Vector2 OwnSize => Either(GivenSize, Vector2.Max(m_Content, MinSize));

    /// <summary>Whether a point of the canvas lies in it, or in a box of at least that size around its middle.</summary>
    public bool Contains(Vector2 point, float leastSize = 0) =>
        Matrix3x2.Invert(Object.ToWorld, out var toLocal)
        && Area.Around(Area.Center, Vector2.Max(Area.Size, new Vector2(leastSize))).Contains(Vector2.Transform(point, toLocal));

    /// <summary>Told by what it shows how much room that takes.</summary>
    internal void SetContentSize(Vector2 size) => Change(ref m_Content, size);

    /// <summary>For layouts: puts the upper left corner as <see cref="At"/> does, and sets the sides that are not 0.</summary>
    internal void Place(Vector2 corner, Vector2 size)
    {
        Change(ref m_Imposed, size);
        At = corner;
    }

    internal void Impose(Vector2 size) => Change(ref m_Imposed, size);

    /// <summary>Works out this rectangle and all below it anew.</summary>
    internal void ResolveAll()
    {
        foreach (var rect in Object.GetAllInChildren<Rect>(includeHidden: true)) rect.Resolve();
    }

    protected override void OnCreate() => Resolve();

    // A new parent is seen here first, before a position that keeps the place on screen is set.
    internal override void OnMoved()
    {
        if (!ReferenceEquals(m_Parent?.Object, Object.Parent) && !ReferenceEquals(m_Parent, Object.Parent?.Get<Rect>())) Resolve();
    }

    static Vector2 Either(Vector2 first, Vector2 second) => new(first.X > 0 ? first.X : second.X, first.Y > 0 ? first.Y : second.Y);

    void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;
        setting = value;
        Resolve();
    }

    void Resolve()
    {
        m_Offset = Offset;
        m_Parent = Object.Parent?.Get<Rect>();
        var (span, stretched) = Span();
        var fixedSize = Either(stretched, Either(m_Imposed, GivenSize));
        var size = Either(fixedSize, OwnSize);
        var toPivot = HangsByCorner ? size * (Pivot - s_UpperLeft) : Vector2.Zero;
        Object.LocalPosition = m_PositionSet = span.At(Pivot) + m_Offset + toPivot;

        var area = new Area(-size * Pivot, size * (Vector2.One - Pivot));
        if (area == Area && fixedSize == FixedSize) return;
        Area = area;
        FixedSize = fixedSize;
        TellResized();
    }

    /// <summary>The part of the parent that the anchors mark, and the sides that follow from it.</summary>
    (Area Span, Vector2 Stretched) Span()
    {
        var span = (m_Parent?.Area ?? default).Part(new Area(AnchorMin, AnchorMax));
        var stretches = new Vector2(AnchorMin.X != AnchorMax.X ? 1 : 0, AnchorMin.Y != AnchorMax.Y ? 1 : 0);
        var inner = Margin.Inside(span);
        span = new Area(Vector2.Lerp(span.Min, inner.Min, stretches), Vector2.Lerp(span.Max, inner.Max, stretches));
        return (span, new Vector2(Wide ? Canvas.ViewSize.X : span.Width, Tall ? Canvas.ViewSize.Y : span.Height));
    }

    void TellResized()
    {
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Get<Rect>()?.Resolve();
        for (int i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is IArranged arranged) Layouts.Ask(arranged);
        }
        AskLayoutAround();
    }

    void AskLayoutAround()
    {
        if (Object.Parent?.Get<Layout>() is { } around) Layouts.Ask(around);
    }
}
