/*
 * Keeps one table per row type in a concurrent dictionary and forwards each operation to the table
 * of T. GetCacheTable creates a missing table on first use, so even a read leaves one behind;
 * NeedReloadCache only looks.
 */
using System.Collections.Concurrent;

namespace Gildrun.Data;

/// <summary>The rows that were read or written, one <see cref="CacheTable{T}"/> for each table; safe to use from any thread.</summary>
public sealed class MemoryCache
{
    /// <summary>
    /// Values are typed as object because T differs per entry. The casts hold because GetCacheTable
    /// alone adds entries, each under its own T.
    /// </summary>
    readonly ConcurrentDictionary<Type, object> m_Tables = [];

    /// <summary>
    /// A CacheTable fetched before this call is detached by it: later writes to that instance no
    /// longer reach the cache.
    /// </summary>
    public void ClearCache() => m_Tables.Clear();

    public CacheTable<T> GetCacheTable<T>() where T : class, CachableObject =>
        (CacheTable<T>)m_Tables.GetOrAdd(typeof(T), static _ => new CacheTable<T>());

    public void SaveItem<T>(T? item) where T : class, CachableObject => GetCacheTable<T>().SaveItem(item);

    public void AddItems<T>(IEnumerable<T?>? listItems) where T : class, CachableObject => GetCacheTable<T>().AddItems(listItems);

    public void ReplaceItems<T>(IEnumerable<T?>? items) where T : class, CachableObject => GetCacheTable<T>().ReplaceItems(items);

    public void SaveConfigs<T>(IEnumerable<T?>? items) where T : class, CachableObject => GetCacheTable<T>().SaveConfigs(items);

    public T? GetItem<T>(string id) where T : class, CachableObject => GetCacheTable<T>().GetItem(id);

    public List<T>? GetListItems<T>() where T : class, CachableObject => GetCacheTable<T>().GetListItems();

    public void DeleteId<T>(string id) where T : class, CachableObject => GetCacheTable<T>().DeleteId(id);

    public void DeleteIds<T>(IEnumerable<string>? ids) where T : class, CachableObject => GetCacheTable<T>().DeleteIds(ids);

    /// <summary>
    /// A type without a table counts as needing a load.
    /// </summary>
    public bool NeedReloadCache<T>() where T : class, CachableObject =>
        !m_Tables.TryGetValue(typeof(T), out object? table) || ((CacheTable<T>)table).NeedReload();
}
