/*
 * Runs the start of the game against a local server, from signing in to the home screen or the
 * first mission. Register leaves a player whom the server knows with a set amount of gold and ends
 * the run. The test then sets faults or the network's state and starts again, by StartUp.MakeReady
 * or by loading the splash scene. The task from MakeReady can stay open while a question is shown,
 * so tests play time until the popup opens and then answer it. Player id and gold tell at the end
 * whose save is in use.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class StartUpTests : SyncTest
{
    const long Gold = 4321;
    /// <summary>
    /// Makes FailLogin leave the login without any reply, as opposed to a reply that carries an
    /// error code.
    /// </summary>
    const int NoAnswer = -1;

    string m_Player = "";

    static int Copies =>
        Directory.GetFiles(Folders.Data, "*login-refused*", SearchOption.AllDirectories).Length;

    /// <summary>
    /// Silence, a server error and the unlisted code 777 say nothing certain about the account, so
    /// the player stays. The last three codes refuse this player, and a new guest takes over.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(NoAnswer, true)]
    [InlineData(ErrorCode.SERVER_ERROR, true)]
    [InlineData(777, true)]
    [InlineData(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE, false)]
    [InlineData(ErrorCode.TOKEN_INVALID, false)]
    [InlineData(ErrorCode.PLAYER_NOT_FOUND, false)]
    public void OnlyAClearRefusalMakesANewGuestAndThenACopyIsKept(int loginCode, bool staysTheSame)
    {
        Register();
        FailLogin(loginCode);
        var ready = StartUp.MakeReady();
        // Ends on whichever comes first, since a start that keeps the player never asks anything.
        PlayUntil(() => ready.IsCompleted || PopupMessage.IsOpen, 60);
        Assert.Equal(!staysTheSame, PopupMessage.IsOpen);
        Controls.Tap(Key.Escape);
        Await(ready, 60);
        // A player who stays gives (true, true, 0). After a refusal the id and the gold differ and
        // one copy of the old save is on disk, giving (false, false, 1).
        Assert.Equal((staysTheSame, staysTheSame, staysTheSame ? 0 : 1), (DBHelper.GetPlayerId() == m_Player, Game.gold == Gold, Copies));
        Assert.Empty(PopupManager.Showing);
    }

    /// <summary>
    /// With config0 the player may go on without the server, even while a reload is pending; with
    /// config1 the start waits for an answer.
    /// </summary>
    [Theory]
    [InlineData("config0", false, true)]
    [InlineData("config0", true, true)]
    [InlineData("config1", false, false)]
    public void WithoutAnAnswerThePlayerIsAskedWhereTheServerIsNeeded(string rule, bool reloadPending, bool mayPlayAnyway)
    {
        Register(("require_online", rule));
        // Set after Register, which puts this flag back to 0.
        GamePlayerPrefs.SetReloadPlayerData(reloadPending ? 1 : 0);
        FailLogin(NoAnswer);
        var ready = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen, 60);
        // Escape declines to try again. The two seconds then show whether the start goes on
        // without the server or keeps waiting.
        Controls.Tap(Key.Escape);
        Seconds(2);
        Assert.Equal(mayPlayAnyway, ready.IsCompleted);

        FailLogin(0);
        // Where play went on, the popup may be gone, hence the conditional call. Where it is still
        // open, the middle button tries again, now with the fault lifted.
        PopupMessage.instance?.OnClickMiddle();
        Await(ready);
        Assert.Equal((Gold, false), (Game.gold, PopupMessage.IsOpen));
    }

    /// <summary>
    /// The server holds 4321 and the device 1. The device's save wins unless the server asks for a
    /// reload, and the reload flag is clear afterwards either way.
    /// </summary>
    [Theory]
    [InlineData(true, Gold)]
    [InlineData(false, 1)]
    public void TheServersDataReplacesTheDevicesOnlyWhenItAsksForThat(bool needReload, long gold)
    {
        Register();
        Game.gold = 1;
        DBHelper.SaveGameData();
        Server.Switches.NeedReload = needReload;
        Await(StartUp.MakeReady());
        Assert.Equal((gold, false), (Game.gold, GamePlayerPrefs.IsShouldReloadPlayerData()));
    }

    [Fact]
    public void LostPreferencesDoNotLoseThePlayer()
    {
        Register();
        // Only the preferences are cleared, so the player has to be found again from what is
        // stored elsewhere.
        GamePlayerPrefs.ClearAll();
        Crash();
        Await(StartUp.MakeReady());
        Assert.Equal((m_Player, Gold), (DBHelper.GetPlayerId(), Game.gold));
    }

    [Fact]
    public void ASecondSignInThatGetsNoAnswerCostsNothing()
    {
        Register();
        string token = APIHelper.GetPlayerToken();
        LoginManager.m_LoginData = new LoginData { ftoken = "proof", f_user_id = "ann" };
        // The device login is refused with a code that would otherwise make a new guest, but here
        // an identity is present to sign in with. That second sign-in fails with status 500, which
        // is no refusal, so token and gold must stay.
        Server.Switches.Fault = request => request.Url.AbsolutePath.EndsWith("login_device")
            ? new Fault(FaultKind.ErrorCode, ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE)
            : new Fault(FaultKind.Status500);
        Await(StartUp.MakeReady(), 60);
        Assert.Equal((token, Gold), (APIHelper.GetPlayerToken(), Game.gold));
    }

    [Fact]
    public void APlayerWhoWasSignedInElsewhereGetsTheAccountBackByTheIdentity()
    {
        var identity = MakeIdentity();
        Drain();
        // The identity is tied to the account first; without that the later sign-in could not lead
        // back to this player.
        Assert.Equal(1, Await(APIHelper.LoginWithFirebaseAsync(identity))?.success);
        Register();
        LoginManager.m_LoginData = identity;
        int logins = 0;
        // The counter rises only for device logins, as the path is tested first. The first is
        // refused and the second, made after the identity has won the account back, goes through:
        // two in all.
        Server.Switches.Fault = request => request.Url.AbsolutePath.EndsWith("login_device") && logins++ == 0
            ? new Fault(FaultKind.ErrorCode, ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE)
            : null;
        Await(StartUp.MakeReady(), 60);
        Assert.Equal((2, m_Player, Gold), (logins, DBHelper.GetPlayerId(), Game.gold));
    }

    [Theory]
    [InlineData("open0", true)]
    [InlineData("open1", false)]
    public void AGuestWithoutANetworkIsAskedForOneWhereItIsDemanded(string rule, bool mayPlayAnyway)
    {
        // No Register here: the player is a guest who has never met the server.
        MyFirebase.Override(MyFirebase.REQUIRE_ONLINE, rule);
        Platform.Reachable = false;
        var ready = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen);
        Tap();
        Assert.Equal(mayPlayAnyway, ready.IsCompleted);

        Platform.Reachable = true;
        // Enter asks for another try, whereas the Escape above declined it.
        Tap(Key.Enter);
        Await(ready);
        Assert.Equal((false, false), (PopupMessage.IsOpen, PopupLoading.IsBlocking));

        static void Tap(Key key = Key.Escape)
        {
            Controls.Tap(key);
            Seconds(2);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewPlayerWithoutAnyNetworkGetsThroughTheOpeningToTheFirstMission(bool skips)
    {
        MoveToDevice("new");
        Platform.Reachable = false;
        OpenSplash();
        Seconds(0.9f);
        Assert.False(PopupStoryIntro.IsOpen);
        PlayUntil(() => PopupStoryIntro.IsOpen, 1);
        // The first Escape does not end the story: 2.5 seconds later the loading screen is still
        // closed. Only a second one skips it; without that the story runs for over 13 seconds and
        // ends by itself.
        Controls.Tap(Key.Escape);
        Seconds(skips ? 2.5f : 13);
        Assert.False(ScreenLoading.IsOpen);
        if (skips) Controls.Tap(Key.Escape);
        PlayUntil(() => ScreenLoading.IsOpen, 1.5f);
        Assert.Equal((1, true), (Game.data.play_story_mode_count, GamePlayerPrefs.GetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT)));
        PlayUntil(() => InGameManager.IS_ON_GAME);
        Assert.False(PopupStoryIntro.IsOpen);

        DBHelper.PersitGameData();
        Crash();
        OpenSplash();
        // Three seconds are too short for the story to run again. The first mission was begun but
        // not finished, so its count stays 1 and it still passes as the first play.
        PlayUntil(() => ScreenLoading.IsOpen, 3);
        PlayUntil(() => InGameManager.IS_ON_GAME);
        Assert.Equal((1, true), (Game.data.play_story_mode_count, GameDataManager.getInstance().m_IsFirstTimePlay));
    }

    [Fact]
    public void TermsWithAnAddressAreAgreedToOnceBeforeAllElse()
    {
        var pages = new { tos_url = "https://example.org/terms", policy_url = "https://example.org/privacy" };
        // Written before the crash, so that the next run starts with these addresses.
        File.WriteAllText(Path.Combine(Folders.Data, MyFirebase.OverrideFile), Json.Write(pages));
        Crash();
        OpenSplash();
        PlayUntil(() => PopupTerm.IsOpen);
        Controls.Tap(Key.Escape);
        Seconds(1);
        // Escape must not count as agreement; only Enter closes the terms.
        Assert.True(PopupTerm.IsOpen);

        Controls.Tap(Key.Enter);
        PlayUntil(() => PopupStoryIntro.IsOpen, 1);
        Assert.False(PopupTerm.IsDue);
    }

    [Fact]
    public void WhoeverIsNewOnASharedServerMaySignInOrPlayAtOnce()
    {
        // Loaded directly and not through OpenSplash, which would store the choice and so pass
        // over the login scene.
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_LOGIN);
        Seconds(1);
        Some(SceneObject.FindAll<SceneLogin>().SingleOrDefault()).ClickPlayNow();
        PlayUntil(() => PopupStoryIntro.IsOpen);
        PopupStoryIntro.getInstance().OnClickSkip();
        PlayUntil(() => InGameManager.IS_ON_GAME);
    }

    /// <summary>
    /// A null answer means that the player is given no choice. With unasked at 1 the run simply
    /// goes on; a daily challenge is not resumed but ends in a notice and the home screen.
    /// </summary>
    [Theory]
    [InlineData(0, GameMode.StoryMode, false, SceneConfig.SCENE_HOME)]
    [InlineData(0, GameMode.StoryMode, true, SceneConfig.SCENE_STORY_MODE)]
    [InlineData(1, GameMode.StoryMode, null, SceneConfig.SCENE_STORY_MODE)]
    [InlineData(0, GameMode.DailyChallenge, null, SceneConfig.SCENE_HOME)]
    public void ASavedRunGoesOnOrIsGivenUp(int unasked, GameMode mode, bool? answer, string scene)
    {
        // A real first start is played up to the mission, because there has to be a run before one
        // can be saved under the given mode.
        OpenSplash();
        PlayUntil(() => PopupStoryIntro.IsOpen);
        PopupStoryIntro.getInstance().OnClickSkip();
        PlayUntil(() => InGameManager.IS_ON_GAME);
        UserData.SaveIsFinishTut(true);
        GameDataManager.getInstance().GoOnAs(mode);
        GameDataManager.getInstance().SaveMission(isClearData: false, timePlayed: 30);
        DBHelper.PersitGameData();
        File.WriteAllText(Path.Combine(Folders.Data, MyFirebase.OverrideFile), Json.Write(new { saved_game_start_15 = unasked }));
        Crash();

        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, true);
        OpenSplash();
        Seconds(1.5f);
        // A popup is due where there is an answer to give, and for the daily challenge, whose
        // notice has only the middle button pressed. The unasked row expects none.
        Assert.Equal(answer is not null || mode == GameMode.DailyChallenge, PopupMessage.IsOpen);
        if (mode == GameMode.DailyChallenge) PopupMessage.getInstance().OnClickMiddle();
        if (answer == true) PopupMessage.getInstance().OnClickRight();
        if (answer == false) PopupMessage.getInstance().OnClickLeft();
        PlayUntil(() => Scenes.Current == scene);
        Seconds(1);
        // A run that goes on is still saved, and one given up is not. When it went on unasked, the
        // settings popup is open so that the player is not thrown straight into the battle.
        Assert.Equal((scene != SceneConfig.SCENE_HOME, unasked > 0), (GameDataManager.IsSavedMission(), PopupSettingInGame.IsOpen));
    }

    [Fact]
    public void ASaveThatCannotBeReadIsAskedAboutAndNeverTakenForNone()
    {
        Register();
        DBService.getInstance();
        using var store = new SQLite.SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
        // Renaming the table makes the save unreadable while its data stay intact. A start that
        // took this for a missing save would make a new guest, and the final check of id and gold
        // would fail.
        store.Execute("ALTER TABLE DBGameData RENAME TO Mislaid");

        var ready = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen);
        Assert.False(ready.IsCompleted);
        ExpectError("no such table");

        // With the table back under its name, Enter tries again and the same player is found.
        store.Execute("ALTER TABLE Mislaid RENAME TO DBGameData");
        Seconds(0.5f);
        Controls.Tap(Key.Enter);
        Await(ready, 60);
        Assert.Equal((m_Player, Gold), (DBHelper.GetPlayerId(), Game.gold));
    }

    /// <summary>Where the server is shared, a new player is first asked whether he has an account.</summary>
    static void OpenSplash()
    {
        // Stored before the load, because the splash scene goes by it when it chooses between the
        // login scene and the story.
        GamePlayerPrefs.SetInt(GamePlayerPrefs.CHOOSE_LOGIN_STATUS, SceneLogin.ChosePlay);
        Scenes.Load(SceneConfig.SCENE_SPLASH);
    }

    /// <summary>
    /// Replaces whatever fault was set before. Only requests to login_device are hit, so the rest
    /// of the server still answers, and code 0 lifts the fault.
    /// </summary>
    static void FailLogin(int code) => Server.Switches.Fault = request =>
        code == 0 || !request.Url.AbsolutePath.EndsWith("login_device") ? null
        : code == NoAnswer ? new Fault(FaultKind.Silence)
        : new Fault(FaultKind.ErrorCode, code);

    /// <summary>A player whom the server knows, about to start the game again.</summary>
    void Register(params (string Key, string Value)[] remoteValues)
    {
        // The gold is set and drained first, so that the server has it before the run ends. The
        // remote values are written just before the crash for the next run to read, and the file
        // is replaced even when none are given.
        SetGold(Gold);
        Drain();
        GamePlayerPrefs.SetReloadPlayerData(0);
        m_Player = DBHelper.GetPlayerId();
        File.WriteAllText(Path.Combine(Folders.Data, MyFirebase.OverrideFile), Json.Write(remoteValues.ToDictionary()));
        Crash();
    }
}
