using Gildrun.LocalServer;

namespace Gildrun.Net;

/// <summary>Where requests go: to the server inside this process, unless <see cref="ServerSettings"/> names another.</summary>
public sealed class ServerLink
{
    /// <summary>The address of the server inside. No real host can have this name.</summary>
    const string LocalAddress = "https://gildrun.invalid";

    static ServerLink? s_Current;

    ServerLink(ServerSettings settings)
    {
        Address = IsSafe(settings.Address) ? settings.Address.TrimEnd('/') : LocalAddress;
        AssetsAddress = settings.AssetsAddress.Length > 0 ? settings.AssetsAddress.TrimEnd('/') : Address;
        CountryAddress = settings.CountryAddress.Length > 0 ? settings.CountryAddress : $"{Address}/country";
        WaitForBundles = settings.WaitForBundles;
        Environment = Address == LocalAddress ? "Live" : settings.Environment;
        string home = Path.GetFullPath(Folders.Data), file = Path.GetFullPath(Path.Combine(home, settings.DataFile));
        IsShared = Address != LocalAddress || !file.StartsWith(home + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        if (Address == LocalAddress) Local = Host(file);
    }

    public static ServerLink Current => s_Current ??= new ServerLink(ServerSettings.Load());

    public string Address { get; }
    public string AssetsAddress { get; }
    public string CountryAddress { get; }
    public string Environment { get; }
    public bool WaitForBundles { get; }

    /// <summary>Whether other folders may reach the same server, so that somebody new here can have an account there.</summary>
    public bool IsShared { get; }

    /// <summary>The server inside, with its switches; null when another one is used.</summary>
    public GameServer? Local { get; }

    /// <summary>Every request carries the player's token, which must not cross a network in the clear.</summary>
    static bool IsSafe(string address)
    {
        if (address.Length == 0) return false;
        if (Uri.TryCreate(address, UriKind.Absolute, out var url) && url is { Scheme: "https" } or { Scheme: "http", IsLoopback: true })
            return true;

        Log.Error($"{ServerSettings.FileName} names \"{address}\", which is neither https nor on this machine; using the server inside");
        return false;
    }

    static GameServer Host(string file)
    {
        var server = new GameServer(file);
        server.Failed += Log.Error;

        var outside = Http.Handler;
        Http.Handler = request => request.Url.StartsWith($"{LocalAddress}/") ? Ask(server, request) : outside(request);
        return server;
    }

    static HttpResponse Ask(GameServer server, HttpRequest request)
    {
        var reply = server.Answer(new Request(request.Method, new Uri(request.Url), request.Headers, request.Body ?? "", request.Time)
        {
            FromUtc = Clock.ToLocal(request.Time) - request.Time,
            IsGivenUp = () => request.GivenUp.IsCancellationRequested,
        });
        return reply.Content is not { } content
            ? new HttpResponse(reply.Status, reply.Body) { Delay = reply.Delay }
            : new HttpResponse(reply.Status, [])
            {
                Delay = reply.Delay,
                Length = content.Length,
                Stream = request.Streams ? content.Open() : null,
                StallsAt = content.StallsAt,
            };
    }

    [OnReset]
    static void Reset()
    {
        s_Current?.Local?.Dispose();
        s_Current = null;
    }
}
