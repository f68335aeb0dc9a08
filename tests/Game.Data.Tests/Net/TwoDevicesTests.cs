/*
 * Plays a random but repeatable story, drawn from a seed, on two devices that share one account
 * and one server file. Each purchase or merge writes an entry into the game state itself, so any
 * state, old or new, can be checked against its own entries without knowing which moment it comes
 * from. After each step CheckBothSides does this for the device in use and for the server. At the
 * end the faults stop, the devices take turns until they have settled, and both must show the same
 * gold and gear.
 */
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.LocalServer.Groups;
using Gildrun.LocalServer.Storage;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>
/// Chance buys and merges gear on two devices of one account, kills and closes the game, and disturbs the server. At any moment each side must
/// have one game as it once was: all of it paid for, and no piece beside those that it was made of.
/// </summary>
public sealed class TwoDevicesTests : SyncTest
{
    /// <summary>
    /// Each entry costs the same, bought or merged, so three entries leave 10,000 - 3 * 10 = 9,970
    /// gold.
    /// </summary>
    const long Purse = 10_000, Price = 10;

    /// <summary>
    /// Entries made on either device. Its count names the next piece, which keeps the names unique
    /// across both.
    /// </summary>
    readonly HashSet<string> m_Played = [];
    readonly List<string> m_Steps = [];
    Random m_Chance = new(0);
    /// <summary>
    /// Kept here because Begin has to hand it to the server again after each move; null means calm.
    /// </summary>
    Func<Request, Fault?>? m_Fault;
    /// <summary>
    /// The server's file as it was at the last step 10. Until there is one, step 11 does nothing.
    /// </summary>
    byte[]? m_OldServer;
    string m_Device = "first";
    /// <summary>
    /// Set once the server was taken back or the player had to choose a side. Entries may then be
    /// missing at the end, but each side must still agree with itself.
    /// </summary>
    bool m_MayLose;

    /// <summary>Three that find much; for a longer search, SEEDS=1000,500 takes 500 from 1000 on.</summary>
    public static TheoryData<int> Seeds() => Environment.GetEnvironmentVariable("SEEDS")?.Split(',') is [var first, var count]
        ? [.. Enumerable.Range(int.Parse(first), int.Parse(count))]
        : [4, 12, 73];

    string Other => m_Device == "first" ? "second" : "first";

    [Theory]
    [MemberData(nameof(Seeds))]
    public void EachSideAlwaysHasOneGameAsItOnceWas(int seed)
    {
        m_Chance = new Random(seed);
        SignInOnBoth();
        for (int steps = m_Chance.Next(5, 15); steps > 0; steps--)
        {
            Take(m_Chance.Next(12));
            CheckBothSides();
        }

        m_Fault = null;
        // Begin changes m_Device, so the six rounds alternate and each device gets three.
        for (int i = 0; i < 6; i++)
        {
            Begin(Other);
            Settle();
            CheckBothSides();
        }
        // Taken on the last device, and compared below with what the other shows after it has
        // begun.
        string end = $"{Game.gold} {Own()}";
        Assert.True(m_MayLose || m_Played.SetEquals(Entries(Game)), $"Lost: {Story}");
        Begin(Other);
        Assert.Equal(end, $"{Game.gold} {Own()}");
    }

    string Story => string.Join('\n', m_Steps);

    void SignInOnBoth()
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        SetGold(Purse);
        // The purse must have reached the server before the second device signs in and loads the
        // game.
        Drain();
        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Start();
        Drain();
        Begin("first");
    }

    void Take(int step)
    {
        switch (step)
        {
            // Of twelve equally likely draws, five get one to four pieces each and then wait
            // between 0 and 2.75.
            case < 5:
                for (int n = m_Chance.Next(1, 5); n > 0; n--) GetPiece();
                Pass(m_Chance.Next(12) / 4f);
                break;
            case 5:
                Disturb();
                break;
            case 6 or 7:
                Platform.Close();
                ApplicationManager.SendOn();
                Begin(step == 6 ? m_Device : Other);
                break;
            // Like the case above, but the game is not closed first, so what was unsent stays
            // unsent.
            case 8 or 9:
                Begin(step == 8 ? m_Device : Other);
                break;
            case 10:
                Crash();
                m_OldServer = File.ReadAllBytes(ServerFile);
                Begin(m_Device);
                break;
            case 11 when m_OldServer is not null:
                TakeServerBack(m_OldServer);
                // What the server learned after the copy was made may now be gone.
                m_MayLose = true;
                Begin(m_Device);
                break;
        }
    }

    /// <summary>Buys a piece, or makes one out of two. The state notes which, so that it tells what must be there.</summary>
    void GetPiece() => DBHelper.Together(() =>
    {
        string piece = $"{m_Played.Count}";
        // A merge needs two pieces; with fewer, a piece is bought whatever the draw says.
        string[] used = m_Chance.Next(2) == 0 && Own().Split(' ') is [var one, var two, ..] ? [one, two] : [];
        // A bought piece 6 is noted as "6=", and a piece 7 made of 2 and 5 as "7=2,5".
        string entry = $"{piece}={string.Join(',', used)}";
        m_Played.Add(entry);
        m_Steps.Add($"{m_Device}: {entry}");
        Game.data.custom[piece] = entry;
        Keep(piece);
        Array.ForEach(used, Scrap);
        SetGold(Game.gold - Price);
    });

    void Disturb()
    {
        string path = m_Chance.GetItems(["update_together", "update_game_data", "load_player_data", "login_device", ""], 1)[0];
        var kind = m_Chance.GetItems([FaultKind.Silence, FaultKind.LostReply, FaultKind.Status500, FaultKind.Crash], 1)[0];
        // One draw in three brings calm, and the path and kind drawn above then go unused.
        m_Fault = m_Chance.Next(3) == 0 ? null : request => request.Path.EndsWith(path) ? new Fault(kind) : null;
        m_Steps.Add($"{m_Device}: {(m_Fault is null ? "calm" : $"{kind} {path}")}");
        Server.Switches.Fault = m_Fault;
    }

    void Begin(string device)
    {
        MoveToDevice(m_Device = device);
        // Set before the start-up below, so that signing in and loading meet the fault too.
        Server.Switches.Fault = m_Fault;
        Await(StartUp.MakeReady(), 300);
        m_Steps.Add($"{device}: begins with {Game.gold}, {Own()}");
    }

    /// <summary>Lets the player choose where both sides have gone on, and sends the rest.</summary>
    void Settle()
    {
        Pass(10);
        if (SaveNews.Tell() && PopupLinkFB.IsOpen)
        {
            // Either choice drops what only the other side had, so the final comparison with
            // m_Played no longer applies.
            m_MayLose = true;
            if (m_Chance.Next(2) == 0) PopupLinkFB.getInstance().OnClickOverrideServer();
            else PopupLinkFB.getInstance().OnClickSyncServer();
            Pass(1);
            Begin(m_Device);
        }
        Drain();
    }

    void CheckBothSides()
    {
        Check("device", Game, Own());
        using var store = Store.Open(ServerFile);
        // Read from the file itself and turned into the client's own types, so that one check
        // serves both sides.
        var server = Json.Read<GearsData>(SyncWrites.Progress(store.ShelfOf(DBHelper.GetPlayerId())).ToJsonString())!;
        Check("server", server.game_data!, List(server.equipment_items!));
    }

    void Check(string side, DBGameData game, string gear)
    {
        var entries = Entries(game).Select(entry => entry.Split('=')).ToList();
        // Pieces made, less those used up. From "0=", "1=" and "2=0,1" only piece 2 is due, with
        // 9,970 gold.
        var due = entries.Select(entry => entry[0]).Except(entries.SelectMany(entry => entry[1].Split(','))).Order();
        Assert.True((Purse - Price * entries.Count, string.Join(' ', due)) == (game.gold, gear), $"On the {side} {game.gold}, {gear}: {Story}");
    }

    static IEnumerable<string> Entries(DBGameData game) => game.data.custom.Values.Where(entry => entry.Contains('='));

    static string Own() => List(DBHelper.GetList<DBPlayerEquipmentItem>());

    /// <summary>
    /// Sorted as text, just as the due pieces are, so "10" comes before "2" on both sides of the
    /// comparison.
    /// </summary>
    static string List(IEnumerable<DBPlayerEquipmentItem> gear) => string.Join(' ', gear.Select(item => item.uid).Order());
}
