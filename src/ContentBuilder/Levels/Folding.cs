/*
 * Folds levels into JSON in which known inner records are strings, and brings a target folder into
 * line with them. Record and Member call each other down the tree, so a record within a record is
 * escaped once more at each depth. Write needs the full set of levels, because it deletes the
 * files in LevelDesign that do not belong to one.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Levels;

/// <summary>Turns nested levels into the form that the game reads,
/// in which each inner record is a string that holds its own JSON.</summary>
public static class Folding
{
    static readonly HashSet<string> s_ListsOfRecords =
        ["ListZoneData", "ListWaveData", "ListBigWaveData", "ListEliteData", "ListSubwaveData", "ListGroupData"];

    static readonly HashSet<string> s_SingleRecords = ["BossWaveData", "CamProps"];
    static readonly JsonSerializerOptions s_Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Fold(Level level) => Record(level.Source, level.Source.Root);

    /// <summary>Writes the levels that have changed and removes those that are gone; answers how many were written.</summary>
    public static int Write(IEnumerable<Level> levels, string target)
    {
        // All levels are folded before the disk is touched, so a mistake in one stops the run with
        // the old files intact. Two levels with one name also fail here.
        var texts = levels.ToDictionary(level => Path.GetFullPath(Path.Combine(target, level.Name + ".json")), Fold);
        var folder = Directory.CreateDirectory(Path.Combine(target, "LevelDesign")).FullName;
        foreach (var gone in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Except(texts.Keys)) File.Delete(gone);

        var changed = texts.Where(entry => !File.Exists(entry.Key) || File.ReadAllText(entry.Key) != entry.Value).ToArray();
        foreach (var (file, text) in changed)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file) ?? folder);
            // Writing beside the file and then moving keeps a half-written text from taking its
            // name.
            File.WriteAllText(file + ".new", text);
            File.Move(file + ".new", file, true);
        }
        return changed.Length;
    }

    static string Record(JsonFile source, JsonElement record)
    {
        if (record.ValueKind != JsonValueKind.Object) throw source.Mistake(record, "a record in braces belongs here");
        var folded = new JsonObject();
        foreach (var member in record.EnumerateObject()) folded[member.Name] = Member(source, member.Name, member.Value);
        return folded.ToJsonString(s_Compact);
    }

    static JsonNode? Member(JsonFile source, string key, JsonElement value)
    {
        if (s_SingleRecords.Contains(key)) return Record(source, value);
        // Other values are copied whole; record names deeper inside them are not folded.
        if (!s_ListsOfRecords.Contains(key)) return JsonSerializer.SerializeToNode(value);
        if (value.ValueKind != JsonValueKind.Array) throw source.Mistake(value, key + " must be a list");
        return new JsonArray([.. value.EnumerateArray().Select(record => JsonValue.Create(Record(source, record)))]);
    }
}
