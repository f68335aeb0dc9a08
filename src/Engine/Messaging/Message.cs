namespace Gildrun.Engine;

/// <summary>A post of the default centre: its name, who sent it, and what came with it.</summary>
public readonly record struct Message(string Name, object? Sender, IReadOnlyDictionary<string, object?>? Table)
{
    /// <summary>The value under a key of the table, or the fallback when there is none of that type.</summary>
    public T? Get<T>(string key, T? fallback = default) => Table?.GetValueOrDefault(key) is T value ? value : fallback;
}
