using System.Net;

namespace Gildrun.LocalServer;

/// <summary>What the server answers; whoever carries it holds it back for <see cref="Delay"/> seconds.</summary>
public sealed record Reply(int Status, string Body, float Delay = 0)
{
    /// <summary>A reply that never comes.</summary>
    public static Reply Silence { get; } = new(0, "", float.PositiveInfinity);

    /// <summary>The body, where it is a file and no text.</summary>
    public Content? Content { get; init; }

    /// <param name="more">What stands beside the data, under names of its own.</param>
    internal static Reply Ok(JsonNode? data = null, params ReadOnlySpan<(string Name, JsonNode Value)> more) => Envelope(1, 0, data, more);

    internal static Reply Refuse(Refusal why, JsonNode? data = null) => Envelope(0, (int)why, data);

    internal static Reply Refuse(int code) => Envelope(0, code, null);

    /// <summary>
    /// A failure outside the envelope. The server's own faults are never codes, which mean other things to other screens.
    /// </summary>
    internal static Reply Fail(HttpStatusCode status) => new((int)status, "");

    static Reply Envelope(int success, int code, JsonNode? data, params ReadOnlySpan<(string Name, JsonNode Value)> more)
    {
        var answer = new JsonObject { ["success"] = success, ["error_code"] = code, ["data"] = data };
        foreach (var (name, value) in more) answer[name] = value;
        return new((int)HttpStatusCode.OK, answer.ToJsonString());
    }
}
