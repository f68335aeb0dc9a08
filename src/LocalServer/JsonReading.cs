namespace Gildrun.LocalServer;

/// <summary>Reads the members of what a client sent, and the server's own content.</summary>
static class JsonReading
{
    const int LongestText = 500;

    /// <summary>A short text or a number, as text; empty when the member is missing.</summary>
    public static string Text(this JsonNode? node, string member) => (node as JsonObject)?[member].AsText() ?? "";

    /// <summary>A whole number; 0 when the member is missing or something else.</summary>
    public static long Number(this JsonNode? node, string member) => long.TryParse(node.Text(member), out long number) ? number : 0;

    /// <summary>The entries of a list, each as text.</summary>
    public static List<string> Texts(this JsonObject node, string member) =>
        node[member] is JsonArray list ? [.. list.Select(AsText)] : throw new BadRequestException($"{member} is no list");

    public static JsonArray ToJsonArray(this IEnumerable<JsonNode?> nodes) => [.. nodes];

    /// <summary>A fresh copy of a list in content/server.</summary>
    public static JsonArray Content(string name)
    {
        using var stream = typeof(JsonReading).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException(name);
        return JsonNode.Parse(stream)?.AsArray() ?? [];
    }

    static string AsText(this JsonNode? node) => node switch
    {
        null => "",
        JsonValue value when value.ToString() is { Length: <= LongestText } text => text,
        _ => throw new BadRequestException("No short text"),
    };
}
