using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>One account on two devices that share a server.</summary>
public sealed class AccountTests : SyncTest
{
    [Fact]
    public void AGuestsProgressBecomesTheAccountsAndFollowsItToAnotherDevice()
    {
        var identity = MakeIdentity();
        SetGold(777);
        Assert.Equal(new LoginFirebaseResult(true), Await(LoginManager.LoginToServer(identity), 60));
        Assert.Equal(identity.ftoken, LoginManager.GetLoginData()?.ftoken);
        string player = DBHelper.GetPlayerId();
        GamePlayerPrefs.SaveCurMissionStats("a run");
        Preferences.Flush();

        MoveToDevice("second");
        var again = Enter();
        Assert.Equal(new LoginFirebaseResult(true, NeedReload: true), Await(LoginManager.LoginToServerFirst(again), 60));
        Start();
        Assert.Equal((player, 777L), (DBHelper.GetPlayerId(), Game.gold));

        // The first device was sent away. It signs in by what it has kept, and takes the newer progress, which has also paid for its run.
        SetGold(888);
        Drain();
        MoveToDevice("first");
        Start();
        Assert.Equal((888, "a run"), (Game.gold, GamePlayerPrefs.GetCurMissionStats()));
        Assert.Single(Directory.GetFiles(Folders.Data, "*signed-in-elsewhere*", SearchOption.AllDirectories));
    }

    /// <summary>The server was away at the start, and has come back while the game asks whether to go on.</summary>
    [Fact]
    public void AnUnfinishedBattleGoesOnWithWhatAnotherDeviceHasPlayedSince()
    {
        UserData.SaveIsFinishTut(true);
        GameDataManager.getInstance().Begin(RunPlan.Plain(1));
        GameDataManager.getInstance().SaveStart();
        Preferences.Flush();
        PlayOnTwoDevices();
        MoveToDevice("second");
        Start();
        SetGold(888);
        Drain();

        MoveToDevice("first");
        Platform.Reachable = false;
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => PopupMessage.IsOpen, 60);
        Assert.NotEqual(888, Game.gold);

        Platform.Reachable = true;
        PopupMessage.getInstance().OnClickRight();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_STORY_MODE, 60);
        Assert.Equal((888, false), (Game.gold, UpdateTaskMgr.getInstance().IsSentAway));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatWasBoughtJustBeforeTheWindowClosedIsWhollyOnAnotherDeviceOrStillHere(bool isServerThere)
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        long purse = Game.gold;
        for (int chest = 1; chest <= 20; chest++)
        {
            SetGold(purse - chest);
            Keep($"out of chest {chest}");
        }
        if (!isServerThere) File.WriteAllText(Path.Combine(Folders.Data, ServerSettings.FileName), """{"Address": "http://127.0.0.1:1"}""");
        Platform.Close();
        ApplicationManager.SendOn();
        var bought = (purse - 20, 20);

        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Start();
        Assert.Equal(isServerThere ? bought : (purse, 0), (Game.gold, DBHelper.GetList<DBPlayerEquipmentItem>().Count));

        // There the player has only looked.
        MoveToDevice("first");
        Start();
        Drain();
        Assert.Equal(bought, (Game.gold, DBHelper.GetList<DBPlayerEquipmentItem>().Count));
        Assert.Equal(bought, (OnServer().game_data?.gold, OnServer().equipment_items?.Count));
    }

    [Fact]
    public void BothDevicesOfAnAccountHaveTheSameDealsOfTheDay()
    {
        PlayOnTwoDevices();
        Clock.Fake(Clock.UtcNow.AddDays(1));
        Start();
        string first = Deals();
        Clock.Fake(Clock.UtcNow.AddDays(1));
        Start();
        string next = Deals();
        MoveToDevice("second");
        Start();
        Assert.Equal(next, Deals());
        Assert.NotEqual(first, next);

        static string Deals()
        {
            ShopUtils.CheckNewDay();
            return Json.Write(ShopUtils.GetRows(ShopCategory.Daily).Select(ShopUtils.GetDeal));
        }
    }

    [Fact]
    public void ADeviceWhoseTokenAnOlderServerDoesNotKnowSignsInAgainAndGoesOn()
    {
        PlayOnTwoDevices();
        Crash();
        byte[] older = File.ReadAllBytes(ServerFile);
        MoveToDevice("second");
        Start();
        string player = DBHelper.GetPlayerId();
        SetGold(5);
        Drain();
        TakeServerBack(older);

        Start();
        Drain();
        Assert.Equal((player, 5, 5), (DBHelper.GetPlayerId(), Game.gold, OnServer().game_data?.gold));
    }

    [Fact]
    public void AnIdentityWithoutProgressOpensNothingOnAnEmptyDevice() =>
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.LOGIN_NOT_EXIST), Await(LoginManager.LoginToServerFirst(MakeIdentity()), 60));

    [Fact]
    public void ANewIdentityIsTheGuestsOnlyOnceHeIsRegistered()
    {
        LoginManager.LinkWhenRegistered(MakeIdentity()).Forget();
        Seconds(1);
        Assert.Equal((false, null), (AccountEntry.IsSignedIn, LoginManager.GetLoginData()));
        Drain();
        PlayUntil(() => AccountEntry.IsSignedIn);
        Assert.Equal("Mira", AccountEntry.Name);
    }

    [Theory]
    [InlineData("Guest", "Mira")]
    [InlineData("", "Mira")]
    [InlineData("", "")]
    public void TheNameOfASignInStaysWithTheAccountAndAGuestWithoutANameGetsAnyOther(string guest, string signIn)
    {
        var player = DBHelper.GetPlayer()!;
        player.username = guest;
        DBHelper.SavePlayer(player);
        var identity = MakeIdentity();
        identity.username = signIn;

        LoginManager.LinkWhenRegistered(identity).Forget();
        string name = DBHelper.GetPlayer()!.username;
        Assert.DoesNotContain(name, (string[])["", "Mira"]);
        Assert.NotEqual("", identity.username);
        Drain();
        PlayUntil(() => AccountEntry.IsSignedIn);
        Assert.Equal((name, name), (DBHelper.GetPlayer()?.username, OnServer().player?.username));
        Assert.Equal(identity.username, AccountEntry.Name);
    }

    [Fact]
    public void WhoSignsOutHearsNoMoreThatHisAccountPlaysElsewhere()
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        Server.Switches.Fault = _ => new Fault(FaultKind.ErrorCode, ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE);
        ReferFriendManager.getInstance().GetReferredFriend((_, _) => { });
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);

        AccountExit.DoSignOut();
        Server.Switches.Fault = null;
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_LOGIN);
        Assert.False(AccountExit.TellOfOtherDevice());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADeviceThatWasSentAwaySignsOutWithoutAQuestionUnlessSomethingIsLost(bool hasPlayed)
    {
        PlayOnTwoDevices();
        SignInElsewhere();
        if (hasPlayed) SetGold(Game.gold + 5);

        var exit = AccountExit.SignOut();
        PlayUntil(() => exit.IsCompleted || PopupGiveUp.IsOpen);
        Assert.Equal((!hasPlayed, hasPlayed), (AccountExit.TakeKeptAll(), PopupGiveUp.IsOpen));
        if (hasPlayed) Assert.Contains("your account", PopupGiveUp.instance?.Message);
    }

    [Fact]
    public void WhoseGameIsOnlyHereAnyMoreIsAskedBeforeHeSignsOut()
    {
        PlayOnTwoDevices();
        MoveToDevice("third");
        OfflineMgr.InitData("");
        Drain();
        var newer = Enter();
        newer.update_type = 1;
        Assert.True(Some(Await(APIHelper.LoginWithFirebaseAsync(newer))).success == 1);

        MoveToDevice("first");
        UpdateTaskMgr.getInstance().Init();
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        var exit = AccountExit.SignOut();
        PlayUntil(() => exit.IsCompleted || PopupGiveUp.IsOpen);
        Assert.True(PopupGiveUp.IsOpen);
    }

    [Fact]
    public void ADeviceIsToldOnceThatItsAccountPlaysElsewhereAndThenCarriesOn()
    {
        var identity = MakeIdentity();
        Assert.True(Await(LoginManager.LoginToServer(identity), 60).Success);
        Drain();
        SignInElsewhere();

        SetGold(5);
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        Assert.True(AccountExit.TellOfOtherDevice());

        // The outbox goes on trying while the word is read.
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        GamePlayerPrefs.SaveCurMissionStats("a run");
        Await(StartUp.MakeReady(), 60);

        // Nothing was played there, so that this game goes on.
        Assert.Equal((false, 5, "a run"), (AccountExit.TellOfOtherDevice(), Game.gold, GamePlayerPrefs.GetCurMissionStats()));
        SetGold(6);
        Drain();
        Assert.Equal(6, OnServer().game_data?.gold);
    }

    [Fact]
    public void TheChosenHeroGoesOnFightingOnEachDeviceAndAfterTheWordOfTheOther()
    {
        PlayOnTwoDevices();
        Assert.Equal("Knight", Fighter());
        MoveToDevice("second");
        Start();
        Acquire("Ninja", "Strength", level: 1);
        Acquire("Witch", "Wisdom", level: 1);
        GamePlayerPrefs.SaveCurHeroID("Ninja 1");
        Drain();

        MoveToDevice("first");
        Start();
        Assert.Equal("Ninja", Fighter());

        // A row that is written again stands last in its table.
        foreach (string hero in (string[])["Ninja", "Knight"]) DBHelper.SavePlayerHero(DBHelper.GetDBPlayerHeroByNameCode(hero));
        SignInElsewhere();
        SetGold(5);
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        Assert.True(AccountExit.TellOfOtherDevice());
        PopupMessage.getInstance().OnClickMiddle();
        Pass(1);
        Start();
        Assert.Equal(("Ninja", "Knight", 5), (Fighter(), DBHelper.GetListHero()[0].m_NameCode, Game.gold));

        static string? Fighter() => DBHelper.GetCurrentHero()?.m_NameCode;
    }

    [Fact]
    public void WhoseAccountWasDeletedElsewhereDoesNotHearThatItPlaysThere()
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        string other = SignInElsewhere();
        var delete = new Request("POST", new Uri($"http://town/v2/player/clear_player_data?token={other}"), [], "", Clock.UtcNow);
        Assert.Contains("\"success\":1", Server.Answer(delete).Body);

        SetGold(5);
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        Assert.True(AccountExit.TellOfOtherDevice());
        Assert.Contains("deleted", PopupMessage.instance?.Message);
    }

    [Fact]
    public void AClansPageAlsoTellsThatTheAccountPlaysElsewhere()
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        SignInElsewhere();

        var call = new ServerCall { Retry = Retry.Ask, Errors = ErrorTexts.Clan };
        Assert.Null(Await(call.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo)));
        Assert.Equal(ErrorMgr.getErrorCodeString(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE), PopupMessage.instance?.Message);
    }

    [Fact]
    public void ADeviceWhoseAccountWasDeletedElsewhereBeginsAnewAndKeepsACopy()
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        MyFacebookUtil.SaveFBUserInfo(new FBUserInfo("1", "Mira"));
        Drain();
        string player = DBHelper.GetPlayerId();
        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Start();
        AccountExit.DoClearData();
        PlayUntil(() => LoginManager.GetLoginData() is null);

        MoveToDevice("first");
        var start = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen);
        PopupMessage.instance!.OnClickMiddle();
        Await(start, 60);
        Assert.NotEqual(player, DBHelper.GetPlayerId());
        Assert.Equal("", MyFacebookUtil.GetFBUserInfo().m_FBName);
        Assert.Single(Directory.GetFiles(Folders.Data, "*login-refused*", SearchOption.AllDirectories));
    }

    [Fact]
    public void UnsentChangesAreNeverSignedAway()
    {
        var identity = MakeIdentity();
        SetGold(777);
        Server.Switches.Fault = request => request.Path.EndsWith("update_together") ? new Fault(FaultKind.Silence) : null;
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR), Await(LoginManager.LoginToServer(identity), 120));
        Assert.Equal(777, Game.gold);
        Assert.Null(LoginManager.GetLoginData());
    }

    /// <summary>He has put this device down at home. Whatever the other one did, it has at least sent a state of its own.</summary>
    [Theory]
    [InlineData(0, false, "")]
    [InlineData(0, true, "")]
    [InlineData(7, false, "as you left it there")]
    [InlineData(7, true, "Which one")]
    public void WhoComesBackFromAnotherDeviceHearsOnlyOfWhatWasPlayedThere(int gold, bool hasPlayedHere, string news)
    {
        PlayElsewhere(gold);
        if (hasPlayedHere) SetGold(150);
        else DBHelper.ReportGameData();
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway);
        Pass(60);
        Assert.True(UpdateTaskMgr.getInstance().IsSentAway);
        Assert.False(PopupMessage.IsOpen || PopupLinkFB.IsOpen);

        Controls.Tap(Key.Shift);
        Pass(10);
        Assert.Equal(news == "as you left it there", PopupMessage.IsOpen);
        Assert.Contains(news, PopupMessage.instance?.Message ?? "Which one");
        Assert.Equal(news == "Which one", PopupLinkFB.IsOpen);
        if (news != "") return;

        // It goes on as if nothing had happened.
        SetGold(200);
        Drain();
        Assert.Equal(200, OnServer().game_data?.gold);
        Assert.Equal(SceneConfig.SCENE_HOME, Scenes.Current);
    }

    /// <summary>As after a battle: something that the home asks the server for is refused while nobody has touched it yet.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsToldOfAnotherDeviceLosesNothingWithoutAChoice(bool comesBackFirst)
    {
        PlayElsewhere(gold: 7);
        SetGold(150);
        if (comesBackFirst) PlayUntil(() => AccountReturn.IsUnderWay);
        else UpdateTaskMgr.getInstance().LearnFrom(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE);
        Assert.True(AccountExit.TellOfOtherDevice());
        Assert.Equal(!comesBackFirst, PopupMessage.IsOpen);

        Pass(3);
        Controls.Tap(Key.Enter);
        PlayUntil(() => PopupLinkFB.IsOpen, 60);
        Assert.Equal(150, Game.gold);
    }

    /// <summary>Leaves this device at home, while another one earns so much with the same account.</summary>
    void PlayElsewhere(int gold)
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        UserData.SaveIsFinishTut(true);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, true);
        SetGold(100);
        Drain();
        SceneHome.Open("world", null);
        Pass(3);

        var theirs = Some(OnServer().game_data);
        theirs.gold += gold;
        if (gold > 0) theirs.data.CountDeed();
        string other = SignInElsewhere();
        Assert.True(Await(APIService.Awaited<BaseResponse>(done =>
            APIService.V2_BaseUpdate(other, "/v2/game_data/update_game_data", Json.Write(theirs), done))).ok);
    }

    /// <summary>Sends this device away, and answers the other one's token.</summary>
    string SignInElsewhere()
    {
        var elsewhere = Enter();
        elsewhere.update_type = 2;
        var (ok, _, response) = Await(APIService.Awaited<FBLoginResponse>(done => APIHelper.LoginWithIdentityAlone(elsewhere, done)));
        Assert.True(ok);
        return response!.data!.token;
    }
}
