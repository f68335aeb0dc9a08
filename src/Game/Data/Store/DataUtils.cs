namespace Gildrun.Data;

/// <summary>The small ways with maps and lists that the records share.</summary>
public static class DataUtils
{
    public static List<string> GetKeys(Dictionary<string, float> map) => [.. map.Keys];

    /// <summary>Adds to a count that starts at 0 and stops at its limit, and answers the new count.</summary>
    public static int Increase<TKey>(this Dictionary<TKey, int> counts, TKey key, int by = 1) where TKey : notnull =>
        counts[key] = Amounts.Add(counts.GetValueOrDefault(key), by);

    /// <summary>Adds to a share, such as a boost, that starts at 0.</summary>
    public static void Increase<TKey>(this Dictionary<TKey, float> shares, TKey key, float by) where TKey : notnull =>
        shares[key] = shares.GetValueOrDefault(key) + by;

    /// <summary>Adds the counts of another map, key by key.</summary>
    public static void AddDict<TKey>(this Dictionary<TKey, int> counts, Dictionary<TKey, int> more) where TKey : notnull
    {
        foreach (var (key, count) in more) counts.Increase(key, count);
    }

    /// <inheritdoc cref="AddDict{TKey}(Dictionary{TKey, int}, Dictionary{TKey, int})"/>
    public static void AddDict<TKey>(this Dictionary<TKey, float> shares, Dictionary<TKey, float> more) where TKey : notnull
    {
        foreach (var (key, share) in more) shares.Increase(key, share);
    }

    /// <summary>The value under the key; a missing one is made and added first.</summary>
    public static TValue GetOrNew<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key) where TKey : notnull where TValue : new() =>
        map.TryGetValue(key, out var value) && value is not null ? value : map[key] = new();

    /// <summary>False when the list held it already.</summary>
    public static bool AddOnce<T>(this List<T> list, T item)
    {
        if (list.Contains(item)) return false;

        list.Add(item);
        return true;
    }
}
