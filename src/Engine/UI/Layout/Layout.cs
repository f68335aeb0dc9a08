namespace Gildrun.Engine;

/// <summary>Places its shown children by a rule. Where it has no size of its own, it is as large as they are.</summary>
public abstract class Layout : Control, IArranged
{
    readonly List<Rect> m_Placed = [];

    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>The room between neighbours, across and down.</summary>
    public Vector2 Gap { get; set => Change(ref field, value); } = new(12);

    void IArranged.Arrange()
    {
        m_Placed.Clear();
        for (int i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i] is { ActiveSelf: true } child && child.Get<Rect>() is { Free: false } rect) m_Placed.Add(rect);
        }
        Arrange(m_Placed);
    }

    internal override void OnChildrenChanged() => Layouts.Ask(this);

    protected override void OnEnable() => Layouts.Ask(this);

    private protected abstract void Arrange(List<Rect> children);

    /// <summary>How much of the free room lies before the children, across and down.</summary>
    private protected static Vector2 ShareBefore(Anchor align) => new(align.Shares().Min.X, 1 - align.Shares().Max.Y);

    private protected void Change<T>(ref T setting, T value)
    {
        setting = value;
        Layouts.Ask(this);
    }
}
