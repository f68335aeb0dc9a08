using System.Collections.Concurrent;

namespace Gildrun.Engine;

/// <summary>One folder of assets: its files and its art by path, and what has been read of them.</summary>
sealed class Library(string folder)
{
    readonly Lazy<Dictionary<string, string>> m_Files = new(() => ListFiles(folder));
    readonly Lazy<Pack?> m_Art = new(() => Pack.Open("art.pack"));
    readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, object?>> m_Shelves = [];

    public string Folder => folder;
    public Pack? Art => m_Art.Value;
    public IEnumerable<string> Paths => m_Files.Value.Keys.Concat(Art?.Names ?? []);

    public string? FileOf(string path) => m_Files.Value.GetValueOrDefault(path);

    /// <summary>What has been asked for as one type, by path; null for what was not there.</summary>
    public ConcurrentDictionary<string, object?> Shelf(Type type) => m_Shelves.GetOrAdd(type, _ => new(StringComparer.OrdinalIgnoreCase));

    public void Forget(Func<Type, bool> which)
    {
        foreach (var type in m_Shelves.Keys.Where(which)) m_Shelves.TryRemove(type, out _);
    }

    static Dictionary<string, string> ListFiles(string folder)
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        if (!Directory.Exists(folder)) return files;

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            files.TryAdd(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), file);
        return files;
    }
}
