namespace Gildrun.Engine;

/// <summary>Owns the models of a <see cref="RecyclingList"/> on its object, and binds each to a cell's component.</summary>
[Requires(typeof(RecyclingList))]
public abstract class ListAdapter<TModel, TCell> : Component where TCell : class
{
    readonly List<TModel> m_Data = [];
    bool m_Tied;

    public IReadOnlyList<TModel> Data => m_Data;

    public RecyclingList List => field ??= Object.GetOrAdd<RecyclingList>();

    /// <summary>Replaces the models and binds every cell in view anew.</summary>
    public void SetItems(IEnumerable<TModel> models)
    {
        TModel[] taken = [.. models];
        m_Data.Clear();
        m_Data.AddRange(taken);
        m_Tied = true;
        List.SetItems(m_Data.Count, (cell, index) => Bind(RecyclingList.CellOf<TCell>(cell), m_Data[index]));
    }

    public void AddItemsAt(int index, IReadOnlyCollection<TModel> models)
    {
        if (!m_Tied) SetItems([]);
        m_Data.InsertRange(index, models);
        List.Insert(index, models.Count);
    }

    public void RemoveItemsFrom(int index, int count)
    {
        m_Data.RemoveRange(index, count);
        List.Remove(index, count);
    }

    public void ScrollToEnd()
    {
        if (m_Data.Count > 0) List.ScrollTo(m_Data.Count - 1, pivot: 1);
    }

    /// <summary>Sets all data and callbacks of a cell, which may have shown another model before.</summary>
    protected abstract void Bind(TCell cell, TModel model);
}
