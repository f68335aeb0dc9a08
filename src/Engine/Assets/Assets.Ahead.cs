namespace Gildrun.Engine;

// Loading ahead of need, and without holding up the frame.
public static partial class Assets
{
    const string LastingList = "always";

    /// <summary>The bytes of all pixels on the graphics card, and on how many shared pages they lie; null without a window.</summary>
    public static (long Bytes, int SharedPages)? Held => Gpu.Atlas is { } atlas ? (atlas.Bytes, atlas.SharedPages) : null;

    /// <summary>What lies on the graphics card, the largest first; nothing without a window.</summary>
    public static IEnumerable<(string Name, long Bytes)> HeldSheets => Gpu.Atlas?.Sheets ?? [];

    /// <summary>Like <see cref="Load{T}"/>, on a worker. What was loaded before is answered at once.</summary>
    public static Task<T?> LoadAsync<T>(string? path, CancellationToken cancel = default) where T : class =>
        OnWorker(path, Load<T>, cancel);

    /// <summary>Like <see cref="Find{T}"/>, on a worker. What was loaded before is answered at once.</summary>
    public static Task<T?> FindAsync<T>(string? path, CancellationToken cancel = default) where T : class =>
        OnWorker(path, Find<T>, cancel);

    /// <summary>
    /// Brings the art of some lists to the graphics card now, instead of when each piece is first drawn: "home", "battle", a small game,
    /// or a level by its path (content/scenes.txt). It stays until the scene ends. An unknown list is empty.
    /// </summary>
    public static void Preload(params ReadOnlySpan<string> lists)
    {
        if (Gpu.Atlas is not { } atlas || Find<Dictionary<string, string[]>>("Scenes") is not { } known) return;

        List<string> names = [];
        foreach (string list in lists)
            names.AddRange(known.FirstOrDefault(one => one.Key.Equals(list, StringComparison.OrdinalIgnoreCase)).Value ?? []);
        atlas.Preload(names.AsParallel().AsOrdered().Select(Find<Sheet>).OfType<Sheet>());
    }

    /// <summary>The same for pictures, figures, effects and weapons, and for templates with all that they name, however deep.</summary>
    public static void PreloadArtOf(IEnumerable<object?> assets) => Gpu.Atlas?.Preload(SheetsOf(assets, []));

    /// <summary>
    /// For a scene that is about to fill the graphics card: what was drawn until now without being preloaded, as the loading screen was,
    /// makes room.
    /// </summary>
    public static void Settle() => Gpu.Atlas?.Settle();

    /// <summary>
    /// For a change of battlefield within a scene, behind a cover: empties the textures, and forgets every asset that nothing holds any more.
    /// It takes some frames' time; preload afterwards what will be seen.
    /// </summary>
    public static void LetGo()
    {
        TurnPage();
        Library.ForgetUnused();
    }

    internal static IEnumerable<Sheet> SheetsOf(object? asset, HashSet<Template> seen) => asset switch
    {
        Picture picture => [picture.Sheet],
        FigureData figure => [figure.Sheet],
        WeaponArt weapon => SheetsOf(weapon.Cutout.Colours, seen),
        PropArt prop => SheetsOf(prop.Cutout.Colours, seen),
        EffectData effect => effect.Showers.SelectMany(shower => SheetsOf(shower.Look, seen)).Append(effect.Sheet),
        Template template when seen.Add(template) => SheetsOf(template.NamedAssets, seen),
        IEnumerable<object?> many => many.SelectMany(one => SheetsOf(one, seen)),
        _ => [],
    };

    /// <summary>Between two scenes: empties the textures that the old one filled.</summary>
    internal static void TurnPage()
    {
        Gpu.Atlas?.Empty();
        Preload(LastingList);
    }

    /// <summary>All art that was asked for so far, with its pixels unpacked.</summary>
    internal static Sheet[] UnpackWhatWasRead()
    {
        Sheet[] sheets = [.. Library.Shelf(typeof(Sheet)).Values.OfType<Sheet>()];
        foreach (var sheet in sheets) sheet.Unpack();
        return sheets;
    }

    static async Task<T?> OnWorker<T>(string? path, Func<string?, T?> read, CancellationToken cancel) where T : class
    {
        if (path is not null && Library.Shelf(typeof(T)).GetValueOrDefault(path) is T known) return known;

        var asset = await Workers.Run(() => read(path));
        cancel.ThrowIfCancellationRequested();
        return asset;
    }
}
