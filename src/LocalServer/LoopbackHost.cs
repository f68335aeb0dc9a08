using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Gildrun.LocalServer;

/// <summary>
/// Carries HTTP requests and chats from this machine, and from no other, to a server. Each has a line of its own, so nobody waits for a
/// client who is slow or never finishes.
/// </summary>
public sealed class LoopbackHost : IDisposable
{
    const string ChatPath = "/socket.io";

    static readonly TimeSpan s_Breath = TimeSpan.FromSeconds(0.1);
    static readonly int s_LargestBody = Encoding.UTF8.GetMaxByteCount(GameServer.LargestBody);

    readonly CancellationTokenSource m_Over = new();
    readonly TcpListener m_Listener;
    readonly GameServer m_Server;
    readonly TimeSpan m_Ahead;

    /// <param name="ahead">By how much its clock is ahead of the machine's.</param>
    public LoopbackHost(GameServer server, int port, TimeSpan ahead = default)
    {
        m_Ahead = ahead;
        m_Server = server;
        Address = $"http://{IPAddress.Loopback}:{port}";
        m_Listener = new TcpListener(IPAddress.Loopback, port) { ExclusiveAddressUse = true };
        m_Listener.Start();
        Running = Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>How often a chat's client must show that it is still there.</summary>
    public TimeSpan PingEvery { get; set; } = TimeSpan.FromSeconds(25);

    DateTime Now => DateTime.UtcNow + m_Ahead;

    /// <summary>Ends when the host is disposed.</summary>
    public Task Running { get; }

    public void Dispose()
    {
        m_Listener.Dispose();
        m_Over.Cancel();
    }

    async Task Listen()
    {
        while (!m_Over.IsCancellationRequested)
        {
            try
            {
                var socket = await m_Listener.AcceptSocketAsync(m_Over.Token);
                _ = Task.Run(() => Serve(socket));
            }
            catch (Exception failure) when (SocketLine.IsGone(failure) || failure is SocketException)
            {
                // It is over, or the machine has no connection left to give.
                await Task.Delay(s_Breath);
            }
        }
    }

    async Task Serve(Socket socket)
    {
        socket.NoDelay = true;
        using var line = new HttpLine(socket);
        await using var end = m_Over.Token.Register(line.Dispose);
        try
        {
            var head = await line.ReadHead(Now);
            if (Objection(head) is { } status) await line.Answer(Reply.Fail(status));
            else if (head!.Path.TrimEnd('/') == ChatPath) await Chat(line, head);
            else await Carry(line, head);
        }
        catch (Exception failure) when (SocketLine.IsGone(failure))
        {
            // The client has gone, or was too slow, so there is nobody to tell.
        }
    }

    /// <summary>
    /// Why a request is refused without waiting for its body. A foreign host's name means that a web page has sent it, by way of a
    /// name that leads here.
    /// </summary>
    static HttpStatusCode? Objection(Request? head)
    {
        if (head is null) return HttpStatusCode.BadRequest;
        if (head.Url.Host is not ("127.0.0.1" or "localhost")) return HttpStatusCode.NotFound;
        if (head.Header("Transfer-Encoding").Length > 0) return HttpStatusCode.LengthRequired;
        return LengthOf(head) > s_LargestBody ? HttpStatusCode.RequestEntityTooLarge : null;
    }

    static long LengthOf(Request head) => long.TryParse(head.Header("Content-Length"), out long length) ? Math.Max(length, 0) : 0;

    async Task Chat(HttpLine line, Request request)
    {
        bool isSocket = request.Header("Upgrade").Equals("websocket", StringComparison.OrdinalIgnoreCase);
        if (!isSocket || request.Query("EIO") != "4")
        {
            await line.Answer(Reply.Fail(HttpStatusCode.BadRequest));
            return;
        }
        await new SocketLine(m_Server, await line.Upgrade(request), request.Query("token"), () => Now, PingEvery).Serve();
    }

    async Task Carry(HttpLine line, Request head)
    {
        if (head.Header("Expect").Length > 0) await line.LetGoOn();
        string body = await line.ReadBody((int)LengthOf(head));
        var reply = await m_Server.AnswerInTime(head with
        {
            Body = body,
            FromUtc = TimeZoneInfo.Local.GetUtcOffset(head.Time),
            IsGivenUp = () => line.IsLeft,
        });
        await Task.Delay(TimeSpan.FromSeconds(Math.Min(reply.Delay, HttpLine.LongestWait.TotalSeconds)));
        await line.Answer(reply == Reply.Silence ? Reply.Fail(HttpStatusCode.GatewayTimeout) : reply, withBody: head.Method != "HEAD");
    }
}
