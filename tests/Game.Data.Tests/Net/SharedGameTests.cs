using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Two devices share a long game when a third one's takes their account. Whatever each chooses, nobody's game is lost.</summary>
public sealed class SharedGameTests : SyncTest
{
    const string Shared = "the long game", Other = "another game";

    [Theory]
    [InlineData(LinkFBResult.KeepBoth, LinkFBResult.KeepBoth)]
    [InlineData(LinkFBResult.KeepBoth, LinkFBResult.OverrideServer)]
    [InlineData(LinkFBResult.OverrideServer, LinkFBResult.KeepBoth)]
    [InlineData(LinkFBResult.SyncServer, LinkFBResult.KeepBoth)]
    public void EachDeviceGoesOnWithTheGameThatItChose(LinkFBResult first, LinkFBResult second)
    {
        LetAThirdGameTakeTheAccount();
        Dictionary<string, string> games = new() { ["third"] = Other };
        foreach (var (device, choice) in (IEnumerable<(string, LinkFBResult)>)[("first", first), ("second", second)])
        {
            MoveToDevice(device);
            Begin(choice);
            games[device] = choice == LinkFBResult.SyncServer ? Other : Shared;
            if (choice == LinkFBResult.KeepBoth) Play(device, games);
        }

        // Each in its turn, and again, since a start can send another device away.
        foreach (string device in (string[])["third", "first", "second", "third", "first", "second"])
        {
            MoveToDevice(device);
            Begin(LinkFBResult.KeepBoth);
            Assert.StartsWith(games[device], Story);
            Assert.Equal(Story, OnServer().game_data?.data.custom["story"]);
            Play(device, games);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseNameStaysWithTheOtherDeviceHearsSoAndChoosesTheNextForNothing(bool isBehind)
    {
        LetAThirdGameTakeTheAccount(() =>
        {
            Assert.True(Await(APIService.Awaited<ChangeNameResponse>(done => APIHelper.ChangeName("Kimberling", done))).ok);
            Drain();
            MoveToDevice("second");
            Start();
            MoveToDevice("first");
            Start();
            if (isBehind) Play("first", []);
        });
        foreach (string device in (string[])["first", "second"])
        {
            MoveToDevice(device);
            Begin(LinkFBResult.KeepBoth);
        }
        Assert.Equal(("Kimberling", 0), (Game.data.refused_name, OfflineLogic.RenamePrice(Game)));
        Assert.Equal(Texts.GuestName, DBHelper.GetPlayer()?.username);
    }

    [Fact]
    public void WhoKeepsBothWhileTheOtherDeviceBringsTheGameBackHasOneOfHisOwn()
    {
        LetAThirdGameTakeTheAccount();
        MoveToDevice("second");
        string token = APIHelper.GetPlayerToken();
        var proof = LoginManager.GetLoginData()!;
        proof.update_type = 1;

        MoveToDevice("first");
        var start = StartUp.MakeReady();
        PlayUntil(() => PopupLinkFB.IsOpen);
        var bringBack = new Request("POST", new Uri($"http://town/auth/login_firebase?token={token}"), [], Json.Write(proof), Clock.UtcNow);
        Assert.Contains("\"success\":1", Server.Answer(bringBack).Body);
        PopupLinkFB.getInstance().OnClickKeepBoth();
        Await(start, 60);
        Drain();
        Assert.Equal((Shared, false), (Story, AccountEntry.IsSignedIn));

        MoveToDevice("second");
        Start();
        Assert.Equal((Shared, true), (Story, AccountEntry.IsSignedIn));
    }

    [Fact]
    public void AGameWhoseAccountWasDeletedWithAnotherGameGoesOnAsAGuests()
    {
        LetAThirdGameTakeTheAccount();
        MoveToDevice("third");
        Start();
        AccountExit.DoClearData();
        PlayUntil(() => LoginManager.GetLoginData() is null);

        foreach (string device in (string[])["first", "second"])
        {
            MoveToDevice(device);
            var start = StartUp.MakeReady();
            PlayUntil(() => PopupMessage.IsOpen);
            PopupMessage.instance!.OnClickMiddle();
            Await(start, 60);
            Drain();
            Assert.Equal((Shared, false), (Story, AccountEntry.IsSignedIn));
        }
    }

    [Fact]
    public void AGameWhoseSignInAnOlderServerDoesNotKnowGoesOnAsAGuests()
    {
        Game.data.custom["story"] = Shared;
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        Crash();
        byte[] older = File.ReadAllBytes(ServerFile);
        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Start();
        Play("second", []);
        TakeServerBack(older);

        var start = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen);
        PopupMessage.instance!.OnClickMiddle();
        Await(start, 60);
        Drain();
        Assert.Equal(($"{Shared}, then second", false), (Story, AccountEntry.IsSignedIn));
        Assert.Equal(Story, OnServer().game_data?.data.custom["story"]);

        MoveToDevice("first");
        Start();
        Assert.Equal((Shared, true), (Story, AccountEntry.IsSignedIn));
    }

    [Theory]
    [InlineData(LinkFBResult.KeepBoth, FaultKind.LostReply)]
    [InlineData(LinkFBResult.KeepBoth, FaultKind.Silence)]
    [InlineData(LinkFBResult.OverrideServer, FaultKind.LostReply)]
    public void AGameThatDiesAtAnyRequestOfTheChoiceIsStillThere(LinkFBResult choice, FaultKind fault)
    {
        LetAThirdGameTakeTheAccount();
        MoveToDevice("first");
        Begin(LinkFBResult.KeepBoth);
        Crash();
        string home = Path.GetDirectoryName(Folders.Data)!, before = Directory.CreateTempSubdirectory("gildrun-before-").FullName;
        CopyFolder(home, before);
        int deaths = 0;
        for (bool died = true; died; deaths++)
        {
            int left = deaths;
            died = false;
            MoveToDevice("second");
            Server.Switches.Fault = _ =>
            {
                if (left-- != 0) return null;
                died = true;
                return new Fault(fault);
            };
            var start = StartUp.MakeReady();
            PlayUntil(() => died || start.IsCompleted || Answer(choice), 120);
            PlayUntil(() => died || start.IsCompleted, 120);
            Crash();
            Begin(choice);
            Assert.Equal(Shared, Story);
            Crash();
            Directory.Delete(home, recursive: true);
            CopyFolder(before, home);
        }
        Directory.Delete(before, recursive: true);
        Assert.InRange(deaths, 5, 100);
    }

    static string Story => Game.data.custom["story"];

    static void Play(string device, Dictionary<string, string> games)
    {
        games[device] = Game.data.custom["story"] += $", then {device}";
        SetGold(Game.gold + 1);
        Drain();
    }

    void LetAThirdGameTakeTheAccount(Action? before = null)
    {
        Game.level = 60;
        Game.data.custom["story"] = Shared;
        PlayOnTwoDevices();
        before?.Invoke();
        MoveToDevice("third");
        OfflineMgr.InitData("");
        Game.level = 60;
        Game.data.custom["story"] = Other;
        SetGold(5);
        Drain();
        var signIn = LoginManager.LoginToServer(Enter());
        PlayUntil(() => Answer(LinkFBResult.OverrideServer));
        Assert.True(Await(signIn, 60).Success);
        Drain();
    }

    /// <summary>Starts the game, and answers whatever it asks.</summary>
    void Begin(LinkFBResult choice)
    {
        var start = StartUp.MakeReady();
        PlayUntil(() => start.IsCompleted || Answer(choice), 120);
        Await(start, 60);
        Drain();
    }

    static bool Answer(LinkFBResult choice)
    {
        if (!PopupLinkFB.IsOpen) return false;

        var question = PopupLinkFB.getInstance();
        if (choice == LinkFBResult.KeepBoth) question.OnClickKeepBoth();
        else if (choice == LinkFBResult.OverrideServer) question.OnClickOverrideServer();
        else question.OnClickSyncServer();
        PopupGiveUp.instance?.OnClickLeft();
        return true;
    }
}
