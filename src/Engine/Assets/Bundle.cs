using System.Text;
using System.Text.Json;

namespace Gildrun.Engine;

/// <summary>
/// A pack of things that came after the build: art, sounds, and as texts templates and levels, under the paths that the build gives them.
/// <see cref="Assets.LayOver"/> has them win over the build's own. It stays readable as long as anything of it is in use.
/// </summary>
public sealed class Bundle
{
    const string Templates = "templates/", Levels = "LevelDesign/";
    const int LongestText = 4 << 20;

    Bundle(string name, Pack pack)
    {
        Name = name;
        Pack = pack;
    }

    public string Name { get; }
    public IEnumerable<string> Paths => Pack.Names;

    internal Pack Pack { get; }

    /// <summary>The paths of its templates, as <see cref="Template.Find"/> knows them, with their texts.</summary>
    internal IEnumerable<(string Path, string Text)> TemplateTexts => Paths
        .Where(path => path.StartsWith(Templates, StringComparison.OrdinalIgnoreCase))
        .Select(path => (path[Templates.Length..], TextOf(path) ?? ""));

    /// <summary>Opens a file whose contents were checked when it came.</summary>
    /// <exception cref="InvalidDataException">Its index does not fit the file.</exception>
    public static Bundle Open(string name, string file) => new(name, new Pack(file));

    /// <summary>Opens a file from elsewhere: each of its things is unpacked once, within its bounds. It takes a while.</summary>
    /// <exception cref="InvalidDataException">One of its things is broken, and so the whole of it.</exception>
    public static Bundle OpenStrange(string name, string file)
    {
        var bundle = Open(name, file);
        using var content = File.OpenRead(file);
        foreach (string path in bundle.Paths)
        {
            try
            {
                (content.Position, int length) = bundle.Pack.PlaceOf(path);
                bundle.Check(path, content, length);
            }
            catch (Exception failure)
            {
                throw new InvalidDataException($"{path}: {failure.Message}", failure);
            }
        }
        return bundle;
    }

    /// <summary>The path by which its asset is found that a name is the end of; null without such a thing.</summary>
    public string? PathOf(string name)
    {
        string? path = Paths.FirstOrDefault(path => path.Equals(name, StringComparison.OrdinalIgnoreCase)
            || path.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase));
        return path?.StartsWith(Templates, StringComparison.OrdinalIgnoreCase) == true ? path[Templates.Length..] : path;
    }

    public bool Has(string path) => Pack.Has(path);

    internal string? TextOf(string path) => IsText(path) && Pack.Bytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    static bool IsText(string path) =>
        path.StartsWith(Templates, StringComparison.OrdinalIgnoreCase) || path.StartsWith(Levels, StringComparison.OrdinalIgnoreCase);

    // Piece by piece, since a large bundle must not take as much memory.
    void Check(string path, Stream content, int length)
    {
        if (path.StartsWith("Sounds/", StringComparison.OrdinalIgnoreCase) || path.StartsWith("Audio/", StringComparison.OrdinalIgnoreCase))
            SoundClip.Check(content, length);
        else if (!IsText(path)) Sheet.Check(content);
        else if (length > LongestText) throw new InvalidDataException("the text is too long");
        else if (path.StartsWith(Levels, StringComparison.OrdinalIgnoreCase)) JsonDocument.Parse(Pack.Bytes(path)).Dispose();
    }
}
