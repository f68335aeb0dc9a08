/*
 * Opens a table's JSON file as rows and finds a column's values by walking down a dotted path.
 * Each row keeps its file, so that Where can tell the place of its data.
 */
using System.Text.Json;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Check;

/// <summary>A row of a table.</summary>
public sealed record Row(JsonFile Table, JsonElement Data)
{
    public static IEnumerable<Row> Of(string content, string table)
    {
        var file = Path.Combine(content, "tables", table + ".json");
        if (!File.Exists(file)) throw new FormatException("there is no table " + table);
        var rows = new JsonFile(file);
        return rows.Root.EnumerateArray().Select(row => new Row(rows, row));
    }

    /// <summary>All values of a column; "data.icon" is a column inside another, and lists have many values.</summary>
    public IEnumerable<string> Values(string column) => Values(Data, column.Split('.'));

    /// <summary>
    /// Arrays use up no step of the way: "data.icon" on {"data":[{"icon":"a"},{"icon":"b"}]} gives
    /// a and b. A missing column, a way that ends at an object or one that goes on past a plain
    /// value gives nothing.
    /// </summary>
    static IEnumerable<string> Values(JsonElement from, string[] way) => from.ValueKind switch
    {
        JsonValueKind.Array => from.EnumerateArray().SelectMany(element => Values(element, way)),
        JsonValueKind.Object when way.Length > 0 => from.TryGetProperty(way[0], out var inner) ? Values(inner, way[1..]) : [],
        JsonValueKind.Object => [],
        _ when way.Length == 0 => [from.ToString()],
        _ => []
    };

    public string Where => Table.Where(Data);
}
