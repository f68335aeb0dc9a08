using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gildrun.Data;

/// <summary>The files under content/tables, read through the game's own records.</summary>
/// <remarks>"DBGameConfig.battle.json" is a part of DBGameConfig.</remarks>
sealed class TableSource
{
    // Unlike the game's own reading, this forgives nothing: a misspelt member would silently keep its default.
    readonly JsonSerializer m_Strict = new()
    {
        MissingMemberHandling = MissingMemberHandling.Error,
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    public TableSource(string folder)
    {
        foreach (string file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)) Read(file);
    }

    public Dictionary<TableMap, List<SourceRow>> Tables { get; } =
        TableMap.All.Where(table => !table.IsPlayers && table.Type != typeof(DBPackagedTable))
            .ToDictionary(table => table, _ => new List<SourceRow>());

    /// <summary>What is wrong, each in the form in which a build shows a file, a line and a reason.</summary>
    public List<string> Mistakes { get; } = [];

    public IEnumerable<SourceRow> Rows => Tables.Values.SelectMany(rows => rows);

    /// <summary>The rows of a table, or of all tables with this base.</summary>
    public IEnumerable<(SourceRow Source, T Row)> Of<T>() =>
        Tables.Where(table => table.Key.Type.IsAssignableTo(typeof(T)))
            .SelectMany(table => table.Value)
            .Select(row => (row, (T)row.Record));

    public void Refuse(SourceRow row, string reason) => Refuse(row.File, row.Line, reason);

    void Refuse(string file, int line, string reason) => Mistakes.Add($"{file}({line}): error: {reason}");

    void Read(string file)
    {
        string name = Path.GetFileName(file).Split('.')[0];
        if (Tables.Keys.FirstOrDefault(known => known.Name == name) is not { } table)
        {
            Refuse(file, 1, $"No configuration table is called {name}");
            return;
        }
        try
        {
            using var reader = new JsonTextReader(File.OpenText(file)) { DateParseHandling = DateParseHandling.None };
            var loading = new JsonLoadSettings { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };
            foreach (var row in JArray.Load(reader, loading)) Read(table, file, row);
        }
        catch (JsonReaderException failure)
        {
            Refuse(file, failure.LineNumber, failure.Message);
        }
    }

    void Read(TableMap table, string file, JToken token)
    {
        int line = ((IJsonLineInfo)token).LineNumber;
        try
        {
            if (token is JObject text && text.ToObject(table.Type, m_Strict) is CachableObject record)
                Tables[table].Add(new SourceRow(file, line, text, record));
            else Refuse(file, line, "A row must be an object");
        }
        catch (Exception failure) when (failure is JsonException or OverflowException)
        {
            Refuse(file, line, failure.Message);
        }
    }
}

/// <summary>A row as a file under content/tables spells it, and the record that the game reads from that.</summary>
sealed record SourceRow(string File, int Line, JObject Text, CachableObject Record);
