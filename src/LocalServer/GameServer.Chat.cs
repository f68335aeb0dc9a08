using System.Text.Json;

namespace Gildrun.LocalServer;

// The way to the chat for whatever carries it: the game's own process, or a socket.
public sealed partial class GameServer
{
    static readonly TimeSpan s_BetweenTalks = TimeSpan.FromSeconds(0.9);

    readonly ChatHub m_Chat = new();
    DateTime m_LastTalk;

    /// <summary>A line for the player whom the token proves; null for any other token.</summary>
    /// <param name="send">See <see cref="ChatClient"/>.</param>
    public ChatClient? Connect(string token, DateTime now, Action<string, string> send)
    {
        ChatClient? client = null;
        InChat("Connecting to the chat", () =>
        {
            if (Store.Accounts.Recognise(token, now) is not { } session || !Store.Accounts.IsWelcome(session.Digest)) return;

            client = new ChatClient(session.Uid, session.Digest, send);
            m_Chat.Add(client, Store);
        });
        return client;
    }

    public void Disconnect(ChatClient client)
    {
        lock (m_Gate) m_Chat.Remove(client);
    }

    /// <summary>
    /// One event of a client with its argument as JSON, or empty. False when the line is to end: no sound client sends such a thing.
    /// </summary>
    public bool Hear(ChatClient client, string name, string argument, DateTime now)
    {
        lock (m_Gate)
        {
            return Switches.Fault?.Invoke(Request.OfChat(name, argument, now)) is { } fault
                ? Misbehave(fault, client, name, argument, now)
                : Serve(client, name, argument, now);
        }
    }

    /// <summary>Lets the people talk to those who are connected. Each carrier calls it about once a second while one of its clients is.</summary>
    public void LetPeopleTalk(DateTime now)
    {
        lock (m_Gate)
        {
            if (m_Chat.IsEmpty || (now - m_LastTalk).Duration() < s_BetweenTalks) return;

            m_LastTalk = now;
            InChat("Letting people talk", () => m_Chat.LookAfterPeople(Store, now));
        }
    }

    /// <summary>As with requests; where a body would break off, the line does.</summary>
    bool Misbehave(Fault fault, ChatClient client, string name, string argument, DateTime now)
    {
        switch (fault.Kind)
        {
            case FaultKind.Silence or FaultKind.Status500:
                return true;
            case FaultKind.Crash:
                return false;
            case FaultKind.ErrorCode:
                client.Send($"{name}_result", ChatAnswers.Envelope(null, fault.Amount));
                return true;
            case FaultKind.Delay:
                client.HoldBackUntil(now.AddSeconds(fault.Amount));
                break;
            case FaultKind.Twice:
                Serve(client, name, argument, now);
                break;
        }

        client.IsDeaf = fault.Kind is FaultKind.LostReply or FaultKind.BrokenBody;
        bool isSound = Serve(client, name, argument, now);
        client.IsDeaf = false;
        return isSound && fault.Kind != FaultKind.BrokenBody;
    }

    bool Serve(ChatClient client, string name, string argument, DateTime now)
    {
        try
        {
            var body = argument.Length == 0 ? null : Call.Parse(argument);
            return InChat($"Hearing {name}", () => m_Chat.Hear(Store, client, name, body, now));
        }
        catch (Exception failure) when (failure is JsonException or BadRequestException)
        {
            return false;
        }
    }

    bool InChat(string doing, Action work)
    {
        lock (m_Gate)
        {
            if (m_Closed) return true;
            try
            {
                Store.InTransaction(() => { work(); return true; }, commit: true);
            }
            catch (Exception failure) when (failure is not (JsonException or BadRequestException))
            {
                Report(doing, failure);
            }
            SpreadNews();
            return true;
        }
    }

    /// <summary>After a commit, whatever made it: what happened in a clan reaches its open chats at once.</summary>
    void SpreadNews()
    {
        try
        {
            if (!m_Chat.IsEmpty) m_Chat.Spread(Store);
        }
        catch (Exception failure)
        {
            Report("Spreading the chat's news", failure);
        }
    }
}
