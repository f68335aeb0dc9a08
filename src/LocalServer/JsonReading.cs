using System.Globalization;

namespace Gildrun.LocalServer;

/// <summary>Reads the members of what a client sent, and the server's own content.</summary>
static class JsonReading
{
    const int LongestText = 500;

    /// <summary>A short text or a number, as text; empty when the member is missing.</summary>
    public static string Text(this JsonNode? node, string member) => (node as JsonObject)?[member].AsText() ?? "";

    /// <summary>A whole number; 0 when the member is missing or something else.</summary>
    public static long Number(this JsonNode? node, string member) => long.TryParse(node.Text(member), out long number) ? number : 0;

    /// <summary>A number that may have a fraction; 0 when the member is missing or something else.</summary>
    public static double Amount(this JsonNode? node, string member) =>
        double.TryParse(node.Text(member), CultureInfo.InvariantCulture, out double amount) && double.IsFinite(amount) ? amount : 0;

    /// <summary>A number that must be there and within the limits, or the request is refused.</summary>
    public static double Within(this JsonNode? node, string member, double least, double most) =>
        double.TryParse(node.Text(member), CultureInfo.InvariantCulture, out double amount) && amount >= least && amount <= most
            ? amount
            : throw new BadRequestException($"{member} is no number from {least} to {most}");

    /// <summary>A text that must be there and no longer than that, or the request is refused.</summary>
    public static string Words(this JsonNode? node, string member, int longest) =>
        node.Text(member) is { Length: > 0 } text && text.Length <= longest && !text.Any(char.IsControl)
            ? text
            : throw new BadRequestException($"{member} is no text of up to {longest} characters");

    /// <summary>The entries of a list, each as text.</summary>
    public static List<string> Texts(this JsonObject node, string member) =>
        node[member] is JsonArray list ? [.. list.Select(AsText)] : throw new BadRequestException($"{member} is no list");

    public static JsonArray ToJsonArray(this IEnumerable<JsonNode?> nodes) => [.. nodes];

    /// <summary>A fresh copy of a list in content/server.</summary>
    public static JsonArray Content(string name) => Resource(name).AsArray();

    /// <summary>The texts of one of the game's categories, by key.</summary>
    public static JsonObject Texts(string category) => Resource($"{category}-texts").AsObject();

    /// <summary>A file of named values.</summary>
    public static JsonNode Settings(string name) => Resource(name);

    static JsonNode Resource(string name)
    {
        using var stream = typeof(JsonReading).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException(name);
        return JsonNode.Parse(stream)!;
    }

    static string AsText(this JsonNode? node) => node switch
    {
        null => "",
        JsonValue value when value.ToString() is { Length: <= LongestText } text => text,
        _ => throw new BadRequestException("No short text"),
    };
}
