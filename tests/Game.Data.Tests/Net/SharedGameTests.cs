using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Two devices share a long game when a third one's takes their account. Nobody's game is lost.</summary>
public sealed class SharedGameTests : SyncTest
{
    const string Shared = "the long game", Other = "another game";

    [Fact]
    public void EachDeviceGoesOnWithItAsAGuestAndCanTakeTheAccountsGame()
    {
        LetAThirdGameTakeTheAccount();
        Dictionary<string, string> games = new() { ["third"] = Other };
        foreach (string device in (string[])["first", "second"])
        {
            MoveToDevice(device);
            Begin();
            Assert.Equal((Shared, false, ""), (Story, AccountEntry.IsSignedIn, Game.data.login_provider));
            Play(device, games);
        }

        // Each in its turn, and again, since a start can send another device away.
        foreach (string device in (string[])["third", "first", "second", "third", "first", "second"])
        {
            MoveToDevice(device);
            Start();
            Assert.Equal((games[device], device == "third"), (Story, AccountEntry.IsSignedIn));
            Assert.Equal(Story, OnServer().game_data?.data.custom["story"]);
            Play(device, games);
        }

        var signIn = LoginManager.LoginToServer(Enter());
        PlayUntil(() => Answer(LinkFBResult.SyncServer));
        Assert.True(Await(signIn, 60).Success);
        Start();
        Assert.Equal((games["third"], true), (Story, AccountEntry.IsSignedIn));
    }

    [Fact]
    public void WhoseNameTheOtherDeviceHasHearsSoAndChoosesTheNextForNothing()
    {
        LetAThirdGameTakeTheAccount(() =>
        {
            Assert.True(Await(APIService.Awaited<ChangeNameResponse>(done => APIHelper.ChangeName("Kimberling", done))).ok);
            Drain();
            MoveToDevice("second");
            Start();
        });
        foreach (var (device, name, refused) in (IEnumerable<(string, string, string)>)[("first", "Kimberling", ""), ("second", "Guest", "Kimberling")])
        {
            MoveToDevice(device);
            Begin();
            Assert.Equal((name, refused), (DBHelper.GetPlayer()?.username, Game.data.refused_name));
            Assert.Equal(name, OnServer().player?.username);
        }
        Assert.Equal(0, OfflineLogic.RenamePrice(Game));
    }

    /// <summary>It has played on without the server, and is told at home.</summary>
    [Fact]
    public void WhatWasNotSentYetGoesAlong()
    {
        LetAThirdGameTakeTheAccount();
        MoveToDevice("first");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        Platform.Reachable = true;
        Scrap("bow");
        Keep("sword");
        SetGold(777);
        UpdateTaskMgr.getInstance().Init();
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        Assert.True(AccountExit.TellOfOtherDevice());
        Assert.Contains("a different game", PopupMessage.instance?.Message);
        PopupMessage.Dismiss();

        Begin();
        Assert.Equal((777, 777, "sword"), (Game.gold, OnServer().game_data?.gold, GearOnServer()));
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
            Begin();
            Assert.Equal((Shared, false), (Story, AccountEntry.IsSignedIn));
        }
    }

    [Fact]
    public void WhereTheServersFileIsLostEachDeviceGoesOn()
    {
        Game.data.custom["story"] = Shared;
        PlayOnTwoDevices();
        TakeServerBack([]);
        Start();
        foreach (string device in (string[])["second", "first"])
        {
            MoveToDevice(device);
            Begin(isTold: device == "second");
            Assert.Equal((Shared, Shared), (Story, OnServer().game_data?.data.custom["story"]));
        }
    }

    /// <summary>The account is its own by now, but the device has no proof of that.</summary>
    [Fact]
    public void AGameWhoseSignInGotNoAnswerGoesOnAsAGuestsWhenTheAccountPlaysElsewhere()
    {
        Game.data.custom["story"] = Shared;
        Keep("bow");
        Drain();
        var identity = MakeIdentity();
        Server.Switches.Fault = request => request.Path.EndsWith("/auth/login_firebase") ? new Fault(FaultKind.LostReply) : null;
        LoginManager.LoginToServer(identity).Forget();
        Pass(3);
        Start();
        Drain();

        GoOnWithTheSecond();
        MoveToDevice("first");
        Begin();
        Assert.Equal((Shared, "bow", false), (Story, GearOnServer(), AccountEntry.IsSignedIn));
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
        Begin();
        Assert.Equal(($"{Shared}, then second", false), (Story, AccountEntry.IsSignedIn));
        Assert.Equal(Story, OnServer().game_data?.data.custom["story"]);

        MoveToDevice("first");
        Start();
        Assert.Equal((Shared, true), (Story, AccountEntry.IsSignedIn));
    }

    [Theory]
    [InlineData(FaultKind.LostReply)]
    [InlineData(FaultKind.Silence)]
    public void AGameThatDiesAtAnyRequestOnItsWayIsStillThere(FaultKind fault)
    {
        LetAThirdGameTakeTheAccount();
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
            PlayUntil(() => died || start.IsCompleted || Read(), 120);
            PlayUntil(() => died || start.IsCompleted, 120);
            UpdateTaskMgr.getInstance().Init();
            PlayUntil(() => died || Waiting.Count == 0, 120);
            Crash();
            Begin(isTold: null);
            Assert.Equal((Shared, false, "bow"), (Story, AccountEntry.IsSignedIn, GearOnServer()));
            Assert.Equal(Story, OnServer().game_data?.data.custom["story"]);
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
        Keep("bow");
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

    /// <summary>Starts the game, which tells that it has no account any more.</summary>
    /// <param name="isTold">Null where that may be or not.</param>
    void Begin(bool? isTold = true)
    {
        bool hasRead = false;
        var start = StartUp.MakeReady();
        PlayUntil(() => start.IsCompleted || (hasRead |= Read()), 120);
        Await(start, 60);
        Drain();
        if (isTold is not null) Assert.Equal(isTold, hasRead);
    }

    static bool Read()
    {
        if (!PopupMessage.IsOpen) return false;

        Assert.Contains("no account any more", PopupMessage.instance?.Message);
        PopupMessage.instance!.OnClickMiddle();
        return true;
    }

    static bool Answer(LinkFBResult choice)
    {
        if (!PopupLinkFB.IsOpen) return false;

        if (choice == LinkFBResult.OverrideServer) PopupLinkFB.getInstance().OnClickOverrideServer();
        else PopupLinkFB.getInstance().OnClickSyncServer();
        PopupGiveUp.instance?.OnClickLeft();
        return true;
    }
}
