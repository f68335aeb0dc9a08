/*
 * Checks the settings and the windows reached from them: gift codes, feedback, deleting the data
 * and signing in or out. The constructor goes home and opens the settings, so the tests begin on
 * that screen. The game starts without a server; tests that need one call MeetTheServer, and then
 * take it away through Platform.Reachable or spoil its answers with the fault switch. Redeem
 * carries the gift code tests from the button to the answer.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class SettingsTests : HomeTest
{
    public SettingsTests()
    {
        GoHome();
        Press("btnSettings");
    }

    [Fact]
    public void BehindALargePopupTheHeaderKeepsOnlyTheBalances()
    {
        GoHome();
        // Takes the place of the inherited Shown inside this test and tells whether the avatar and
        // the gold are active in the header.
        static (bool Player, bool Gold) Shown() =>
            (SceneObject.FindActive("BtnAvatar") is not null, SceneObject.FindActive("m_PanelGold") is not null);

        PopupSettings.getInstance().ShowSettings(isInGame: false);
        PopupMailbox.Open();
        // The settings close beneath the mailbox. That must not bring the avatar back while a
        // large popup is still open.
        PopupSettings.Dismiss();
        Assert.Equal((false, true), Shown());
        PopupMailbox.Dismiss();
        Assert.Equal((true, true), Shown());
    }

    [Fact]
    public void EveryChangeHoldsAtOnceAndOutlivesARestart()
    {
        Assert.True(GameSetting.getInstance() is { MUSIC: true, SOUND: true, VIBRATION: true, SHAKE_CAM: false, JOYSTICK_TYPE: 1 });
        // The defaults are in force without having been written, so a missing key must read as the
        // default.
        Assert.False(GamePlayerPrefs.HasKey("setting_MUSIC"));

        // Each toggle is pressed once, so each value turns into its opposite: the three that were
        // on go off, and the shaking camera goes on.
        foreach (var toggle in PopupSettings.getInstance().Object.GetAllInChildren<Toggle>()) Press(toggle);
        Press("m_JoystickSetting");
        Press("m_FPSSettings");
        Press("m_BtnLocalize");
        // The language in use has the look "claim", the others "calm".
        Assert.Equal(("claim", "calm"), (Shown("btnLanguage_en")?.Look, Shown("btnLanguage_pt")?.Look));
        Press("btnLanguage_pt");

        Assert.False(SoundManager.isMusicOn || SoundManager.isSoundOn);
        Assert.Contains("Português", Words(PopupSettings.instance?.Object));
        // The home behind the settings must change its language too, without being opened anew.
        Assert.Contains("1. Praça do Mercado", Words(Hub.Object));
        KillAndStart();
        Assert.True(GameSetting.getInstance() is { MUSIC: false, SOUND: false, VIBRATION: false, SHAKE_CAM: true, JOYSTICK_TYPE: 2 });
        Assert.Equal(("pt", 30), (LanguageUtils.CurrentLanguage, GamePlayerPrefs.GetConfigFPS()));
    }

    /// <summary>
    /// The settings are open from the constructor on, so a null here means that the row is missing
    /// and not that the screen is closed.
    /// </summary>
    [Fact]
    public void RowsWithoutATargetAreLeftOut() =>
        Assert.All(["support", "facebook", "discord", "terms", "privacy", "m_BtnLogout"], name => Assert.Null(Shown(name)));

    /// <summary>
    /// The first key must always release the text field, and the popup must be closed after the
    /// last. Escape does both in one press; on a gamepad, Down leaves the field and B closes the
    /// popup.
    /// </summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadDown, Key.PadB)]
    public void TheGiftCodesFieldHasTheCaretAndHoldsNobody(params Key[] keys)
    {
        Press("btnGiftCode");
        Assert.NotNull(TextField.Editing);

        Tap(keys[0]);
        Assert.Null(TextField.Editing);
        foreach (var key in keys[1..]) Tap(key);
        Assert.False(PopupGiftCode.IsOpen);
    }

    [Fact]
    public void AGiftCodeNeedsTheServerAndPaysOnce()
    {
        // Noted before the first try, so the final sum also shows that the try without a server
        // paid nothing.
        long ruby = Data.ruby;
        Redeem("GILDRUN");
        Assert.Contains(LanguageUtils.GetNoInternetMsg(), Words(PopupMessage.instance?.Object));
        SeeThrough(() => !PopupMessage.IsOpen);
        PopupGiftCode.Dismiss();
        MeetTheServer();

        // Upper and lower case make no difference: "gildrun" pays the 100 rubies, and "Gildrun" is
        // then refused as the same code.
        Redeem("gildrun");
        SeeThrough(() => PopupManager.Top is PopupSettings);
        Redeem("Gildrun");

        Assert.True(PopupMessage.IsOpen);
        Assert.Equal(ruby + 100, Data.ruby);
    }

    /// <summary>
    /// One space after the code is enough to fail, so this comparison must not trim what was typed.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData(" ", 0)]
    public void OnlyTheExactTesterCodeMakesATester(string after, int isTester)
    {
        Redeem(BuildConfigs.NullableInstance.TESTER_GIFT_CODE + after);
        Assert.Equal(isTester, State.is_tester);
    }

    [Fact]
    public void FeedbackKeepsItsWordsUntilTheServerHasThem()
    {
        Press("btnFeedback");
        Controls.Type("More bells");
        Frames(2);
        Press("btnSend");
        // Without a server the player gets a message at once and isn't held behind the loading
        // screen.
        Assert.True(PopupMessage.IsOpen && !PopupLoading.IsBlocking);
        Escape();

        MeetTheServer();
        var server = Some(ServerLink.Current.Local);
        // The reply to each request is lost, so the game can't know whether the words arrived.
        // They have to stay in the field for another try.
        server.Switches.Fault = _ => new Fault(FaultKind.LostReply);
        Press("btnSend");
        PlayUntil(() => !PopupLoading.IsBlocking, 60);
        PopupMessage.Dismiss();
        Seconds(1);
        Assert.Equal("More bells", Part<TextField>("txtContent").Text);

        server.Switches.Fault = null;
        Press("btnSend");
        PlayUntil(() => !PopupFeedback.IsOpen);
        Assert.True(Toast.IsOpen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DeletingTheDataStartsANewPlayerUnlessTheServerCannotBeTold(bool isOnline)
    {
        MeetTheServer();
        string player = DBHelper.GetPlayerId();
        // Clearing world 1 makes world 2 the best one, which tells the old player (2) from a new
        // one (1) at the end.
        Clear(1);
        Platform.Reachable = isOnline;

        Press("btnClearData");
        Press(PopupManager.Top?.Object.GetAllInChildren<Button>().FirstOrDefault(button => button.Caption?.Text == "Delete"));
        // With a server the deletion ends at the login. Without one it stops at a message, and
        // player and progress stay.
        PlayUntil(() => isOnline ? Scenes.Current == SceneConfig.SCENE_LOGIN : PopupMessage.IsOpen, 30);

        Assert.Equal(!isOnline, DBHelper.GetPlayerId() == player);
        Assert.Equal(isOnline ? 1 : 2, UserData.GetBestWorld());
    }

    /// <summary>
    /// Only a player who is online and has an account can leave without a question. The other rows
    /// each lack one of the two, and the token must survive while the question is open.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void SigningOutSendsFirstAndAsksWhereProgressWouldBeLost(bool isOnline, bool hasAccount)
    {
        MeetTheServer();
        Some(DBHelper.GetPlayer()).auth_id = hasAccount ? "somebody" : "";
        string token = APIHelper.GetPlayerToken();
        // Gives the game something the server doesn't have yet, so that sending before signing out
        // can be proved.
        DBHelper.IncreaseGold(Data, 77, "test");
        long gold = Data.gold;
        Platform.Reachable = isOnline;

        bool isSafe = isOnline && hasAccount;
        // The task is not awaited directly, because it may be waiting for the player's answer. The
        // next line goes on when it is finished or when the question has opened.
        var exit = AccountExit.SignOut();
        Await(Later.Until(() => exit.IsCompleted || PopupGiveUp.IsOpen), 30);

        Assert.Equal(!isSafe, PopupGiveUp.IsOpen);
        Assert.Equal(isSafe ? "" : token, APIHelper.GetPlayerToken());
        if (!isSafe) return;

        // Signing out has erased the token. It is put back only to ask the server what it stored
        // for this player.
        APIHelper.SetPlayerToken(token);
        var stored = APIService.Awaited<LoadAllGearsResponse>(done => APIService.SendBaseRequest("/v2/player/load_player_data", done));
        Assert.Equal(gold, Await(stored).response?.data?.game_data?.gold);
    }

    [Fact]
    public void TheHomeGivesWayToTheProgressOfAnAccount()
    {
        MeetTheServer();
        Await(AccountTour.GiveAccountTo("Bramble"), 30);
        Press("m_BtnLogin");
        Press("btnFB");
        Controls.Type("Bramble");
        Frames(2);
        Tap(Key.Tab);
        Controls.Type(AccountTour.Password);
        Frames(2);
        Tap(Key.Enter);
        // The splash must be seen first and left afterwards. Level 3 is that of the account's game
        // and shows that its progress has replaced the one at home.
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_SPLASH, 30);
        PlayUntil(() => DBHelper.GetGameData()?.level == 3 && Scenes.Current != SceneConfig.SCENE_SPLASH, 30);
        Assert.Equal("Bramble", AccountEntry.Name);

        PopupSettings.getInstance().ShowSettings(isInGame: false);
        Seconds(1);
        Press("m_BtnLogout");
        Assert.Contains("Bramble", PopupGiveUp.instance?.Message);
        // Enter picks the answer that stays, so a hasty press closes the question and signs nobody
        // out.
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((false, "Bramble"), (PopupGiveUp.IsOpen, AccountEntry.Name));
    }

    void Redeem(string code)
    {
        Press("btnGiftCode");
        Frames(2);
        Controls.Type(code);
        Frames(2);
        Press("btnRedeem");
        // Either outcome ends the wait: a refusal opens a message, and a code that pays closes the
        // window.
        PlayUntil(() => PopupMessage.IsOpen || !PopupGiftCode.IsOpen);
    }
}
