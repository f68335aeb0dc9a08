namespace Gildrun.LocalServer.Groups;

/// <summary>What a place in a contest is worth: content/server/prizes.json.</summary>
static class Prizes
{
    /// <summary>The gift for a letter, or null where the table has none.</summary>
    public static JsonNode? For(string contest, int place)
    {
        var rows = JsonReading.Content("prizes").Where(row => row.Text("contest") == contest);
        return rows.FirstOrDefault(row => row.Number("from") <= place && place <= row.Number("to"))?["gift"]?.DeepClone();
    }
}
