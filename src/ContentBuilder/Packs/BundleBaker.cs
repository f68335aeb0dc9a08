/*
 * Gathers a folder's pictures, sounds, templates and levels as items and has PackFile write them
 * into one pack. Pictures are listed twice, from the content alone and with the folder added, and
 * only those whose name and key are not in the first list are kept. Templates and level texts go
 * in uncompared.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Synth;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>
/// Makes one pack of a folder that is built like the content: art, sound, music, templates and levels. It holds what the game lacks or
/// has otherwise.
/// </summary>
public sealed class BundleBaker(string content, string folder)
{
    const string SceneLists = "Scenes";

    /// <summary>The content that a bundle's folder lies in, or else the one in the current folder.</summary>
    public static string ContentAround(string folder)
    {
        // Climbs from the parent towards the root; the nearest folder that holds
        // sound/instruments.txt wins.
        for (var around = Directory.GetParent(Path.GetFullPath(folder)); around is not null; around = around.Parent)
            if (File.Exists(Path.Combine(around.FullName, "sound", "instruments.txt"))) return around.FullName;
        return "content";
    }

    public void Write(string file)
    {
        if (!Directory.Exists(folder)) throw new ContentException($"{folder}: there is no such folder");

        // Spreading runs the lazy sequences here, so a template that is no XML throws before the
        // old pack is deleted.
        Item[] things = [.. Art(), .. Sounds.All(content, folder), .. Templates(), .. LevelTexts()];
        if (things.Length == 0) throw new ContentException($"{folder}: nothing in it differs from the game's own");

        // With the old pack gone, PackFile has nothing to take over and makes everything anew. The
        // key list serves only such a takeover, so it goes too.
        File.Delete(file);
        PackFile.Write(file, things, recipe: "bundle");
        File.Delete(file + ".keys");
        foreach (var thing in things) Console.WriteLine(thing.Name);
        Console.WriteLine($"{things.Length} things, {new FileInfo(file).Length / 1024.0:0.0} KB, in {file}");
    }

    IEnumerable<Item> Art()
    {
        if (!Directory.Exists(Path.Combine(folder, "art"))) return [];

        var known = Pictures(null).Select(item => (item.Name, item.Key)).ToHashSet();
        // A picture drops out only if name and key both match; one repainted under an old name
        // stays.
        return Pictures(folder).Where(item => item.Name != SceneLists && !known.Contains((item.Name, item.Key)));
    }

    Item[] Pictures(string? bundle) => new Pictures(content, Library.Load(content, bundle)).All();

    IEnumerable<Item> Templates() => FilesIn("templates", "*.xml").Select(file =>
    {
        string text = File.ReadAllText(file);
        try { XDocument.Parse(text); }
        catch (XmlException mistake) { throw new ContentException($"{file}({mistake.LineNumber}): {mistake.Message}"); }
        // For example, templates/a/b.xml in the folder becomes templates/a/b, with forward slashes
        // on every system.
        return TextItem(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), text);
    });

    IEnumerable<Item> LevelTexts()
    {
        string levels = Path.Combine(folder, "levels");
        return FilesIn("levels", "*.json").Select(file => new Level(levels, file)).Select(level => TextItem(level.Name, Folding.Fold(level)));
    }

    /// <summary>
    /// A missing folder gives no files; ordinal sorting keeps the pack's order independent of the
    /// file system.
    /// </summary>
    IEnumerable<string> FilesIn(string kind, string pattern) => Path.Combine(folder, kind) is var place && Directory.Exists(place)
        ? Directory.GetFiles(place, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : [];

    static Item TextItem(string name, string text) => new(name, Item.KeyOf(name, text), () => Encoding.UTF8.GetBytes(text));
}
