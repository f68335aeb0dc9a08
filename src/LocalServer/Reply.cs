using System.Net;

namespace Gildrun.LocalServer;

/// <summary>What the server answers; whoever carries it holds it back for <see cref="Delay"/> seconds.</summary>
public sealed record Reply(int Status, string Body, float Delay = 0)
{
    /// <summary>A reply that never comes.</summary>
    public static Reply Silence { get; } = new(0, "", float.PositiveInfinity);

    /// <summary>The body, where it is a file and no text.</summary>
    public Content? Content { get; init; }

    internal static Reply Ok(JsonNode? data = null) => Envelope(1, 0, data);

    internal static Reply Refuse(Refusal why, JsonNode? data = null) => Envelope(0, (int)why, data);

    internal static Reply Refuse(int code) => Envelope(0, code, null);

    /// <summary>
    /// A failure outside the envelope. The server's own faults are never codes, which mean other things to other screens.
    /// </summary>
    internal static Reply Fail(HttpStatusCode status) => new((int)status, "");

    static Reply Envelope(int success, int code, JsonNode? data) => new(
        (int)HttpStatusCode.OK, new JsonObject { ["success"] = success, ["error_code"] = code, ["data"] = data }.ToJsonString());
}
