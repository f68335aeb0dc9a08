namespace Gildrun.Engine;

/// <summary>One request: a POST when it has a body, if only an empty one, and a GET otherwise.</summary>
public sealed record HttpRequest(string Url, string? Body = null)
{
    public string Method => Body is not null ? "POST" : HeadOnly ? "HEAD" : "GET";

    /// <summary>Asks only what a GET would bring.</summary>
    public bool HeadOnly { get; init; }

    /// <summary>Whether the sender reads the body while it comes, as a <see cref="Download"/> does.</summary>
    public bool Streams { get; init; }

    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];

    /// <summary>Real seconds for the whole request, from sending to the last byte.</summary>
    public float TimeOut { get; init; } = 20;

    /// <summary>Tells whoever carries it that the sender waits no longer, and may have sent something newer.</summary>
    public CancellationToken GivenUp { get; init; }

    /// <summary>When it was made, in UTC: a handler runs on another thread, where the clock must not be read.</summary>
    public DateTime Time { get; init; } = Clock.UtcNow;

    /// <summary>The request without its query, which may hold a token.</summary>
    public override string ToString() => $"{Method} {Url.Split('?')[0]}";
}
