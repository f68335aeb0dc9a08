namespace Gildrun.Net;

/// <summary>The server's clock.</summary>
public sealed class ServerTime
{
    /// <summary>Milliseconds since 1970 in UTC, as decimal text.</summary>
    public string timestamp = "";
}

/// <summary>The answer to the question what time it is.</summary>
public sealed class RequestServerTimeResponse : BaseResponse
{
    public ServerTime data = new();
}
