using Gildrun.LocalServer;

namespace Gildrun.Net;

/// <summary>The way to the server inside this process. Everything arrives a frame later, in order, so that a run can be repeated.</summary>
sealed class LocalChat(GameServer server, string token) : ChatCarrier
{
    const float FirstRetry = 2, LastRetry = 5;

    ChatClient? m_Client;
    bool m_IsWanted;
    float m_NextTry, m_NextTalk;

    public override bool IsOpen => m_Client is not null && Platform.Reachable;

    public override void Open()
    {
        m_IsWanted = true;
        MainThread.Post(Connect);
    }

    public override void Close()
    {
        m_IsWanted = false;
        HangUp();
    }

    public override void Emit(string name, string? argument)
    {
        if (m_Client is not null) server.Hear(m_Client, name, argument ?? "", Clock.UtcNow);
    }

    public override void Step()
    {
        if (m_Client is null)
        {
            if (m_IsWanted && Clock.RealTime >= m_NextTry && Platform.Reachable) Connect();
        }
        else if (!Platform.Reachable) HangUp();
        else if (Clock.RealTime >= m_NextTalk)
        {
            m_NextTalk = Clock.RealTime + 1;
            server.LetPeopleTalk(Clock.UtcNow);
        }
    }

    void Connect()
    {
        if (!m_IsWanted || m_Client is not null) return;

        m_NextTry = Clock.RealTime + LastRetry;
        if (!Platform.Reachable) return;

        ChatClient? client = null;
        client = server.Connect(token, Clock.UtcNow, (name, argument) => MainThread.Post(() =>
        {
            if (client is not null && client == m_Client) Replied?.Invoke(name, argument);
        }));
        m_Client = client;
        if (client is not null) Connected?.Invoke();
    }

    void HangUp()
    {
        m_NextTry = Clock.RealTime + FirstRetry;
        if (m_Client is not null) server.Disconnect(m_Client);
        m_Client = null;
    }
}
