namespace Gildrun.Engine;

// What came after the build.
public static partial class Assets
{
    /// <summary>
    /// From now on the things of these bundles, the first before the later ones, win over the build's own of the same path; those of
    /// earlier bundles go. Whoever holds a picture or a sound that is replaced shows and plays the new one. A template with mistakes, or
    /// one with which others have mistakes, is passed over and logged.
    /// </summary>
    /// <returns>The templates that are new or replaced: what was made of them before is still old.</returns>
    public static Template[] LayOver(params Bundle[] bundles)
    {
        var library = Library;
        var (before, now) = (library.Bundles, bundles);
        if (before.SequenceEqual(now)) return [];

        HashSet<string> changed = [.. before.Except(now).Concat(now.Except(before)).SelectMany(bundle => bundle.Paths).SelectMany(NamesOf)];
        library.Bundles = now;
        Renew(library, changed);

        Dictionary<string, (string Text, string Bundle)> templates = new(StringComparer.OrdinalIgnoreCase);
        foreach (var bundle in now)
            foreach (var (path, text) in bundle.TemplateTexts) templates.TryAdd(path, (text, bundle.Name));

        // What waits hidden for its next showing is built anew then.
        var renewed = Template.LayOver(templates);
        if (renewed.Length > 0) SceneObject.DestroyRoots(root => root.Persistent && !root.ActiveSelf && renewed.Contains(root.Template));
        return renewed;
    }

    /// <summary>The text of a template or level that a path stands for, or null.</summary>
    public static string? TextOf(string path)
    {
        foreach (var bundle in Library.Bundles)
            if (bundle.TextOf(path) is { } text) return text;
        return FileOf(path) is { } file ? File.ReadAllText(file) : null;
    }

    // An asset can be asked for by any end of its path.
    static IEnumerable<string> NamesOf(string path)
    {
        for (int start = 0; start >= 0;)
        {
            yield return path[start..].ToUpperInvariant();
            int slash = path.IndexOf('/', start);
            start = slash < 0 ? -1 : slash + 1;
        }
    }

    static void Renew(Library library, HashSet<string> changed)
    {
        var known = library.Forget((path, asset) => asset is null || changed.Contains(path.ToUpperInvariant())
            || asset is not (Template or string) && SheetsOf(asset, []).Any(sheet => changed.Contains(sheet.Name.ToUpperInvariant())));

        // Pictures and sounds keep their objects, since whoever outlives a scene holds them.
        foreach (var (type, path, asset) in known)
        {
            bool isRenewed = asset switch
            {
                Picture picture => Find<Picture>(path) is { } newer && picture.Become(newer),
                SoundClip clip => Find<SoundClip>(path) is { } newer && clip.Become(newer),
                _ => false,
            };
            if (isRenewed) library.Shelf(type)[path] = asset;
        }
    }

    [OnReset]
    static void ForgetBundles()
    {
        if (s_Library.Bundles.Length > 0) LayOver();
    }
}
