/*
 * Plays visits to the home scene as a player would and checks what appears and what is paid. The
 * usual path is to set up saved state, enter with GoHome, press buttons by name, let time run with
 * Seconds or PlayUntil, and compare the screen with the data. State that the arrival should react
 * to must be set before GoHome, since popups and button looks are decided on the way in.
 * KillAndStart is used where a result has to survive in the save. The helpers come in through
 * HomeTest, and Clock.Fake moves the day where a test needs another one.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>
/// Popups, offers, starts and the change of day, seen from the hub.
/// </summary>
public sealed class VisitTests : HomeTest
{
    [Fact]
    public void TheNewsOfAVisitComeOneAfterAnotherAndOnce()
    {
        // False means the welcome is still to come. With world 1 cleared as well, the arrival has
        // several pieces of news to put in order.
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, false);
        UserData.SetWorldLevelComplete(1, 180, isComplete: true);
        State.GetGamePlayCount(GameMode.StoryMode, 1).m_WinCount = 1;
        GoHome();

        Assert.Equal((true, 1), (PopupWelcome.IsOpen, SceneHome.m_PopupShowCount));
        Escape();
        Assert.Contains("2. Lantern Lane", Words(PopupUnlockWorld.instance?.Object));
        // Still 1, although this is the second popup: it took the place of the welcome and was not
        // stacked on it.
        Assert.Equal(1, SceneHome.m_PopupShowCount);
        Press("btnContinue");
        Assert.True(PopupUnlockNewFeature.IsOpen);

        // Broken off, only the announcement comes again.
        GoHome();
        Assert.Equal((true, 1), (PopupUnlockNewFeature.IsOpen, SceneHome.m_PopupShowCount));
    }

    [Fact]
    public void OffersWaitForAWholeFlowAndAReturnToTheHomeBringsOne()
    {
        List<string> shown = [];
        GoHome();
        AddOffers();
        // While the hold lasts, offers stay back even in the moment after the level-up popup has
        // closed. That popup is opened directly, so the hold does not stop it.
        using (SceneHome.HoldPopups())
        {
            var seen = PopupPlayerLevelUp.OpenAsync(2, new OfferData { gold = 100 });
            Seconds(1);
            Press("btnOk");
            Assert.True(Await(seen));
            Assert.Empty(shown);
        }
        Seconds(1);
        // The end of the hold lets one offer through. The second one, "other", has to wait for
        // another return.
        Assert.Equal(["one"], shown);
        Escape();
        Assert.True(SceneHome.IsFree);

        // The way back from the map is no new return.
        GoHome();
        AddOffers();
        Hub.CheckGameFeaturesStatus();
        Seconds(1);
        Assert.Equal((true, 1), (SceneHome.IsFree, shown.Count));
        // Escape brings up the question about leaving, which shows that no popup was open to take
        // the key.
        Escape();
        Assert.Contains("Leave the game?", Words(PopupMessage.instance?.Object));
        Escape();

        // The list keeps growing over both rounds. The first return adds "other" after the earlier
        // "one", and the second starts again from "one", so the offers take turns.
        foreach (string[] seen in new string[][] { ["one", "other"], ["one", "other", "one"] })
        {
            // Coming from the splash scene counts as a new return, unlike the way back from the
            // map above. The clock moves on by a minute for each round.
            Clock.Fake(Clock.UtcNow.AddMinutes(1));
            GoHome(SceneConfig.SCENE_SPLASH);
            AddOffers();
            Hub.CheckGameFeaturesStatus();
            Seconds(1);
            Assert.Equal(seen, shown);
        }

        void AddOffers()
        {
            foreach (string key in new[] { "one", "other" })
                Hub.homeTrigger.AddOffer(key, () =>
                {
                    shown.Add(key);
                    return PopupMore.Open().IsShowing();
                }, isForMoney: false);
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(60, false)]
    public void WhoeverComesWithAnAccountsGameIsGreetedOnlyIfItHasJustBegun(int battles, bool isGreeted)
    {
        State.play_story_mode_count = battles;
        // The flag asks for a welcome in both cases, so the number of battles alone decides: 1
        // still counts as a beginning, 60 does not.
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, false);
        GoHome(SceneConfig.SCENE_SPLASH);
        Assert.Equal(isGreeted, PopupWelcome.IsOpen);
    }

    [Fact]
    public void RemindersWaitForTheHubAndCallToNoShutDoor()
    {
        GoHome();
        // The open settings page keeps the hub covered while both reminders are sent, so for six
        // seconds no toast may appear.
        Press("btnSettings");
        LocalNotificationMgr.getInstance().SendNoti_Patrol(0);
        LocalNotificationMgr.getInstance().SendNoti_Stamina(test: true);
        Seconds(6);
        Assert.False(Toast.IsOpen);

        Escape();
        PlayUntil(() => Toast.IsOpen);
        // The patrol reminder was sent first, so a plain queue would show that one here. The test
        // wants the stamina reminder instead.
        Assert.Contains("stamina", Toast.instance?.Text);
    }

    [Fact]
    public void AnotherDeviceIsToldOfOverAnOpenPageButCutsOffNoQuestion()
    {
        MeetTheServer();
        GoHome();
        PopupMailbox.Open();
        PopupMessage.ShowQuitGame();
        // Kept before the error arrives, to be compared afterwards: the error uses the same
        // PopupMessage and could overwrite the text.
        string question = Some(PopupMessage.instance?.Message);
        UpdateTaskMgr.getInstance().LearnFrom(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE);
        Seconds(1);
        Assert.Equal(question, PopupMessage.instance?.Message);

        Escape();
        Seconds(1);
        // Escape answered only the question. The mailbox below is still open, and the held-back
        // message now lies over it.
        Assert.Equal((true, ErrorMgr.getErrorCodeString(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE)),
            (PopupMailbox.IsOpen, PopupMessage.instance?.Message));
    }

    [Fact]
    public void AnotherDeviceIsToldOfOutsideTheHubToo()
    {
        MeetTheServer();
        // The equipment scene is opened without a visit to the hub, so the message cannot depend
        // on the hub being there.
        SceneEquipment.Open();
        Seconds(3);
        UpdateTaskMgr.getInstance().LearnFrom(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE);
        Seconds(1);
        Assert.Equal((true, ErrorMgr.getErrorCodeString(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE)),
            (SceneEquipment.IsOpen, PopupMessage.instance?.Message));
    }

    [Fact]
    public void StartPaysOnceAndOpensTheCurrentWorld()
    {
        // With world 1 cleared, world 2 is the current one, and the start must choose it without
        // being told.
        Clear(1);
        GoHome();
        int stamina = Data.stamina.value;

        Hub.ClickStart();
        // The second click comes before a frame has passed, while the hub is still there to take
        // it. It must neither pay nor count again.
        Hub.ClickStart();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_STORY_MODE);
        Assert.Equal((GameMode.StoryMode, 2), (GameDataManager.getInstance().m_GameMode, GameDataManager.getInstance().m_CurWorld));

        KillAndStart();
        // Read after a restart, so the payment must have been saved. One start costs 5; a double
        // payment would show as 10 less and a count of 2.
        Assert.Equal((stamina - 5, 1), (Data.stamina.value, State.play_story_mode_count));
        Assert.Equal(1, State.GetGamePlayCount(GameMode.StoryMode, 2).m_PlayCount);
    }

    [Fact]
    public void TheTablesCanGiveTheStartButtonAndThePagesAnotherPicture()
    {
        const string button = "https://pictures.example/button", pattern = "https://pictures.example/pattern";
        DBHelper.AddNewItem(new DBGameConfig { id = 9001, name = "main_button_img", value = button });
        DBHelper.AddNewItem(new DBGameConfig { id = 9002, name = "loop_bg_ic", value = pattern });
        // The pictures are put into the cache under the MD5 sum of their address before the hub is
        // built, so they can be found there without a download.
        foreach (string address in new[] { button, pattern })
            ImageCache.Write(MyUtils.Md5Sum(address), new Bitmap(8, 8, new byte[8 * 8 * Bitmap.BytesPerPixel]));
        GoHome();
        Assert.Contains(button, Pictures(Shown("btnStart")?.Object));

        PopupInventory.Open();
        Seconds(1);
        Assert.Contains(pattern, Pictures(PopupManager.Top?.Object));
        Escape();

        // At zero stamina the button offers stamina and no longer a start, so the picture meant
        // for the start must go. The status check is what redraws the button.
        Data.stamina.value = 0;
        Hub.CheckGameFeaturesStatus();
        Assert.DoesNotContain(button, Pictures(Shown("btnStart")?.Object));

        // Takes live images only, so a picture in a hidden part of the button does not count. A
        // missing object gives an empty list.
        static IEnumerable<string?> Pictures(SceneObject? below) =>
            below?.GetAllInChildren<Image>().Where(image => image.IsLive).Select(image => image.Picture?.Name) ?? [];
    }

    [Fact]
    public void WithoutStaminaStartOffersSomeAndWakesWhenItHasComeBack()
    {
        // One less than the 5 that a start costs. Setting start_time to now makes sure that no
        // regained stamina is already due.
        Data.stamina.value = 4;
        Data.stamina.start_time = MyTimeManager.Now;
        GoHome();
        Assert.Equal(["Get stamina"], Words(Shown("btnStart")?.Object));

        Press("btnStart");
        Assert.True(PopupStamina.IsOpen);
        Assert.Equal((4, 0), (Data.stamina.value, State.play_story_mode_count));

        Escape();
        // Moves the start of the wait back by one whole interval instead of moving the clock, so
        // the next gain is due at once and 4 becomes enough for a start.
        Data.stamina.start_time -= TimeSpan.FromSeconds(DBHelper.GetConfigInt("stamina_gain_time"));
        Seconds(2);
        Assert.Equal(["Start", "5"], Words(Shown("btnStart")?.Object));
        Press("btnStart");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_STORY_MODE);
    }

    [Fact]
    public void ANewDayComesToAGameThatStaysOpenAlsoUnderAPopupAndAfterABattle()
    {
        string adCount = GamePlayerPrefs.PREF_WATCH_ADS_COUNT + DBHelper.GetListWatchAdReward()[0].location;
        int full = GameUtils.GetMaxStamina(), days = State.login_day_count;
        GoHome();
        Spend();
        // The popup stays open over the change of day, so its text has to follow the renewed value
        // without being opened again.
        PopupStamina.getInstance().Show("");
        Seconds(1);
        Assert.Contains($"3/{full}", Words(PopupStamina.instance?.Object));

        Clock.Fake(Noon.AddDays(1));
        Seconds(1);
        // The new day fills the stamina, adds one login day and clears the count of watched ads,
        // all without a return to the hub.
        Assert.Equal((full, days + 1, 0), Renewed());
        Assert.Contains($"{full}/{full}", Words(PopupStamina.instance?.Object));
        Spend();
        GoHome();
        // A second arrival on the same day renews nothing: the spent values 3 and 2 stay as they
        // are.
        Assert.Equal((3, days + 1, 2), Renewed());

        EnterBattle();
        Clock.Fake(Noon.AddDays(2));
        Seconds(1);
        // In a battle the day does not change yet, although the clock is a day ahead. The return
        // home makes up for it.
        Assert.Equal((3, days + 1, 2), Renewed());
        GoHome();
        Assert.Equal((full, days + 2, 0), Renewed());

        void Spend()
        {
            Data.stamina.value = 3;
            Data.stamina.start_time = MyTimeManager.Now;
            GamePlayerPrefs.SetInt(adCount, 2);
        }

        void EnterBattle()
        {
            // A trial run takes no stamina, so the 3 left by Spend can still be compared during
            // the battle.
            Hub.DoStartTrialMission(DBHelper.GetOfferTrialByShopNamecode("HeroPack")!);
            PlayUntil(() => SceneHome.instance is null);
        }

        (int Stamina, int Days, int Ads) Renewed() => (Data.stamina.value, State.login_day_count, GamePlayerPrefs.GetInt(adCount));
    }

    [Theory]
    [InlineData(GameMode.TrialMode, 0)]
    [InlineData(GameMode.Challenge, 1)]
    [InlineData(GameMode.GoldRush, 1)]
    public void OtherRunsTakeNoStaminaAndCountUnderTheirOwnMode(GameMode mode, int counted)
    {
        GoHome();
        int stamina = Data.stamina.value;

        if (mode == GameMode.TrialMode) Hub.DoStartTrialMission(DBHelper.GetOfferTrialByShopNamecode("HeroPack")!);
        else if (mode == GameMode.Challenge) Hub.DoStartChallenge(1);
        else Hub.DoStartGoldRush(DailyEventRunType.Free);

        var run = GameDataManager.getInstance();
        Assert.Equal((true, mode, stamina), (InGameManager.IS_TO_GAME, run.m_GameMode, Data.stamina.value));
        // The world is read from the run after the start, so the count is looked up where the
        // start has filed it. The story count must stay at 0 in each case.
        Assert.Equal((counted, 0), (State.GetGamePlayCount(mode, run.m_CurWorld).m_PlayCount, State.play_story_mode_count));
    }

    [Fact]
    public void ADailyChallengeThatCannotStartCostsNothing()
    {
        GoHome();
        int stamina = Data.stamina.value;

        Hub.DoStartDailyChallenge();

        // Stamina, the day's play count and the flag for entering a game are compared together, so
        // a refused start may not leave a part of its work behind.
        Assert.Equal((stamina, 0, false), (Data.stamina.value, State.daily_challenge_play_time, InGameManager.IS_TO_GAME));
    }
}
