using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Gildrun.LocalServer;

/// <summary>
/// One client's WebSocket, over which it speaks Socket.IO 5 on top of Engine.IO 4. Each message is the type of an Engine.IO packet and
/// its text; that of a message (4) is the type of a Socket.IO packet, then, as far as given, a namespace, an id to acknowledge and JSON.
/// </summary>
sealed class SocketLine(GameServer server, WebSocket socket, string token, Func<DateTime> clock, TimeSpan pingEvery)
{
    const int LargestMessage = 16 << 10;

    /// <summary>A client that has so much still to read is not reading.</summary>
    const int MostUnread = 256;

    static readonly TimeSpan s_PingTimeout = TimeSpan.FromSeconds(20), s_Farewell = TimeSpan.FromSeconds(2);
    static readonly TimeSpan s_Second = TimeSpan.FromSeconds(1), s_TimeToJoin = TimeSpan.FromSeconds(45);

    readonly Channel<string> m_Outgoing = Channel.CreateBounded<string>(MostUnread);
    WebSocketCloseStatus m_Why = WebSocketCloseStatus.NormalClosure;
    ChatClient? m_Client;

    public async Task Serve()
    {
        var greeting = new JsonObject
        {
            ["sid"] = NewId(),
            ["upgrades"] = new JsonArray(),
            ["pingInterval"] = (int)pingEvery.TotalMilliseconds,
            ["pingTimeout"] = (int)s_PingTimeout.TotalMilliseconds,
            ["maxPayload"] = LargestMessage,
        };
        Send($"0{greeting.ToJsonString()}");
        using var over = new CancellationTokenSource();
        var writing = Write();
        var living = Live(over.Token);
        try
        {
            while (await Receive() is { } message && Take(message)) { }
        }
        finally
        {
            if (m_Client is not null) server.Disconnect(m_Client);
            await over.CancelAsync();
            await living;
            m_Outgoing.Writer.TryComplete();
            await Task.WhenAny(writing, Task.Delay(s_Farewell));
            socket.Abort();
            socket.Dispose();
        }
    }

    static string NewId() => Guid.NewGuid().ToString("N");

    void Send(string packet)
    {
        if (!m_Outgoing.Writer.TryWrite(packet)) socket.Abort();
    }

    async Task Write()
    {
        try
        {
            await foreach (string packet in m_Outgoing.Reader.ReadAllAsync())
                await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, endOfMessage: true, default);
            await socket.CloseOutputAsync(m_Why, null, default);
        }
        catch (Exception failure) when (IsGone(failure))
        {
            // The reader notices too, and ends the line.
        }
    }

    /// <summary>While the line is open: pings, and the people's talk. Who connects without joining has to go.</summary>
    async Task Live(CancellationToken over)
    {
        var lastPing = TimeSpan.Zero;
        for (var age = TimeSpan.Zero; ; age += s_Second)
        {
            if (age - lastPing >= pingEvery)
            {
                lastPing = age;
                Send("2");
            }
            if (m_Client is not null) server.LetPeopleTalk(clock());
            else if (age > s_TimeToJoin) socket.Abort();
            await Task.Delay(s_Second, over).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (over.IsCancellationRequested) return;
        }
    }

    /// <summary>The next message, however many frames it came in; null at the end. A live client answers each ping.</summary>
    async Task<string?> Receive()
    {
        using var silence = new CancellationTokenSource(pingEvery + s_PingTimeout);
        byte[] buffer = new byte[LargestMessage];
        int length = 0;
        try
        {
            while (true)
            {
                var frame = await socket.ReceiveAsync(buffer.AsMemory(length), silence.Token);
                length += frame.Count;
                if (frame.MessageType == WebSocketMessageType.Close) return null;
                if (frame.MessageType == WebSocketMessageType.Binary) return GiveUp(WebSocketCloseStatus.InvalidMessageType);
                if (frame.EndOfMessage) return Encoding.UTF8.GetString(buffer, 0, length);
                if (length == LargestMessage) return GiveUp(WebSocketCloseStatus.MessageTooBig);
            }
        }
        catch (Exception failure) when (IsGone(failure))
        {
            return null;
        }
    }

    string? GiveUp(WebSocketCloseStatus why)
    {
        m_Why = why;
        return null;
    }

    /// <summary>False when the line is to end: the client says so, or sends what no sound one does.</summary>
    bool Take(string message)
    {
        bool isSound = message switch
        {
            "1" => false,
            "3" or "6" => true,
            ['4', '0', ..] => Join(message[2..]),
            ['4', '1', ..] => Part(),
            ['4', '2', ..] => Hear(message[2..]),
            ['4', '3', ..] => true,
            _ => false,
        };
        if (!isSound && message != "1") m_Why = WebSocketCloseStatus.ProtocolError;
        return isSound;
    }

    bool Join(string rest)
    {
        // Another namespace stands between a slash and a comma.
        string other = rest is ['/', _, ..] ? rest.Split(',', '?')[0] : "/";
        if (other.Length > 1) Send($$"""44{{other}},{"message":"Invalid namespace"}""");
        else if (m_Client is null)
        {
            m_Client = server.Connect(token, clock(), (name, argument) => Send($"42[{JsonSerializer.Serialize(name)},{argument}]"));
            Send(m_Client is null ? """44{"message":"Unknown token"}""" : $$"""40{"sid":"{{NewId()}}"}""");
        }
        return true;
    }

    bool Part()
    {
        if (m_Client is not null) server.Disconnect(m_Client);
        m_Client = null;
        return true;
    }

    bool Hear(string packet)
    {
        int start = packet.IndexOf('[');
        if (m_Client is null || start < 0 || packet.AsSpan(0, start).ContainsAnyExceptInRange('0', '9')) return false;
        if (ReadEvent(packet[start..]) is not { } heard || !server.Hear(m_Client, heard.Name, heard.Argument, clock())) return false;

        if (start > 0) Send($"43{packet[..start]}[]");
        return true;
    }

    static (string Name, string Argument)? ReadEvent(string json)
    {
        try
        {
            if (JsonNode.Parse(json) is not JsonArray { Count: > 0 } parts || parts[0]?.GetValue<string>() is not { } name) return null;
            return (name, parts.Count > 1 ? parts[1]?.ToJsonString() ?? "" : "");
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            // Another type, or half of a surrogate pair.
            return null;
        }
    }

    /// <summary>A closed socket answers a call by any of these.</summary>
    public static bool IsGone(Exception failure) =>
        failure is WebSocketException or OperationCanceledException or IOException or InvalidOperationException;
}
