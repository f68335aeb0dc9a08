namespace Gildrun.Net;

/// <summary>Reads JSON from any address, outside the game server's envelope.</summary>
public static class HttpUtils
{
    /// <summary>Calls back once: with what a status of 200 brings, or else <paramref name="onFailed"/>.</summary>
    public static async Task Get<T>(string url, Action<T> action, Action? onFailed = null)
    {
        var reply = await Http.Send(new HttpRequest(url));
        if (reply is { Status: 200 } && Json.Read<T>(reply.ReadText()) is { } result) action(result);
        else onFailed?.Invoke();
    }
}
