using System.Collections.Specialized;
using System.Text.Json.Nodes;
using Gildrun.Core;
using SocketIOClient;
using SocketIOClient.Common;

namespace Gildrun.Net;

/// <summary>
/// The way to a server elsewhere: Socket.IO over a WebSocket. The library calls back on threads of its own, and its tries to reconnect
/// have no first delay, so both are seen to here.
/// </summary>
sealed class SocketChat(string address, string token) : ChatCarrier
{
    const float FirstRetry = 2, LastRetry = 5, RetryFactor = 0.5f;
    const int TimeOut = 20;

    /// <summary>One for each connection; whatever an older one still says is not heard.</summary>
    SocketIO? m_Socket;

    bool m_IsWanted, m_IsOpen;
    float m_Delay = FirstRetry, m_NextTry = float.MaxValue;

    public override bool IsOpen => m_IsOpen;

    public override void Open()
    {
        m_IsWanted = true;
        Connect();
    }

    public override void Close()
    {
        m_IsWanted = false;
        HangUp();
    }

    public override void Emit(string name, string? argument)
    {
        if (m_Socket is not { } socket) return;

        var sending = argument is null ? socket.EmitAsync(name) : socket.EmitAsync(name, [JsonNode.Parse(argument)!]);
        Watch(socket, sending).Forget();
    }

    public override void Step()
    {
        if (m_IsWanted && m_Socket is null && Clock.RealTime >= m_NextTry) Connect();
    }

    void Connect()
    {
        var socket = new SocketIO(new Uri(address), new SocketIOOptions
        {
            Path = "/socket.io/",
            Query = new NameValueCollection { { "token", token } },
            Transport = TransportProtocol.WebSocket,
            AutoUpgrade = false,
            Reconnection = false,
            ConnectionTimeout = TimeSpan.FromSeconds(TimeOut),
        });
        m_Socket = socket;
        socket.OnConnected += (_, _) => Tell(socket, Greet);
        socket.OnDisconnected += (_, _) => Tell(socket, Retry);
        socket.OnError += (_, error) => Tell(socket, () => SimpleLog.Log("OnError", error));
        socket.OnAny((name, context) =>
        {
            string argument = (JsonNode.Parse(context.RawText) as JsonArray)?.ElementAtOrDefault(1)?.ToJsonString() ?? "{}";
            Tell(socket, () => Replied?.Invoke(name, argument));
            return Task.CompletedTask;
        });
        Watch(socket, Task.Run(socket.ConnectAsync)).Forget();
    }

    void Greet()
    {
        (m_IsOpen, m_Delay) = (true, FirstRetry);
        Connected?.Invoke();
    }

    /// <summary>Whatever fails here means that the connection is gone. Its reason may quote the address with the token.</summary>
    async Task Watch(SocketIO socket, Task work)
    {
        try
        {
            await work;
        }
        catch (Exception failure)
        {
            SimpleLog.Log("OnError", failure.GetType().Name);
            Tell(socket, Retry);
        }
    }

    void Retry()
    {
        HangUp();
        m_NextTry = Clock.RealTime + m_Delay * Dice.Range(1 - RetryFactor, 1 + RetryFactor);
        m_Delay = Math.Min(m_Delay * 2, LastRetry);
    }

    void HangUp()
    {
        var socket = m_Socket;
        m_Socket = null;
        m_IsOpen = false;
        if (socket is not null) Task.Run(() => Leave(socket)).Forget();
    }

    static async Task Leave(SocketIO socket)
    {
        try
        {
            await socket.DisconnectAsync();
        }
        catch (Exception failure)
        {
            // Nobody needs this connection any more.
            SimpleLog.Log("OnError", failure.GetType().Name);
        }
        socket.Dispose();
    }

    void Tell(SocketIO socket, Action what) => MainThread.Post(() =>
    {
        if (socket == m_Socket) what();
    });
}
