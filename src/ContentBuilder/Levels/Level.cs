using System.Text.Json;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Levels;

/// <summary>A file of content/levels: a map with its rounds, or a record that maps refer to, such as a defence formation.</summary>
public sealed class Level
{
    const int FirstRounds = 3;   // what later rounds bring is loaded when they begin

    public Level(string folder, string file)
    {
        Source = new(file);
        if (Source.Root.ValueKind != JsonValueKind.Object) throw Source.Mistake(Source.Root, "a level is an object");
        Map = Source.Root.TryGetProperty("map_type", out var map) ? map.ToString() : "";
        Name = (IsMap ? "LevelDesign/Level/" : "LevelDesign/") + Path.ChangeExtension(Path.GetRelativePath(folder, file), null)
            .Replace('\\', '/');
    }

    public JsonFile Source { get; }

    /// <summary>The path by which the game asks for it.</summary>
    public string Name { get; }

    /// <summary>The ground that it is played on.</summary>
    public string Map { get; }

    public bool IsMap => Map != "";

    public static Level[] All(string content)
    {
        var folder = Path.Combine(content, "levels");
        return [.. Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => new Level(folder, file))];
    }

    /// <summary>Every value of that key, however deep it lies.</summary>
    public IEnumerable<JsonElement> Values(string key) => Values(Source.Root, key);

    /// <summary>Those of the rounds that must be ready when the battle begins.</summary>
    public IEnumerable<JsonElement> FirstValues(string key) =>
        Values("ListZoneData").SelectMany(zones => zones.EnumerateArray()).Take(FirstRounds).SelectMany(round => Values(round, key));

    static IEnumerable<JsonElement> Values(JsonElement element, string key) => element.ValueKind switch
    {
        JsonValueKind.Object =>
            element.EnumerateObject().SelectMany(member => member.Name == key ? [member.Value] : Values(member.Value, key)),
        JsonValueKind.Array => element.EnumerateArray().SelectMany(item => Values(item, key)),
        _ => []
    };
}
