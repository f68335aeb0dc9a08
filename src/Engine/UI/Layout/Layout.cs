namespace Gildrun.Engine;

/// <summary>Places its shown children by a rule. Where it has no size of its own, it is as large as they are.</summary>
public abstract class Layout : Control, IArranged
{
    readonly List<Rect> m_Placed = [];
    readonly List<SceneObject> m_Cells = [];

    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>The room between neighbours, across and down.</summary>
    public Vector2 Gap { get; set => Change(ref field, value); } = new(12);

    /// <summary>The hidden child that <see cref="SetItems"/> copies; null until it has been called.</summary>
    public SceneObject? Pattern { get; private set; }

    /// <summary>
    /// Shows a short list in copies of its first hidden child, and answers them. Binding must set everything: the cells of the last
    /// call are used again, so that the keys' mark stays where it is.
    /// </summary>
    public List<TCell> SetItems<TCell, TItem>(IEnumerable<TItem> items, Action<TCell, TItem> bind) where TCell : class
    {
        Pattern ??= Object.Children.FirstOrDefault(child => !child.ActiveSelf)
            ?? throw new InvalidOperationException($"{Object} needs a child with active=\"false\": the pattern of its cells");
        List<TCell> bound = [];
        foreach (var (index, item) in items.Index())
        {
            if (index == m_Cells.Count) m_Cells.Add(Pattern.Copy(Object));
            m_Cells[index].Show();
            bound.Add(RecyclingList.CellOf<TCell>(m_Cells[index]));
            bind(bound[index], item);
        }
        foreach (var spare in m_Cells.Skip(bound.Count)) spare.Hide();
        return bound;
    }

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
