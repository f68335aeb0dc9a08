namespace Gildrun.LocalServer;

/// <summary>One player's open line to the chat. Whatever carries it gives what it hears to <see cref="GameServer.Hear"/>.</summary>
/// <param name="device">The digest of the token that it came with.</param>
/// <param name="send">Takes an event's name and its argument as JSON. The server is locked meanwhile, so it may only put them by.</param>
public sealed class ChatClient(string uid, string device, Action<string, string> send)
{
    const int MostEvents = 10;
    static readonly TimeSpan s_Span = TimeSpan.FromSeconds(5);

    readonly Queue<DateTime> m_Events = new();
    readonly Queue<(string Name, string Argument)> m_HeldBack = new();
    DateTime m_HeldUntil;

    internal string Uid => uid;
    internal string Device => device;

    /// <summary>The number of the last change that was sent.</summary>
    internal long Heard { get; set; }

    /// <summary>The clan whose lines it was sent last; 0 for none.</summary>
    internal int Clan { get; set; }

    /// <summary>Whatever is sent to it gets lost.</summary>
    internal bool IsDeaf { get; set; }

    internal void Send(string name, JsonNode argument)
    {
        if (IsDeaf) return;
        if (m_HeldUntil == default) send(name, argument.ToJsonString());
        else m_HeldBack.Enqueue((name, argument.ToJsonString()));
    }

    /// <summary>All that is sent to it from now on comes late.</summary>
    internal void HoldBackUntil(DateTime time) => m_HeldUntil = time;

    internal void Release(DateTime now)
    {
        if (now < m_HeldUntil) return;

        m_HeldUntil = default;
        while (m_HeldBack.TryDequeue(out var late)) send(late.Name, late.Argument);
    }

    /// <summary>Whether it says more than anybody can type.</summary>
    internal bool IsTooFast(DateTime now)
    {
        while (m_Events.TryPeek(out var oldest) && (oldest <= now - s_Span || oldest > now)) m_Events.Dequeue();
        if (m_Events.Count >= MostEvents) return true;

        m_Events.Enqueue(now);
        return false;
    }
}
