/*
 * Tests the clan chat through a real WebSocket on the loopback address, first packet by packet and
 * then with the game's ClanChatSocketManager. The constructor opens a host before each test, Join
 * founds the clan for the first player and adds later ones, and Leave closes the host. Packet
 * conversations run inside Talk, away from the test's thread, whereas the game's client needs
 * frames and is driven by WaitFor.
 */
using System.Net;
using System.Net.WebSockets;
using System.Text;
using Gildrun.LocalServer;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>The clan chat over a real socket: by the protocol's own packets, and by the game's client.</summary>
public sealed class ChatSocketTests : ServerTest
{
    /// <summary>
    /// A Socket.IO packet: 4 is a message, 2 an event. CLAN must be replaced by the clan's id
    /// before sending.
    /// </summary>
    const string Line = """42["chat_to_clan_room",{"clan_id":CLAN,"content":{"type":"text","message":"hello"}}]""";

    /// <summary>
    /// Kept for the whole test, because the host that replaces a closed one must listen where the
    /// client tries again.
    /// </summary>
    readonly int m_Port = FreePort();
    LoopbackHost m_Host;
    /// <summary>
    /// Zero until the first Join has founded the clan.
    /// </summary>
    int m_Clan;

    public ChatSocketTests() => m_Host = new LoopbackHost(Server, m_Port);

    protected override void Leave()
    {
        // The host passes requests on to Server, so it is closed before the base class clears up.
        m_Host.Dispose();
        base.Leave();
    }

    [Fact]
    public void AnyStandardClientIsServed() => Talk(async () =>
    {
        using var client = await Connect(Join("ann"));
        Assert.StartsWith("""0{"sid":""", await Read(client));
        // 0 opened the connection; 40 enters the default namespace, which has to come before any
        // event.
        await Write(client, "40");
        Assert.StartsWith("""40{"sid":""", await Read(client));

        // An event with an id is acknowledged, in however many frames it comes.
        string line = Line.Replace("CLAN", $"{m_Clan}").Replace("42[", "427[");
        // The first 20 characters go without an end of message and Write sends the rest. The text
        // is plain ASCII, so the cut cannot split a character.
        await client.SendAsync(Encoding.UTF8.GetBytes(line[..20]), WebSocketMessageType.Text, endOfMessage: false, default);
        await Write(client, line[20..]);
        // The acknowledgement and the chat line may come in either order, so both are read before
        // either is checked. The 7 in 427[ is the event's id and returns in 437[].
        string[] replies = [await Read(client), await Read(client)];
        Assert.Contains("437[]", replies);
        Assert.Contains(replies, reply => reply.StartsWith("""42["chat_to_clan_room_result",{"success":1""") && reply.Contains("hello"));

        // A refused namespace does not end the connection: the packets after it are still handled,
        // 41 to leave the namespace and 1 to close.
        await Write(client, "40/admin,");
        Assert.Equal("""44/admin,{"message":"Invalid namespace"}""", await Read(client));
        await Write(client, "41");
        await Write(client, "1");
        Assert.Equal($"{WebSocketCloseStatus.NormalClosure}", await Read(client));
    });

    [Theory]
    [InlineData("rubbish", WebSocketCloseStatus.ProtocolError)]
    [InlineData("42[\"get_chat_clan_room\"", WebSocketCloseStatus.ProtocolError)]
    [InlineData("42[{}]", WebSocketCloseStatus.ProtocolError)]
    [InlineData("42[\"\\ud800\",{}]", WebSocketCloseStatus.ProtocolError)]
    [InlineData("42[\"chat_to_clan_room\",{\"content\":\"\\ud800\"}]", WebSocketCloseStatus.ProtocolError)]
    [InlineData("42[\"chat_to_clan_room\",[[1]]]", WebSocketCloseStatus.ProtocolError)]
    [InlineData("451-[\"binary\"]", WebSocketCloseStatus.ProtocolError)]
    [InlineData("LARGE", WebSocketCloseStatus.MessageTooBig)]
    public void WhoSendsRubbishIsDroppedAndHoldsNobodyUp(string packet, WebSocketCloseStatus why) => Talk(async () =>
    {
        using var good = await Enter("ann");
        using var bad = await Enter("bob");
        // Bob's joining is announced to Ann. Unless it is read here, it would be taken for the
        // reply to her line below.
        Assert.Contains("clan_notice_join", await Read(good));
        await Write(bad, packet == "LARGE" ? "42" + new string('x', 20_000) : packet);
        Assert.Equal($"{why}", await Read(bad));

        await Write(good, Line.Replace("CLAN", $"{m_Clan}"));
        Assert.Contains("hello", await Read(good));
    });

    [Theory]
    [InlineData("ann|wrong")]
    [InlineData("")]
    public void ABadTokenIsAConnectError(string token) => Talk(async () =>
    {
        // Makes the player exist, so that "ann|wrong" is a known name with a wrong secret.
        Join("ann");
        using var client = await Connect(token);
        // The connection opens even with a bad token; the refusal comes only as the answer to 40.
        await Read(client);
        await Write(client, "40");
        Assert.Equal("""44{"message":"Unknown token"}""", await Read(client));
    });

    [Fact]
    public void PollingIsRefused() => Talk(async () =>
    {
        using var http = new HttpClient();
        Assert.Equal(HttpStatusCode.BadRequest, (await http.GetAsync($"{m_Host.Address}/socket.io/?EIO=4&transport=polling")).StatusCode);
    });

    [Fact]
    public void TheGamesClientTalksAndComesBackAfterTheServerDied()
    {
        // Tells the game's client where this host listens, so it must be written before Init.
        File.WriteAllText(Path.Combine(Folders.Data, ServerSettings.FileName), Json.Write(new { m_Host.Address }));
        APIHelper.SetPlayerToken(Join("ann"));
        var chat = ClanChatSocketManager.getInstance();
        List<string> lines = [];
        int connects = 0;
        chat.OnConnectSuccess += () => connects++;
        chat.OnChatToClanRoom += reply => lines.AddRange(reply.data!.Select(line => line.content!.message));
        chat.OnGetChatClanRoom += reply => lines.Add($"{reply.data!.Count} lines");

        Assert.False(chat.EmitSocket("get_chat_clan_room"));
        chat.Init();
        chat.EnterClanChat();
        // Entering a second time must not make a second connection.
        chat.EnterClanChat();
        WaitFor(() => connects == 1);
        Assert.True(chat.EmitSocket("chat_to_clan_room", new { clan_id = m_Clan, content = new { type = "text", message = "olá" } }));
        WaitFor(() => lines.Count > 0);
        Assert.Equal(["olá"], lines);

        m_Host.Dispose();
        // The client notices the loss only while frames are played; until then EmitSocket could
        // still answer true.
        WaitFor(() => !chat.Manager!.IsOpen);
        Assert.False(chat.EmitSocket("get_chat_clan_room"));
        RestartServer();
        m_Host = new LoopbackHost(Server, m_Port);
        // Nothing calls Init or EnterClanChat again, so the client has to come back by itself.
        WaitFor(() => connects == 2);
        Assert.True(chat.EmitSocket("get_chat_clan_room"));
        WaitFor(() => lines.Count > 1);
        // The notice of the founding and "olá" make two, so the history outlived the restart.
        Assert.Equal("2 lines", lines[^1]);
        chat.Disconnect();
    }

    /// <summary>Away from the frames, since none is played meanwhile.</summary>
    static void Talk(Func<Task> conversation) => Assert.True(Task.Run(conversation).Wait(TimeSpan.FromSeconds(30)));

    /// <summary>Plays frames in real time.</summary>
    void WaitFor(Func<bool> condition)
    {
        // 1500 frames of 10 milliseconds give the condition at least 15 seconds. It is asked many
        // times and once more at the end, so it must change nothing.
        for (int frame = 0; frame < 1500 && !condition(); frame++)
        {
            Thread.Sleep(10);
            Stage.Step(0.01f);
        }
        Assert.True(condition());
    }

    /// <summary>A player of the one clan here, and his token.</summary>
    string Join(string uid)
    {
        string token = Register(uid);
        if (m_Clan > 0) Code("/clan/request-join-clan", token, new { clan_id = m_Clan });
        else
        {
            m_Clan = (int)Data("/clan/admin-create-clan", token, ClanFounding.Of("Socket Friends"))["clan"]!["id"]!;
        }
        return token;
    }

    /// <summary>
    /// Reads the opening and the answer to 40, so that the caller's first Read is already a chat
    /// event. The caller disposes the client.
    /// </summary>
    async Task<ClientWebSocket> Enter(string uid)
    {
        var client = await Connect(Join(uid));
        await Read(client);
        await Write(client, "40");
        await Read(client);
        return client;
    }

    async Task<ClientWebSocket> Connect(string token)
    {
        var client = new ClientWebSocket();
        // Tokens contain a bar, so they are escaped for the query.
        await client.ConnectAsync(
            new Uri($"ws://127.0.0.1:{m_Port}/socket.io/?EIO=4&transport=websocket&token={Uri.EscapeDataString(token)}"), default);
        return client;
    }

    static Task Write(ClientWebSocket client, string packet) =>
        client.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, endOfMessage: true, default);

    /// <summary>The next packet that is no ping; at the end, why the line was closed.</summary>
    static async Task<string> Read(ClientWebSocket client)
    {
        // Shorter than the 30 seconds of Talk, so a missing packet fails here, at the Read that
        // waited for it.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        byte[] buffer = new byte[1 << 20];
        // A packet may come in several frames, which are gathered behind each other until the end
        // of message.
        for (int length = 0; ;)
        {
            var frame = await client.ReceiveAsync(buffer.AsMemory(length), patience.Token);
            if (frame.MessageType == WebSocketMessageType.Close) return $"{client.CloseStatus}";
            length += frame.Count;
            if (!frame.EndOfMessage) continue;

            string packet = Encoding.UTF8.GetString(buffer, 0, length);
            if (packet != "2") return packet;
            // 2 is a ping; without the reset the next packet would be written behind it.
            length = 0;
        }
    }
}
