using System.Text;
using System.Text.RegularExpressions;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A device with progress of its own signs in to an account that has some too.</summary>
public sealed class SignInTests : SyncTest
{
    const long Own = 777, Theirs = 500;

    string m_OwnPlayer = "", m_TheirPlayer = "";

    static int Kept(string reason) => Directory.GetFiles(Folders.Data, $"*{reason}*", SearchOption.AllDirectories).Length;

    [Theory]
    [InlineData(LinkFBResult.None, 5, 1, false, Own, "")]
    [InlineData(LinkFBResult.SyncServer, 5, 1, true, Theirs, "signed-in")]
    [InlineData(LinkFBResult.OverrideServer, 5, 1, true, Own, "replaced-account")]
    [InlineData(LinkFBResult.None, 1, 1, true, Theirs, "signed-in")]
    [InlineData(LinkFBResult.None, 1, 2, false, Own, "")]
    [InlineData(LinkFBResult.None, 1, 1, false, Own, "", 50)]
    public void ThePlayerDecidesWhoseProgressStaysAndTheOtherIsKeptAside(
        LinkFBResult choice, int level, int battles, bool succeeds, long gold, string kept, int exp = 0)
    {
        MakeTwoPlayers(level);
        (Game.data.play_story_mode_count, Game.exp) = (battles, exp);
        var answer = Await(SignIn(choice), 60);
        Assert.Equal(new LoginFirebaseResult(succeeds, NeedReload: gold == Theirs), answer);
        Assert.Equal(succeeds, LoginManager.GetLoginData() is not null);
        Assert.Equal(kept == "" ? 0 : 1, Directory.GetFiles(Folders.Data, "*", SearchOption.AllDirectories).Count(file => file.Contains("kept")));
        if (kept != "") Assert.Equal(1, Kept(kept));

        Start();
        Assert.Equal((gold, gold == Own ? m_OwnPlayer : m_TheirPlayer), (Game.gold, DBHelper.GetPlayerId()));
        Assert.Equal(succeeds, AccountEntry.IsSignedIn);
        Drain();
        Assert.Equal(gold, OnServer().game_data?.gold);

        // The account's game goes on where it was, in the account or without it.
        MoveToDevice("first");
        var start = StartUp.MakeReady();
        PlayUntil(() => start.IsCompleted || PopupMessage.IsOpen);
        Assert.Equal(choice == LinkFBResult.OverrideServer, PopupMessage.IsOpen);
        PopupMessage.instance?.OnClickMiddle();
        Await(start, 60);
        Assert.Equal(Theirs, Game.gold);
    }

    [Theory]
    [InlineData(5, "The account's game", "Lv. 12")]
    [InlineData(20, "This device's game", "Lv. 20")]
    public void NoLongGameIsDeletedByOnePressAndTheFurtherOneIsCalledSo(int level, string place, string further)
    {
        MakeTwoPlayers(level);
        var answer = LoginManager.LoginToServer(Enter());
        Await(Later.Until(() => PopupLinkFB.IsOpen));
        var choice = PopupLinkFB.getInstance();
        Action keepFurther = level < 12 ? choice.OnClickSyncServer : choice.OnClickOverrideServer;
        Action keepLesser = level < 12 ? choice.OnClickOverrideServer : choice.OnClickSyncServer;

        keepLesser();
        Assert.Contains(place, PopupGiveUp.instance?.Message);
        Assert.Contains(further, PopupGiveUp.instance?.Message);
        Assert.Contains("further", PopupGiveUp.instance?.Message);
        PopupGiveUp.instance!.OnClickRight();
        Seconds(1);
        Assert.Equal((false, true, false), (PopupGiveUp.IsOpen, PopupLinkFB.IsOpen, answer.IsCompleted));

        keepFurther();
        Assert.DoesNotContain("further", Some(PopupGiveUp.instance).Message);
        PopupGiveUp.instance!.OnClickLeft();
        Assert.Equal(new LoginFirebaseResult(true, NeedReload: level < 12), Await(answer, 60));
    }

    [Theory]
    [InlineData(LinkFBResult.SyncServer, FaultKind.Silence)]
    [InlineData(LinkFBResult.SyncServer, FaultKind.LostReply)]
    [InlineData(LinkFBResult.OverrideServer, FaultKind.Silence)]
    [InlineData(LinkFBResult.OverrideServer, FaultKind.LostReply)]
    public void AGameThatDiesAtAnyRequestComesBackWithOneOfTheTwoWhole(LinkFBResult choice, FaultKind fault)
    {
        MakeTwoPlayers(level: 5);
        Crash();
        string home = Path.GetDirectoryName(Folders.Data)!, before = Directory.CreateTempSubdirectory("gildrun-before-").FullName;
        CopyFolder(home, before);
        int deaths = 0;
        for (bool died = true; died; deaths++)
        {
            int left = deaths;
            died = false;
            Arm();
            var signIn = SignIn(choice);
            PlayUntil(() => died || signIn.IsCompleted, 120);
            if (!died)
            {
                Crash();
                Arm();
                var start = StartUp.MakeReady();
                PlayUntil(() => died || start.IsCompleted, 120);
            }
            Start();

            bool isOwn = DBHelper.GetPlayerId() == m_OwnPlayer;
            Assert.Equal(isOwn ? (Own, "own") : (Theirs, "theirs"), (Game.gold, Assert.Single(DBHelper.GetList<DBPlayerEquipmentItem>()).uid));
            if (!isOwn) Assert.Equal((LinkFBResult.SyncServer, 1), (choice, Kept("signed-in")));
            else if (AccountEntry.IsSignedIn) Assert.NotEqual(0, Kept("replaced-account"));
            Crash();
            Directory.Delete(home, recursive: true);
            CopyFolder(before, home);

            void Arm() => Server.Switches.Fault = _ =>
            {
                if (left-- != 0) return null;
                died = true;
                return new Fault(fault);
            };
        }
        Directory.Delete(before, recursive: true);
        Assert.InRange(deaths, 5, 100);
    }

    [Fact]
    public void WithoutAnAnswerOrAGoodProofNothingChanges()
    {
        MakeTwoPlayers(level: 5);
        var identity = Enter();
        Platform.Reachable = false;
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR), Await(LoginManager.LoginToServer(identity), 60));
        Platform.Reachable = true;

        Clock.Fake(Clock.UtcNow.AddMinutes(11));
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.FB_TOKEN_INVALID), Await(LoginManager.LoginToServer(identity), 60));
        identity = Enter();
        Await(APIService.Awaited<BaseResponse>(done => APIHelper.LeaveIdentity(identity.ftoken, done)));
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.FB_TOKEN_INVALID), Await(LoginManager.LoginToServer(identity), 60));
        Assert.Equal((Own, false, null), (Game.gold, AccountEntry.IsSignedIn, LoginManager.GetLoginData()));
    }

    [Fact]
    public void TwoFoldersTakeTurnsOnOneAccount()
    {
        MakeTwoPlayers(level: 1);
        Await(SignIn(LinkFBResult.None), 60);
        for (int turn = 1; turn <= 4; turn++)
        {
            Start();
            Assert.Equal(Theirs + turn - 1, Game.gold);
            SetGold(Theirs + turn);
            Drain();
            MoveToDevice(turn % 2 == 0 ? "second" : "first");
        }
    }

    [Fact]
    public void EverythingMovesWithTheAccountAndNoSecretIsInAnyFile()
    {
        var log = new StringBuilder();
        Log.Written += (_, line) => log.AppendLine(line);
        Await(StartUp.MakeReady(), 60);
        Await(new Reach(20).Give(), 120);
        Drain();
        var made = Await(LoginManager.DoLoginTask(done => APIHelper.CreateIdentity("Mira", Password, "fox", done)));
        var identity = Some(made.firebaseUser).ToLoginData(LoginProvider.Facebook);
        Assert.True(Await(LoginManager.LoginToServer(identity), 60).Success);
        Drain();
        var before = Tables();

        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Assert.True(Await(APIService.Awaited<LoadAllGearsResponse>(APIHelper.LoadPlayerData)).ok);
        DBHelper.PersitGameData();
        Assert.All(before.Zip(Tables()), table => Assert.Equal(table.First, table.Second));

        string home = Path.GetDirectoryName(Folders.Data)!;
        Crash();
        var files = Directory.GetFiles(home, "*", SearchOption.AllDirectories).Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file)));
        string code = Some(made.firebaseUser).recovery_code;
        Assert.All([Password, code, code.Replace("-", "")], secret =>
            Assert.All([log.ToString(), .. files], text => Assert.DoesNotContain(secret, text)));
        Assert.DoesNotContain(identity.ftoken, log.ToString());
    }

    // A date's column keeps its time of day, but not that it was a local one.
    static string[] Tables() => Array.ConvertAll<string, string>(
    [
        Json.Write(DBHelper.GetPlayer()), Json.Write(Game), Json.Write(DBHelper.GetPlayerEquipment()),
        Describe(DBHelper.GetListPlayerHeros()), Describe(DBHelper.GetList<DBPlayerEquipmentItem>()), Describe(DBHelper.GetList<DBPlayerUpgrade>()),
        Describe(DBHelper.GetList<DBPlayerAlchemyStoneItem>()), Describe(DBHelper.GetList<DBPlayerPetItem>()),
        Describe(DBHelper.GetList<DBPlayerStamina>()),
    ], json => Regex.Replace(json, @"(?<=T[\d:.]+)[+-]\d\d:\d\d", ""));

    /// <summary>The account's player is further than this device's, who is next.</summary>
    void MakeTwoPlayers(int level)
    {
        m_TheirPlayer = Play("theirs", 12, Theirs);
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        MoveToDevice("second");
        OfflineMgr.InitData("");
        m_OwnPlayer = Play("own", level, Own);
    }

    string Play(string item, int level, long gold)
    {
        Game.level = level;
        DBHelper.DeletePlayerEquipmentIds(DBHelper.GetList<DBPlayerEquipmentItem>().Select(piece => piece.uid));
        Keep(item);
        SetGold(gold);
        Drain();
        GamePlayerPrefs.SetReloadPlayerData(0);
        return DBHelper.GetPlayerId();
    }

    /// <summary>By name and password, with that answer to the question whose progress stays.</summary>
    async Task<LoginFirebaseResult> SignIn(LinkFBResult choice)
    {
        var proof = await LoginManager.DoLoginTask(done => APIHelper.EnterIdentity("mira", Password, done));
        if (proof.firebaseUser is not { } identity) return new LoginFirebaseResult(false, proof.ErrorCode);

        var answer = LoginManager.LoginToServer(identity.ToLoginData(LoginProvider.Facebook));
        await Later.Until(() => answer.IsCompleted || PopupLinkFB.IsOpen);
        if (choice == LinkFBResult.SyncServer) PopupLinkFB.instance?.OnClickSyncServer();
        else if (choice == LinkFBResult.OverrideServer) PopupLinkFB.instance?.OnClickOverrideServer();
        else PopupLinkFB.instance?.ClickClose();
        if (PopupGiveUp.IsOpen) PopupGiveUp.instance!.OnClickLeft();
        return await answer;
    }
}
