/*
 * Links the chat to a GameServer object held in memory. Step drives it each frame: it connects
 * when a retry is due, hangs up when the network is gone, and otherwise queues a talk job about
 * once a second. Emit and Step queue jobs through Do, and Work runs them against the current
 * client.
 */
using Gildrun.LocalServer;

namespace Gildrun.Net;

/// <summary>
/// The way to the server inside this process. Its work is done by <see cref="Workers"/>, one job after the other, so that no frame waits.
/// </summary>
sealed class LocalChat(GameServer server, string token) : ChatCarrier
{
    const float FirstRetry = 2, LastRetry = 5;

    readonly Queue<Action<ChatClient>> m_Jobs = [];
    ChatClient? m_Client;
    bool m_IsWanted, m_IsConnecting, m_IsWorking;
    float m_NextTry, m_NextTalk;

    public override bool IsOpen => m_Client is not null && Platform.Reachable;

    public override void Open()
    {
        m_IsWanted = true;
        Connect().Forget();
    }

    public override void Close()
    {
        m_IsWanted = false;
        HangUp();
    }

    public override void Emit(string name, string? argument)
    {
        // Taken here, so the server gets the moment of sending even if the job waits in the queue.
        var now = Clock.UtcNow;
        Do(client =>
        {
            if (!server.Hear(client, name, argument ?? "", now)) MainThread.Post(() => Lose(client));
        });
    }

    public override void Step()
    {
        if (m_Client is null)
        {
            if (m_IsWanted && Clock.RealTime >= m_NextTry && Platform.Reachable) Connect().Forget();
        }
        else if (!Platform.Reachable) HangUp();
        else if (Clock.RealTime >= m_NextTalk)
        {
            m_NextTalk = Clock.RealTime + 1;
            var now = Clock.UtcNow;
            Do(_ => server.LetPeopleTalk(now));
        }
    }

    async Task Connect()
    {
        // Set before the guard, so a failed try at second 10 is repeated at 15 and not on the next
        // frame.
        m_NextTry = Clock.RealTime + LastRetry;
        if (m_IsConnecting || !Platform.Reachable) return;

        m_IsConnecting = true;
        var now = Clock.UtcNow;
        var client = await Workers.Run(() => server.Connect(token, now, Hear));
        m_IsConnecting = false;
        if (client is null) return;
        // Close may have come while the worker was connecting; the new client is then given back
        // at once.
        if (!m_IsWanted)
        {
            server.Disconnect(client);
            return;
        }
        m_Client = client;
        Connected?.Invoke();
    }

    // Told on any thread, and heard at the start of a frame.
    void Hear(string name, string argument) => MainThread.Post(() =>
    {
        if (m_Client is not null) Replied?.Invoke(name, argument);
    });

    void Do(Action<ChatClient> job)
    {
        m_Jobs.Enqueue(job);
        if (!m_IsWorking) Work().Forget();
    }

    /// <summary>
    /// The flag keeps a second loop from starting; finally lowers it even when a job throws, so the
    /// next Do can start again.
    /// </summary>
    async Task Work()
    {
        m_IsWorking = true;
        try
        {
            while (m_Client is { } client && m_Jobs.TryDequeue(out var job)) await Workers.Run(() => job(client));
        }
        finally
        {
            m_IsWorking = false;
        }
    }

    void Lose(ChatClient client)
    {
        // The post arrives later, when another client may be in place; that one must stay.
        if (client == m_Client) HangUp();
    }

    void HangUp()
    {
        m_NextTry = Clock.RealTime + FirstRetry;
        m_Jobs.Clear();
        if (m_Client is not null) server.Disconnect(m_Client);
        m_Client = null;
    }
}
