using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;

namespace Gildrun.LocalServer;

/// <summary>One connection, which carries one HTTP request and its answer, or becomes a WebSocket.</summary>
sealed class HttpLine(Socket socket) : IDisposable
{
    const int LargestHead = 16 << 10, PieceSize = 64 << 10;

    /// <summary>For a client to send his request, and to be kept waiting where a fault asks for it.</summary>
    public static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(30);

    static readonly TimeSpan s_Farewell = TimeSpan.FromSeconds(2);

    readonly NetworkStream m_Stream = new(socket, ownsSocket: true);
    readonly CancellationTokenSource m_Patience = new(LongestWait);
    readonly byte[] m_Start = new byte[LargestHead];

    /// <summary>What came of the body together with the head.</summary>
    ReadOnlyMemory<byte> m_BodyStart;

    /// <summary>Whether the client has closed it, once his request has been read.</summary>
    public bool IsLeft => socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0;

    public void Dispose()
    {
        m_Stream.Dispose();
        m_Patience.Dispose();
    }

    /// <summary>The request without its body, or null when it is none.</summary>
    public async Task<Request?> ReadHead(DateTime now)
    {
        int length = 0, end;
        while ((end = m_Start.AsSpan(0, length).IndexOf("\r\n\r\n"u8)) < 0)
        {
            if (length == LargestHead) return null;

            int count = await m_Stream.ReadAsync(m_Start.AsMemory(length), m_Patience.Token);
            if (count == 0) throw new EndOfStreamException();
            length += count;
        }
        m_BodyStart = m_Start.AsMemory((end + 4)..length);
        return Parse(Encoding.UTF8.GetString(m_Start, 0, end).Split("\r\n"), now);
    }

    public async Task<string> ReadBody(int length)
    {
        byte[] body = new byte[length];
        var start = m_BodyStart[..Math.Min(length, m_BodyStart.Length)];
        start.CopyTo(body);
        await m_Stream.ReadExactlyAsync(body.AsMemory(start.Length), m_Patience.Token);
        return Encoding.UTF8.GetString(body);
    }

    /// <summary>For a client who asks before he sends a large body.</summary>
    public ValueTask LetGoOn() => WriteHead("100 Continue");

    public async Task Answer(Reply reply, bool withBody = true)
    {
        var content = reply.Content;
        await using var body = content?.Open() ?? new MemoryStream(Encoding.UTF8.GetBytes(reply.Body));
        await WriteHead(
            $"{reply.Status} {(HttpStatusCode)reply.Status}",
            $"Date: {DateTime.UtcNow:R}",
            $"Content-Type: {(content is null ? "application/json; charset=utf-8" : "application/octet-stream")}",
            $"Content-Length: {content?.Length ?? body.Length}",
            "Connection: close");
        if (withBody) await Write(body, content?.StallsAt ?? long.MaxValue);
        await Finish();
    }

    public async Task<WebSocket> Upgrade(Request request)
    {
        // The proof that this side speaks the protocol, which names the suffix.
        string key = request.Header("Sec-WebSocket-Key") + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
        string proof = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key)));
        await WriteHead("101 Switching Protocols", "Upgrade: websocket", "Connection: Upgrade", $"Sec-WebSocket-Accept: {proof}");
        return WebSocket.CreateFromStream(m_Stream, new() { IsServer = true, KeepAliveInterval = Timeout.InfiniteTimeSpan });
    }

    static Request? Parse(string[] lines, DateTime now)
    {
        var headers = lines.Skip(1).Select(line => line.Split(':', 2)).ToList();
        bool isSound = headers.TrueForAll(header => header.Length == 2);
        if (!isSound || lines[0].Split(' ') is not [var method, ['/', ..] path, "HTTP/1.1" or "HTTP/1.0"]) return null;

        string? host = headers.Find(header => header[0].Equals("Host", StringComparison.OrdinalIgnoreCase))?[1].Trim();
        return Uri.TryCreate($"http://{host}{path}", UriKind.Absolute, out var url)
            ? new Request(method, url, [.. headers.Select(header => (header[0], header[1].Trim()))], "", now)
            : null;
    }

    async Task Write(Stream body, long stallsAt)
    {
        byte[] piece = new byte[PieceSize];
        using var patience = new CancellationTokenSource();
        for (long sent = 0; ;)
        {
            int length = await body.ReadAsync(piece.AsMemory(0, (int)Math.Min(PieceSize, stallsAt - sent)));
            if (length == 0) break;

            // Who takes nothing more would keep the line, and the answer, for ever.
            patience.CancelAfter(LongestWait);
            await m_Stream.WriteAsync(piece.AsMemory(0, length), patience.Token);
            sent += length;
        }
        if (stallsAt < long.MaxValue) await Task.Delay(LongestWait);
    }

    // Closed at once, the line would take with it what the client has not read yet.
    async Task Finish()
    {
        socket.Shutdown(SocketShutdown.Send);
        using var patience = new CancellationTokenSource(s_Farewell);
        while (await m_Stream.ReadAsync(m_Start, patience.Token) > 0) { }
    }

    ValueTask WriteHead(params string[] lines) =>
        m_Stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {string.Join("\r\n", lines)}\r\n\r\n"));
}
