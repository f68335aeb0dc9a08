using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The chat between the game and the server inside it.</summary>
public sealed class LocalChatTests : SyncTest
{
    readonly List<string> m_Heard = [];
    int m_Connects;

    [Fact]
    public void EachReplyArrivesOnceInOrderAndALostConnectionComesBack()
    {
        Drain();
        var founding = APIService.Awaited<BaseClanResponse>(done => APIHelper.CreateNewClan(Json.Write(ClanFounding.Of("Inner Circle")), done));
        int clan = Await(founding).response!.data!.clan!.id;

        var chat = ClanChatSocketManager.getInstance();
        chat.OnConnectSuccess += () => m_Connects++;
        chat.OnChatToClanRoom += reply => m_Heard.AddRange(reply.data!.Select(line => line.content!.message));
        Assert.False(chat.EmitSocket("get_chat_clan_room"));
        chat.Init();
        chat.EnterClanChat();
        chat.EnterClanChat();
        PlayUntil(() => m_Connects == 1);
        for (int line = 0; line < 5; line++) Assert.True(Say($"{line}"));
        Assert.Empty(m_Heard);
        PlayUntil(() => m_Heard.Count == 5);
        Assert.Equal(["0", "1", "2", "3", "4"], m_Heard);

        // Nothing is sent later that could not go out.
        Platform.Reachable = false;
        Assert.False(Say("lost"));
        Assert.True(PopupMessage.IsOpen);
        Pass(3);
        Platform.Reachable = true;
        PlayUntil(() => m_Connects == 2, mostSeconds: 10);
        Assert.True(Say("back"));
        Pass(2);
        Assert.Equal("back", m_Heard[^1]);
        Assert.DoesNotContain("lost", m_Heard);

        // After the end, an old connection is silent, and a new one begins afresh.
        Say("nobody listens");
        chat.Disconnect();
        Pass(2);
        Assert.Equal("back", m_Heard[^1]);
        chat.Init();
        PlayUntil(() => m_Connects == 3);

        bool Say(string message) => chat.EmitSocket("chat_to_clan_room", new { clan_id = clan, content = new { type = "text", message } });
    }
}
