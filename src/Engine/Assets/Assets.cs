using System.Collections.Concurrent;
using System.Reflection;

namespace Gildrun.Engine;

/// <summary>
/// What the build made, by path: without extension, whatever the letter case. One path and type always answer the same object.
/// A class reads itself (<see cref="ReadsAssetAttribute"/>), a string is a file's text, and any other class is a record in a JSON file.
/// </summary>
public static partial class Assets
{
    const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<Type, Func<string, object?>?> s_Readers = [];
    static Library s_Library = new(Folders.Assets);

    /// <summary>The names of all that is painted: "Figures/…", "Images/…" and so on.</summary>
    public static IEnumerable<string> ArtNames => (Library.Art?.Names ?? []).Concat(Library.Bundles.SelectMany(bundle => bundle.Paths));

    internal static Library Library => s_Library.Folder == Folders.Assets ? s_Library : s_Library = new Library(Folders.Assets);

    /// <summary>The asset; a missing one is logged once and answered with null.</summary>
    public static T? Load<T>(string? path) where T : class
    {
        var asset = Find<T>(path);
        if (asset is null) Log.ErrorOnce($"There is no {typeof(T).Name} \"{path}\"");
        return asset;
    }

    /// <summary>The asset or null, without a word in the log: for what may well be missing.</summary>
    public static T? Find<T>(string? path) where T : class => (T?)Find(typeof(T), path);

    /// <inheritdoc cref="Find{T}"/>
    public static object? Find(Type type, string? path) =>
        string.IsNullOrEmpty(path) ? null : Library.Shelf(type).GetOrAdd(path, Read, type);

    /// <summary>Whether the class reads itself from a path.</summary>
    public static bool IsAsset(Type type) => ReaderOf(type) is not null;

    /// <summary>Every asset of a type in a folder and below it, in the order of their paths.</summary>
    public static T[] LoadFolder<T>(string folder) where T : class => [.. PathsIn(folder).Select(Find<T>).OfType<T>().Distinct()];

    /// <summary>The paths of all that lies in a folder and below it, in order.</summary>
    public static IEnumerable<string> PathsIn(string folder)
    {
        string start = folder.TrimEnd('/') + "/";
        return Library.Paths
            .SelectMany(path => new[] { path, path[(path.IndexOf('/') + 1)..] })
            .Where(path => path.StartsWith(start, StringComparison.OrdinalIgnoreCase))
            .Distinct(StringComparer.OrdinalIgnoreCase)
            .Order(StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>The file that a path stands for, or null.</summary>
    public static string? FileOf(string path) => Library.FileOf(path);

    static object? Read(string path, Type type)
    {
        try
        {
            if (ReaderOf(type) is { } read) return read(path);
            if (TextOf(path) is not { } text) return Find<Sheet>(path)?.Data(type);

            return type == typeof(string) ? text : Json.Read(type, text, problem => Log.Error($"{path}: {problem}"));
        }
        catch (Exception failure)
        {
            Log.Error($"Reading the {type.Name} \"{path}\"", failure);
            return null;
        }
    }

    static Func<string, object?>? ReaderOf(Type type) => s_Readers.GetOrAdd(type, static type =>
        type.GetMethods(AnyStatic).FirstOrDefault(method => method.IsDefined(typeof(ReadsAssetAttribute)))
            ?.CreateDelegate<Func<string, object?>>());

    // Records may have been changed by whoever loaded them; all else is as it was read.
    [OnReset]
    static void Reset() => s_Library.Forget(type => !IsAsset(type));
}
