using System.Net;
using System.Net.WebSockets;
using System.Text;

namespace Gildrun.LocalServer;

/// <summary>Carries HTTP requests and chats from this machine, and from no other, to a server.</summary>
public sealed class LoopbackHost : IDisposable
{
    const string ChatPath = "/socket.io";

    static readonly TimeSpan s_LongestSilence = TimeSpan.FromSeconds(30);

    readonly HttpListener m_Listener = new();
    readonly GameServer m_Server;

    readonly TimeSpan m_Ahead;

    /// <param name="ahead">By how much its clock is ahead of the machine's.</param>
    public LoopbackHost(GameServer server, int port, TimeSpan ahead = default)
    {
        m_Ahead = ahead;
        m_Server = server;
        Address = $"http://127.0.0.1:{port}";
        m_Listener.Prefixes.Add($"{Address}/");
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
        try
        {
            m_Listener.Close();
        }
        catch (ObjectDisposedException)
        {
            // It says goodbye to every connection, and a chat can end in that very moment. The port is free by then.
        }
    }

    async Task Listen()
    {
        try
        {
            while (true)
            {
                var context = await m_Listener.GetContextAsync();
                bool isChat = context.Request.Url?.AbsolutePath.TrimEnd('/') == ChatPath;
                _ = Task.Run(() => isChat ? Chat(context) : Carry(context));
            }
        }
        catch (Exception failure) when (failure is ObjectDisposedException or HttpListenerException or InvalidOperationException)
        {
            if (m_Listener.IsListening) throw;
        }
    }

    async Task Chat(HttpListenerContext context)
    {
        var request = context.Request;
        if (!request.IsWebSocketRequest || request.QueryString["EIO"] != "4")
        {
            context.Response.StatusCode = (int)HttpStatusCode.BadRequest;
            context.Response.Close();
            return;
        }
        try
        {
            var accepted = await context.AcceptWebSocketAsync(null, Timeout.InfiniteTimeSpan);
            await new SocketLine(m_Server, accepted.WebSocket, request.QueryString["token"] ?? "", () => Now, PingEvery).Serve();
        }
        catch (Exception failure) when (failure is WebSocketException or HttpListenerException or ObjectDisposedException)
        {
            // The client has gone before the line was open.
        }
        finally
        {
            Forget(context);
        }
    }

    // The listener would keep the connection for ever.
    static void Forget(HttpListenerContext context)
    {
        try
        {
            context.Response.Abort();
        }
        catch (ObjectDisposedException)
        {
            // It was closed with the socket.
        }
    }

    async Task Carry(HttpListenerContext context)
    {
        try
        {
            var reply = m_Server.Answer(await Read(context.Request));
            await Task.Delay(TimeSpan.FromSeconds(Math.Min(reply.Delay, s_LongestSilence.TotalSeconds)));
            context.Response.StatusCode = reply == Reply.Silence ? (int)HttpStatusCode.GatewayTimeout : reply.Status;
            if (reply.Content is { } content)
            {
                await Send(content, context.Response, withBody: context.Request.HttpMethod != "HEAD");
                return;
            }
            context.Response.ContentType = "application/json; charset=utf-8";
            context.Response.Close(Encoding.UTF8.GetBytes(reply.Body), willBlock: true);
        }
        catch (Exception failure) when (failure is IOException or HttpListenerException or ObjectDisposedException)
        {
            // The client has gone, so there is nobody to tell.
            context.Response.Abort();
        }
    }

    static async Task Send(Content content, HttpListenerResponse response, bool withBody)
    {
        response.ContentType = "application/octet-stream";
        response.ContentLength64 = content.Length;
        if (withBody)
        {
            const int PieceSize = 64 << 10;
            var piece = new byte[PieceSize];
            await using var body = content.Open();
            for (long sent = 0; sent < content.End;)
            {
                int length = await body.ReadAsync(piece.AsMemory(0, (int)Math.Min(PieceSize, Math.Max(content.StallsAt - sent, 0))));
                if (length == 0) break;

                await response.OutputStream.WriteAsync(piece.AsMemory(0, length));
                sent += length;
            }
            if (content.StallsAt < content.Length) await Task.Delay(s_LongestSilence);
            if (Math.Min(content.End, content.StallsAt) < content.Length)
            {
                response.Abort();
                return;
            }
        }
        response.Close();
    }

    async Task<Request> Read(HttpListenerRequest request)
    {
        // One character beyond the limit is enough for the server to refuse the body.
        const int Most = GameServer.LargestBody + 1;
        long announced = request.ContentLength64 < 0 ? Most : request.ContentLength64;
        var body = new char[request.HasEntityBody ? Math.Min(announced, Most) : 0];
        using var reader = new StreamReader(request.InputStream, Encoding.UTF8);
        int length = await reader.ReadBlockAsync(body);

        var headers = request.Headers.AllKeys.OfType<string>().Select(name => (name, request.Headers[name] ?? "")).ToList();
        var url = request.Url ?? throw new IOException("The request has no address");
        var now = Now;
        return new Request(request.HttpMethod, url, headers, new string(body, 0, length), now) { FromUtc = TimeZoneInfo.Local.GetUtcOffset(now) };
    }
}
