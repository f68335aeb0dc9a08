using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Gildrun.Engine;

/// <summary>One folder of assets: its files and its art by path, and what has been read of them.</summary>
sealed class Library(string folder)
{
    readonly Lazy<Dictionary<string, string>> m_Files = new(() => ListFiles(folder));
    readonly Lazy<Pack?> m_Art = new(() => Pack.Open("art.pack"));
    readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, object?>> m_Shelves = [];

    public string Folder => folder;
    public Pack? Art => m_Art.Value;
    public IEnumerable<string> Paths => m_Files.Value.Keys.Concat(Art?.Names ?? []).Concat(Bundles.SelectMany(bundle => bundle.Paths));

    /// <summary>What wins over the folder's own, the first before the later ones.</summary>
    public Bundle[] Bundles { get; set; } = [];

    public string? FileOf(string path) => m_Files.Value.GetValueOrDefault(path);

    /// <summary>The pack that has the art of that path.</summary>
    public Pack? ArtWith(string path) => BundleWith(path)?.Pack ?? (Art?.Has(path) == true ? Art : null);

    public Bundle? BundleWith(string path)
    {
        foreach (var bundle in Bundles)
            if (bundle.Has(path)) return bundle;
        return null;
    }

    /// <summary>What has been asked for as one type, by path; null for what was not there.</summary>
    public ConcurrentDictionary<string, object?> Shelf(Type type) => m_Shelves.GetOrAdd(type, _ => new(StringComparer.OrdinalIgnoreCase));

    public void Forget(Func<Type, bool> which)
    {
        foreach (var type in m_Shelves.Keys.Where(which)) m_Shelves.TryRemove(type, out _);
    }

    /// <summary>Forgets some assets, so that they are read anew, and answers those that were there.</summary>
    public List<(Type Type, string Path, object Asset)> Forget(Func<string, object?, bool> which)
    {
        List<(Type, string, object)> forgotten = [];
        foreach (var (type, shelf) in m_Shelves)
        {
            foreach (var (path, asset) in shelf)
                if (which(path, asset) && shelf.TryRemove(path, out _) && asset is not null) forgotten.Add((type, path, asset));
        }
        return forgotten;
    }

    /// <summary>Forgets what nobody else holds any more. To find that out takes a full collection.</summary>
    public void ForgetUnused()
    {
        var read = Weaken();
        GC.Collect();
        foreach (var (shelf, path, asset) in read)
        {
            if (asset.Target is { } held) shelf.TryAdd(path, held);
        }
    }

    // In a method of its own, so that no local of the caller's keeps an asset alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    List<(ConcurrentDictionary<string, object?> Shelf, string Path, WeakReference Asset)> Weaken()
    {
        List<(ConcurrentDictionary<string, object?>, string, WeakReference)> weak = [];
        foreach (var shelf in m_Shelves.Values)
        {
            foreach (var (path, asset) in shelf)
            {
                if (asset is not null && shelf.TryRemove(path, out _)) weak.Add((shelf, path, new WeakReference(asset)));
            }
        }
        return weak;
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
