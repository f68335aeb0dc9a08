namespace Gildrun.Net.Config;

/// <summary>The server's clock.</summary>
public sealed class ServerTime
{
    /// <summary>Milliseconds since 1970 in UTC, as decimal text.</summary>
    public string timestamp = "";
}
