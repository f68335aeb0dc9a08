namespace Gildrun.LocalServer;

/// <summary>One request, as it arrived at a moment in UTC; the server has no clock of its own.</summary>
public sealed record Request(string Method, Uri Url, IReadOnlyList<(string Name, string Value)> Headers, string Body, DateTime Time)
{
    /// <summary>How far the sender's clock is ahead of UTC.</summary>
    public TimeSpan FromUtc { get; init; }

    /// <summary>Whether the sender waits no longer. What he has sent since may be newer, and must not be undone by this.</summary>
    public Func<bool> IsGivenUp { get; init; } = () => false;

    /// <summary>An event of the chat, as the faults see it.</summary>
    internal static Request OfChat(string name, string argument, DateTime time) =>
        new("EVENT", new Uri($"http://town/chat/{Uri.EscapeDataString(name)}"), [], argument, time);

    internal object? Prepared { get; init; }

    public string Path => Url.AbsolutePath;

    /// <summary>The header's value, or empty.</summary>
    public string Header(string name) =>
        Headers.FirstOrDefault(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Value ?? "";

    /// <summary>The query field's value, or empty.</summary>
    public string Query(string name) => System.Web.HttpUtility.ParseQueryString(Url.Query)[name] ?? "";
}
