/*
 * Runs one game in the test process, a server as a child process and two more games as further
 * children, all joined by a loopback port. The test founds a clan and opens its chat; each child
 * runs MeetInTheClan, which finds that clan by name and reports on standard output, where the test
 * reads the lines back in a fixed order. Play steps frames until a condition holds, and Ask builds
 * on it to wait for an answer. The address file must be written into a game's folder before that
 * game starts.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>The server as a process of its own, and games as processes with folders of their own, who meet in a clan.</summary>
public sealed class TownOfThreeTests : GuestTest
{
    const string Clan = "Two Lanterns";

    /// <summary>
    /// Set by Hear and awaited in MeetInTheClan. Each process has its own copy, so ann's asking
    /// says nothing of bob's.
    /// </summary>
    static bool s_HasAsked;

    Process? m_Server;

    protected override void Leave()
    {
        // Disposing a Process only releases the handle, so the server has to be killed first or it
        // would outlive the test.
        m_Server?.Kill();
        m_Server?.Dispose();
        base.Leave();
    }

    [Fact]
    public void TwoGamesShareAClanTalkRaceForAGiftAndBecomeFriends()
    {
        int port = FreePort();
        m_Server = StartServer(port);
        Direct(Folders.Data, port);
        Crash();
        Await(StartUp.MakeReady(), 60);
        UpdateTaskMgr.getInstance().CheckTask();
        Play(() => APIHelper.GetPlayerToken() != "");
        string founding = Json.Write(new
        {
            clan_name = Clan,
            clan_desc = "",
            request_type = 0,
            request_level = 0,
            create_fee = 200,
            clan_avatar_namecode = "clan_icon_owl",
        });
        int clan = Ask<BaseClanResponse>(answered => APIHelper.CreateNewClan(founding, answered)).data!.clan!.id;
        var chat = ClanChatSocketManager.getInstance();
        List<string> lines = [];
        // Subscribed before the chat is opened, so that no greeting can slip by unheard.
        chat.OnChatToClanRoom += reply => lines.AddRange(reply.data!.Select(line => line.content!.message));
        chat.Init();
        chat.EnterClanChat();
        Play(() => chat.Manager!.IsOpen);

        // Bob starts only once ann's greeting has arrived. This fixes what each must print: ann
        // hears herself and bob, bob only himself.
        using var ann = new OtherProcess(MeetInTheClan, HomeOf("ann", port), seed: 2);
        Play(() => lines.Contains("ann is here"));
        using var bob = new OtherProcess(MeetInTheClan, HomeOf("bob", port), seed: 3);
        Play(() => lines.Contains("bob is here"));
        Assert.Equal(["heard ann is here", "heard bob is here"], [ann.ReadLine(), ann.ReadLine()]);
        Assert.Equal("heard bob is here", bob.ReadLine());

        var gifts = new { player_uid = "", name_code = "Crossbow", rarity = 2, level = 1, item_id = "spare", is_received_gift = 0 };
        Assert.True(chat.EmitSocket("chat_to_clan_room", new { clan_id = clan, content = new { type = "gift", gifts } }));
        // Which of the two wins is a race, so the outcomes are sorted before they are compared:
        // one "gift gone", one "gift won".
        Assert.Equal(["gift gone", "gift won"], new[] { ann.ReadLine(), bob.ReadLine() }.Order());
        Assert.Equal(["friends", "friends"], [ann.ReadLine(), bob.ReadLine()]);

        // The server ends at any moment; when it is back, so is the talk.
        List<string> history = [];
        // Added while the connection is already open, so only the next connection asks for the
        // history and can fill the list.
        chat.OnConnectSuccess += () => chat.EmitSocket("get_chat_clan_room");
        chat.OnGetChatClanRoom += reply => history = reply.data!.ConvertAll(line => line.content!.message);
        m_Server.Kill();
        // The client must notice the loss before a new server takes the same port and the same
        // database file.
        Play(() => !chat.Manager!.IsOpen);
        m_Server.Dispose();
        m_Server = StartServer(port);
        Play(() => history.Count > 0);
        // Counts only the greetings of ann and bob, whatever else the history holds.
        Assert.Equal(2, history.Count(line => line.EndsWith(" is here")));
        chat.Disconnect();
    }

    // In the other processes.
    static void MeetInTheClan()
    {
        // The folder's last part, "ann" or "bob", serves as the player's name.
        string name = Path.GetFileName(Folders.Data);
        UpdateTaskMgr.getInstance().CheckTask();
        Play(() => APIHelper.GetPlayerToken() != "");
        var found = Ask<SearchClanResponse>(answered => APIHelper.SearchClan(Clan, 0, answered));
        string wanted = Json.Write(new { clan_id = found.data!.clan[0].id });
        Ask<BaseClanResponse>(answered => APIHelper.PlayerJoinClan(wanted, answered));

        var chat = ClanChatSocketManager.getInstance();
        new SceneObject("Gifts").Add<ClanGifts>();
        chat.OnChatToClanRoom += reply => reply.data!.ForEach(Hear);
        chat.Init();
        chat.EnterClanChat();
        Play(() => chat.Manager!.IsOpen);
        chat.EmitSocket("chat_to_clan_room", new { clan_id = found.data.clan[0].id, content = new { type = "text", message = $"{name} is here" } });
        // Taken before the gift is offered, which the test does only after both games have
        // reported the greetings; one piece more afterwards means it was won.
        int gear = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
        // The answer may come in the frame in which he asks.
        Play(() => s_HasAsked && DBHelper.State.clan_data?.asked_gifts.Count == 0);
        Console.WriteLine(DBHelper.GetList<DBPlayerEquipmentItem>().Count > gear ? "gift won" : "gift gone");
        Befriend(found.data.clan[0].id);
    }

    // Whoever of the two asks second finds that he was asked.
    static void Befriend(int clan)
    {
        var members = Ask<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(clan, answered)).data!.clanMembers;
        foreach (string uid in members.Select(member => member.player_uid).Where(uid => uid != DBHelper.GetPlayerId()))
            Ask<AddFriendResponse>(answered => APIHelper.AddFriend(Json.Write(new { friend_uid = uid }), answered));
        // Each look sends a request of its own and plays frames while it waits. Friends whose uid
        // begins with "town" do not count.
        Play(() => Ask<GetListFriendResponse>(APIHelper.GetListFriend).data!.Exists(friend => !friend.friend_uid.StartsWith("town")));
        Console.WriteLine("friends");
    }

    static void Hear(ClanChatMessageData line)
    {
        if (line.content is { type: "text" } words) Console.WriteLine($"heard {words.message}");
        if (line.content?.gifts is not { } gift) return;

        ClanGifts.Ask(int.Parse(line.id), gift.name_code, gift.rarity, gift.level);
        // Without this flag, an empty asked_gifts could mean that nothing has been asked yet
        // rather than that the answer is there.
        s_HasAsked = true;
    }

    // On a busy machine an answer can come after the client has given up.
    static T Ask<T>(Action<Answered<T>> request) where T : BaseResponse
    {
        // Only a missing response leads to another try. A refusal is a response too and goes back
        // to the caller, who must look at it.
        const int Tries = 5;
        T? answer = null;
        for (int i = 0; i < Tries && answer is null; i++)
        {
            var asking = APIService.Awaited(request);
            // Frames must be played before Result is read; reading it earlier would block the very
            // thread that plays them.
            Play(() => asking.IsCompleted);
            answer = asking.Result.response;
        }
        return answer ?? throw new TimeoutException("The server does not answer");
    }

    /// <summary>Plays frames in real time, since the others do.</summary>
    static void Play(Func<bool> until)
    {
        // Gives up after 12,000 frames of at least 10 ms, so no sooner than two minutes.
        for (int frame = 0; frame < 12_000 && !until(); frame++)
        {
            Thread.Sleep(10);
            Stage.Step(0.01f);
        }
        // Asks the condition once more after the loop, so it must still hold when it is asked
        // again.
        if (!until()) throw new TimeoutException("The others do not come");
    }

    static string HomeOf(string name, int port)
    {
        // Lies inside this game's own data folder, and gets the address before the other process
        // is started on it.
        string folder = Directory.CreateDirectory(Path.Combine(Folders.Data, name)).FullName;
        Direct(folder, port);
        return folder;
    }

    static void Direct(string folder, int port) =>
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), Json.Write(new { Address = $"http://127.0.0.1:{port}" }));

    static Process StartServer(int port)
    {
        string program = Path.Combine(Folders.Assets, "..", "Gildrun.LocalServer.dll");
        string[] words = [program, "--file", Path.Combine(Folders.Data, "town.db"), "--port", $"{port}"];
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", words) { RedirectStandardOutput = true };
        var server = Process.Start(start)!;
        // Blocks until the server prints its first line, so callers get a server that has
        // announced itself. If it ends without a word, the line is null and the assertion fails.
        Assert.StartsWith("Serving", server.StandardOutput.ReadLine());
        return server;
    }

    static int FreePort()
    {
        // Port 0 lets the system choose a free port. The listener is closed on return, which frees
        // the number for the server.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
