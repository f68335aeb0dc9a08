namespace Gildrun.Data;

/// <summary>The rows of one table by cache key, in the order of their first storing. Rows are shared, never copied.</summary>
public sealed class CacheTable<T> where T : class, CachableObject
{
    readonly OrderedDictionary<string, T> m_Rows = [];
    readonly Dictionary<Func<T, string>, ILookup<string, T>> m_Indexes = [];
    readonly Lock m_Lock = new();

    /// <summary>Stores the row under its key; a row without a key is left out.</summary>
    public void SaveItem(T? item)
    {
        if (item?.getId() is not { Length: > 0 } key) return;

        lock (m_Lock)
        {
            m_Rows[key] = item;
            m_Indexes.Clear();
        }
    }

    public void AddItems(IEnumerable<T?>? listItems)
    {
        lock (m_Lock)
        {
            foreach (var item in listItems ?? []) SaveItem(item);
        }
    }

    public void ReplaceItems(IEnumerable<T?>? listItems)
    {
        lock (m_Lock)
        {
            m_Rows.Clear();
            m_Indexes.Clear();
            AddItems(listItems);
        }
    }

    /// <summary>Replaces the rows, unless no list is given.</summary>
    public void SaveConfigs(IEnumerable<T?>? listItems)
    {
        if (listItems is not null) ReplaceItems(listItems);
    }

    public T? GetItem(string id)
    {
        lock (m_Lock) return m_Rows.TryGetValue(id, out var row) ? row : null;
    }

    /// <summary>A new list of the rows, or null when there are none.</summary>
    public List<T>? GetListItems()
    {
        lock (m_Lock) return m_Rows.Count == 0 ? null : [.. m_Rows.Values];
    }

    /// <summary>A new list of the rows that have a value in a column, by an index that lasts until the table changes.</summary>
    /// <param name="column">A static lambda, by which the index is found again.</param>
    public List<T> GetGroup(Func<T, string> column, string value)
    {
        lock (m_Lock)
        {
            if (!m_Indexes.TryGetValue(column, out var index)) index = m_Indexes[column] = m_Rows.Values.ToLookup(column);
            return [.. index[value]];
        }
    }

    public void DeleteId(string itemId) => DeleteIds([itemId]);

    public void DeleteIds(IEnumerable<string>? ids)
    {
        lock (m_Lock)
        {
            foreach (string id in ids ?? []) m_Rows.Remove(id);
            m_Indexes.Clear();
        }
    }

    public void ClearItems() => ReplaceItems(null);

    public bool NeedReload()
    {
        lock (m_Lock) return m_Rows.Count == 0;
    }
}
