namespace Gildrun.Engine;

/// <summary>The one HTTP client. Requests begin and end on the main thread; their work is a job for <see cref="Workers"/>.</summary>
public static class Http
{
    /// <summary>A longer response counts as none.</summary>
    public const int LargestResponse = 5 << 20;

    /// <summary>Does the work of a request on a worker, and gives null when nobody answers. At first it is the network.</summary>
    public static Func<HttpRequest, HttpResponse?> Handler { get; set; } = Network.Send;

    /// <summary>The response, or null when none came in time or the network is switched off. Never ends within the call.</summary>
    public static async Task<HttpResponse?> Send(HttpRequest request)
    {
        var patience = new CancellationTokenSource();
        var exchange = Exchange(request with { GivenUp = patience.Token }, Platform.Reachable ? Handler : _ => null);
        if (await exchange.Within(request.TimeOut)) return await exchange;

        patience.Cancel();
        CloseWhenThere(exchange).Forget();
        return null;
    }

    static async Task<HttpResponse?> Exchange(HttpRequest request, Func<HttpRequest, HttpResponse?> handler)
    {
        try
        {
            var response = await Workers.Run(() => handler(request));
            await Later.RealSeconds(Math.Min(response?.Delay ?? 0, request.TimeOut));
            return response is { Bytes.Length: <= LargestResponse } && response.Delay < request.TimeOut ? response : null;
        }
        catch (Exception failure)
        {
            Log.Error($"Sending {request}", failure);
            return null;
        }
    }

    // The body of an answer that comes too late is read by nobody.
    static async Task CloseWhenThere(Task<HttpResponse?> exchange)
    {
        if (await exchange is { Stream: { } body }) await body.DisposeAsync();
    }

    [OnReset]
    static void Reset() => Handler = Network.Send;
}
