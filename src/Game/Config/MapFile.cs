namespace Gildrun.Config;

/// <summary>A level as the build folded it: the JSON of its room, and the path under which its art is listed.</summary>
public sealed record MapFile(string Path, string Text)
{
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    [ReadsAsset]
    static MapFile? Read(string path) => Assets.FileOf(path) is { } file ? new MapFile(path, File.ReadAllText(file)) : null;
}
