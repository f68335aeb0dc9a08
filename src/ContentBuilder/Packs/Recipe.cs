using SkiaSharp;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>A hash of the code that makes a pack: when it changes, all of that pack is made anew.</summary>
/// <remarks>It is taken from the sources, without layout and comment lines,
/// so it is the same in every checkout and configuration.</remarks>
public static class Recipe
{
    public static string OfArt =>
        Of(Sources("Bake", "Effects", "Fields", "Figures", "Interface", "Paint", "Text").Append($"{SkiaSharpVersion.Native}"));

    public static string OfSound => Of(Sources("Synth", "Text"));

    public static string Of(IEnumerable<string> sources)
    {
        var lines = sources.SelectMany(source => source.Split('\n')).Where(line => !line.TrimStart().StartsWith("//"));
        var code = string.Concat(lines.SelectMany(line => line).Where(letter => !char.IsWhiteSpace(letter)));
        return Item.KeyOf(code);
    }

    static IEnumerable<string> Sources(params string[] folders)
    {
        var assembly = typeof(Recipe).Assembly;
        var names = assembly.GetManifestResourceNames().Where(name => folders.Contains(name.Split('/', '\\')[0]));
        foreach (var name in names.OrderBy(name => name.Replace('\\', '/'), StringComparer.Ordinal))
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(name) ?? Stream.Null);
            yield return reader.ReadToEnd();
        }
    }
}
