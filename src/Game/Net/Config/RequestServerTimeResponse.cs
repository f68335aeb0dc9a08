namespace Gildrun.Net.Config;

/// <summary>The answer to the question what time it is.</summary>
public sealed class RequestServerTimeResponse : BaseResponse
{
    public ServerTime data = new();
}
