namespace Gildrun.Engine;

/// <summary>
/// A scrolling list or grid of any length in which only the cells in view exist. Its one hidden child is the pattern of a cell.
/// It can be filled at any time; it binds once it is shown and has its size.
/// </summary>
[Requires(typeof(ScrollView))]
public sealed partial class RecyclingList : Control, IArranged
{
    readonly Dictionary<int, Rect> m_Shown = [];
    readonly Stack<Rect> m_Spare = [];

    // The length of each line along the list, and where each begins; one more start closes the last line.
    readonly List<float> m_Lengths = [];
    readonly List<float> m_Starts = [];

    Rect? m_Pattern, m_Content;
    Action<SceneObject, int>? m_Bind;
    Action? m_WhenReady;
    (int Index, float Offset, float Pivot)? m_Wanted;
    bool m_Stale, m_IsLonger;

    /// <summary>Cells side by side in one line.</summary>
    public int Columns { get; set => field = Math.Max(1, value); } = 1;

    /// <summary>The room between neighbours, across and down.</summary>
    public Vector2 Gap { get; set; } = new(12);

    public Edges Padding { get; set; }

    /// <summary>Lets each line be as long as its cells are after binding.</summary>
    public bool VariableSize { get; set; }

    /// <summary>Keeps a view that is at the end there while items come and grow, as a chat does.</summary>
    public bool HoldsEnd { get; set; }

    public int Count { get; private set; }

    /// <summary>Whether it has been shown and laid out.</summary>
    public bool IsInitialized { get; private set; }

    public ScrollView View => field ??= Object.GetOrAdd<ScrollView>();

    int Lines => (Count + Columns - 1) / Columns;

    Vector2 Along => View.Horizontal ? Vector2.UnitX : Vector2.UnitY;

    /// <summary>Shows items in cells that carry a <typeparamref name="TCell"/>. Binding must set everything: cells are reused.</summary>
    public void SetItems<TCell, TItem>(IReadOnlyList<TItem> items, Action<TCell, TItem> bind) where TCell : class
    {
        TItem[] kept = [.. items];
        SetItems(kept.Length, (cell, index) => bind(CellOf<TCell>(cell), kept[index]));
    }

    /// <summary>Shows so many items, binding every cell in view anew.</summary>
    public void SetItems(int count, Action<SceneObject, int> bind)
    {
        m_Bind = bind;
        Recount(count);
    }

    /// <summary>Items were put in before <paramref name="index"/>; what is in view stays where it is.</summary>
    public void Insert(int index, int count) => Splice(index, count);

    /// <summary>Items were taken out from <paramref name="index"/> on; what is in view stays where it is.</summary>
    public void Remove(int index, int count) => Splice(index, -count);

    /// <summary>Binds every cell in view anew.</summary>
    public void Rebind() => Recount(Count);

    /// <summary>Shows nothing.</summary>
    public void Clear() => SetItems(0, (_, _) => { });

    /// <summary>Runs a fill at once if the list is initialised, or else when it is; a later one replaces it.</summary>
    public void WhenReady(Action fill)
    {
        if (IsInitialized) fill();
        else m_WhenReady = fill;
    }

    /// <summary>Brings a share of an item (0 its start, 1 its end) to a share of the view.</summary>
    public void ScrollTo(int index, float offset = 0, float pivot = 0)
    {
        m_Wanted = (index, offset, pivot);
        Layouts.Ask(this);
    }

    /// <summary>The cell that shows an item now, if it is in view.</summary>
    public SceneObject? CellAt(int index)
    {
        Layouts.Rebuild();
        return m_Shown.GetValueOrDefault(index)?.Object;
    }

    internal static TCell CellOf<TCell>(SceneObject cell) where TCell : class =>
        cell.GetInChildren<TCell>(includeHidden: true) ?? throw new InvalidOperationException($"{cell} has no {typeof(TCell).Name}");

    protected internal override IEnumerable<string> Check()
    {
        if (Object.Children is not [{ ActiveSelf: false } only] || only.Get<Rect>() is null)
            yield return "a RecyclingList needs one child with active=\"false\": the pattern of its cells";
    }

    protected override void OnCreate()
    {
        m_Pattern = Object.Children.FirstOrDefault(child => !child.ActiveSelf)?.Get<Rect>();
        Object.DestroyChildren();
        m_Content = new SceneObject("Content", Object) { SiblingIndex = 0 }.Add<Rect>();
        View.Moved += () => Layouts.Ask(this);
    }

    protected override void OnEnable() => Layouts.Ask(this);

    void Recount(int count)
    {
        Count = count;
        m_Stale = true;
        Layouts.Ask(this);
    }

    void Splice(int index, int change)
    {
        // What comes at the end changes no cell that is there.
        if (change > 0 && index == Count && !m_Stale && m_Lengths.Count == Count && Columns == 1)
        {
            Count += change;
            m_IsLonger = true;
            Layouts.Ask(this);
            return;
        }
        if (Columns == 1 && !m_Stale && m_Lengths.Count == Count && index < Count)
        {
            bool above = m_Starts[index] < Vector2.Dot(View.Scrolled, Along);
            float before = m_Starts[^1];
            if (change > 0) m_Lengths.InsertRange(index, Enumerable.Repeat(UsualLength, change));
            else m_Lengths.RemoveRange(index, -change);
            AddUpLines(Count + change);
            if (above) View.Shift(Along * (m_Starts[^1] - before));
        }
        Recount(Count + change);
    }
}
