/*
 * Plays the runs other than the story, kills the program at a chosen moment with KillAndStart, and
 * checks what the next start makes of them. Runs in s_Launchers can be taken up again from the
 * splash scene, while those in s_Unkept are settled as lost or refunded when the window closes. A
 * test opens the hub through Prepare, directly or by way of Launch, starts its run, and plays on
 * to MISSION_STARTED if it needs a fight. Launched, Run, Results and Defeats read the live state
 * at the moment of the call, so a test copies them into locals before the kill and compares
 * afterwards.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The runs beside the story, each begun by its launcher and killed in mid-fight.</summary>
public sealed class ResumeTests : ScreenTest
{
    /// <summary>
    /// The keys are test data too: Runs hands them to three theories, which also compare them with
    /// literal names such as "boss raid" and "trial", so a renamed key must be changed there as
    /// well. The lambdas ask for Hub only when called, hence Prepare has to come first.
    /// </summary>
    static readonly Dictionary<string, Action> s_Launchers = new()
    {
        ["gold mine"] = () => OfflineLogic.StartGoldRush(DailyEventRunType.Ad, Hub.DoStartGoldRush),
        ["boss raid"] = () => OfflineLogic.StartBossRaid(DailyEventRunType.Free, Hub.DoStartBossRaid),
        ["daily challenge"] = () => Hub.DoStartDailyChallenge(),
        ["tower"] = Climb,
        ["trial"] = () => Hub.DoStartChallenge(DBHelper.GetlistChallengeByChapter(1)[2].index),
        ["dungeon"] = () => SceneEvent.StartEvent(EventUtils.InOrder()[0], EventDifficult.Hard),
        ["defence"] = () => SeasonEventBattles.DoStartEventBattle_Defense(EventDifficult.Normal),
        ["event's own story"] = SceneHome.StartEventStory,
        ["long night"] = () => SceneHome.StartEventEndless(2),
    };

    // The modes that keep no run.
    static readonly Dictionary<string, Action> s_Unkept = new()
    {
        ["great beast"] = () => SeasonEventBattles.DoStartEventBattle(1),
        ["clan's stage"] = () =>
        {
            ClanBattle.Begin(GameMode.ClanBattle_Normal, PlayType.Standard, new() { Stage = 1 });
            SceneBossRaidMode.Open();
        },
        ["clan's dragon"] = () =>
        {
            // The price is handed over here, before the battle is set up. The run type is set
            // after Begin and before the scene opens, so that the scene finds it in place.
            OfflineLogic.StartClanBoss(DBHelper.GetClanBossPrice());
            ClanBattle.Begin(GameMode.ClanBattle_Boss, PlayType.BossSlayer, new() { Clan = 1, Isle = "Isle1", Lives = 12 });
            RunData.m_DailyRunType = DailyEventRunType.Ruby;
            SceneBossSlayerMode.Open();
        },
        ["duel"] = () =>
        {
            var rival = ArenaMirror.Of("Juno");
            rival.competitor_uid = "rival-1";
            Hub.DoStartArena(rival);
        },
        ["hero on loan"] = () =>
        {
            RunData.Begin(RunPlan.Plain(1) with { Mode = GameMode.TrialMode });
            SceneStoryMode.Open();
        },
    };

    public static TheoryData<string> Runs => [.. s_Launchers.Keys];

    /// <summary>
    /// Joins the labels of the topmost popup, so a test can look for a sentence without knowing
    /// which label carries it. With no popup open this throws, so callers wait for one or check
    /// PopupMessage.IsOpen first.
    /// </summary>
    static string Question => string.Join('\n', PopupManager.Top!.Object.GetAllInChildren<Label>().Select(label => label.Text));

    /// <summary>
    /// Throws a clear message when a launcher is called before Prepare has opened the hub.
    /// </summary>
    static SceneHome Hub => SceneHome.instance ?? throw new InvalidOperationException("The hub is not open");

    // The tower keeps the floor that was reached in place of a count.
    static int Results =>
        State.game_play_count.Values.Sum(mode => mode.m_WinCount + mode.m_LoseCount) + State.GetEndlessData().local_high_score.floor;

    /// <summary>
    /// Arena defeats have a counter of their own, which is added to those of the modes. The duel is
    /// expected to raise this sum by exactly one, so a loss may reach only one of the two.
    /// </summary>
    static int Defeats => State.game_play_count.Values.Sum(mode => mode.m_LoseCount) + State.GetGamePlayCountArena().m_LoseCount;

    /// <summary>
    /// Holds what is settled as soon as a launcher returns, so it can be compared without a fight.
    /// The world is left blank for an endless run; Run adds it back for comparisons made in
    /// mid-fight. Parts that are null join as empty text.
    /// </summary>
    static string Launched => string.Join(", ",
        RunData.Rules.GetType().Name, RunData.m_GameplayType, RunData.IsEndless ? "" : RunData.m_CurWorld, RunData.m_WorldScale, RunData.m_GoldScale,
        RunData.m_DailyRunType, RunData.m_EventName, RunData.m_EventDifficult, RunData.m_DailyChallengeAdvantage,
        RunData.m_DailyChallengeDisadvantage, RunData.m_CurrentChallengeModel?.m_MissionNumber);

    /// <summary>All by which a player would know his run again.</summary>
    static string Run => string.Join(", ",
        Launched, RunData.m_CurWorld, Scene.GetType().Name, RunData.m_RunID, RunData.m_DualBosses,
        Scene.m_MissionController.m_MapController.m_MapPartType, Scene.m_ListDefenseTargets.Count);

    /// <summary>
    /// No round is played between launch and kill, so the next start has to set the run up again
    /// from its settings instead of from a saved fight.
    /// </summary>
    [Theory]
    [MemberData(nameof(Runs))]
    public void ARunThatIsKilledOnTheWayToItsFirstRoundBeginsAnew(string kind)
    {
        Launch(kind);
        string run = Launched;
        KillAndStart();
        ResumeFromSplash();
        // The settings match, yet the run does not count as a saved one and stands at round 0.
        Assert.Equal((run, false, 0), (Launched, RunData.IS_PLAY_SAVED_MISSION, RunData.m_CurRound));
        // The raid begins with ten instant perks. Exactly 10 after the second start means that
        // they were neither lost nor granted twice, which would give 20.
        Assert.Equal(kind == "boss raid" ? 10 : 0, RunData.m_InstantPerkTimes);
    }

    /// <summary>
    /// Kills twice: once in the fight, to see it go on, and once on the result window, to see that
    /// the result was booked by then.
    /// </summary>
    [Theory]
    [MemberData(nameof(Runs))]
    public void AKilledRunGoesOnAsItWasAndIsPaidOnce(string kind)
    {
        Launch(kind);

        // The right-hand side is called on each poll until the mission has started, which carries
        // the run past its briefing.
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } || SkipBriefing(), 60);
        Hero.CAN_NOT_DIE = true;
        PlayChoosingPerks(() => Scene.GetTimer() > 12, mostSeconds: 90);
        string run = Run;

        KillAndStart();
        ResumeFromSplash();
        Assert.Equal(run, Run);
        // The kill came just after second 12. A clock near 0 would mean a fresh start, and one
        // beyond 16 would mean that time was added on the way.
        Assert.InRange(Scene.GetTimer(), 1, 16);

        int results = Results;
        // Set a second time because the restart has put another hero on the field, who does not
        // carry the flag set before the kill.
        Hero.CAN_NOT_DIE = true;
        Scene.OnClickFinishNow();
        PlayChoosingPerks(() => UIMissionComplete.IsOpen);
        // Nothing has been pressed on the result window yet, so the one further result and the
        // cleared save must have been written before the player answers.
        KillAndStart();
        Assert.Equal((results + 1, false), (Results, GameDataManager.IsSavedMission()));
    }

    /// <summary>With 40 gold in the bag and one life of the dragon taken, of which the server hears later.</summary>
    [Theory]
    [InlineData("great beast", 1, 40, "")]
    [InlineData("clan's stage", 1, 0, "")]
    [InlineData("clan's dragon", 1, 0, "\"total_medal\":1")]
    [InlineData("duel", 1, 0, "\"is_win\":0")]
    [InlineData("hero on loan", 0, 0, "")]
    public void ARunThatIsNotKeptIsLostAndPaidWhenTheWindowIsClosedAndTheNextStartSaysSo(string kind, int defeats, int gold, string report)
    {
        Prepare();
        s_Unkept[kind]();
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } || SkipBriefing(), 60);
        RunData.CollectCoin(40);
        if (Scene is SceneBossSlayerMode) IngameNotificationCenter.DefaultCenter.PostNotification(NotificationKey.OnBossLoseLife);
        // Taken after the coins are collected and before the close, so the difference holds only
        // what closing the window books.
        var before = (Defeats, Data.gold);

        // The orderly close settles the run, and the kill after it shows that the outcome was
        // stored and not just held in memory.
        Platform.Close();
        KillAndStart();
        // The report waits among the stored tasks under its own code. It is wrapped twice: the
        // task's data is the JSON of a LateWrite, and the body of that holds the text looked for.
        var late = DBService.getInstance().GetList<DBUpdateTask>().Find(task => task.name_code == TaskConstant.TASK_LATE_WRITE);
        Assert.Contains(report, Json.Read<LateWrite>(late?.data ?? "")?.body ?? "");
        // Each kind but the loaned hero adds one defeat. The 40 coins reach the purse only for the
        // great beast; the other rows expect the gold unchanged.
        Assert.Equal((before.Defeats + defeats, before.gold + gold), (Defeats, Data.gold));
        Assert.Equal(kind == "great beast" ? 1 : 0, State.season_event_data.boss_runs.GetValueOrDefault(1));

        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => PopupMessage.IsOpen || IsHome, 60);
        // The message is due only where a defeat was booked. The check of IsOpen comes first
        // because Question cannot be read without a popup.
        Assert.Equal(defeats > 0, PopupMessage.IsOpen && Question.Contains(Texts.Of("Home/msg_run_lost")));
        Seconds(1);
        Controls.Tap(Key.Enter);
        PlayUntil(() => IsHome, 30);
    }

    [Theory]
    [InlineData("great beast")]
    [InlineData("clan's dragon")]
    [InlineData("duel")]
    public void ARunThatIsNotKeptCostsNothingWhenTheWindowIsClosedBeforeItsFirstRound(string kind)
    {
        Prepare();
        // Read after Prepare, which itself changes rubies and tickets and would otherwise spoil
        // the comparison.
        var purse = Purse();
        s_Unkept[kind]();
        PlayUntil(() => InGameManager.IS_ON_GAME, 60);
        Assert.False(Scene.MISSION_STARTED);
        // Proves that the start did take something; without it the last comparison would also pass
        // for a run that costs nothing.
        Assert.NotEqual(purse, Purse());

        Platform.Close();
        KillAndStart();
        Assert.Equal(purse, Purse());

        static (int, long, int, int) Purse() =>
            (Data.stamina.value, Data.ruby, State.arena_ticket, State.season_event_data.today_play_battle);
    }

    /// <summary>
    /// The same three losses are checked twice, first in the question on the splash scene after the
    /// kill and then in the exit question of the resumed battle.
    /// </summary>
    [Theory]
    [MemberData(nameof(Runs))]
    public void WhoLeavesIsToldWhatTheStartTookAlsoAfterAKill(string kind)
    {
        Prepare();
        int stamina = Data.stamina.value;
        s_Launchers[kind]();
        // The amount is the difference across the launch: 20 before and 15 after gives the text
        // for 5. If nothing was spent, AssertNames expects this text to be absent.
        string cost = Texts.Of("Ingame/loss_stamina", stamina - Data.stamina.value);
        // The kinds whose start uses up one of a limited number of tries; for the others the
        // question must not speak of a try.
        bool isCounted = kind is "gold mine" or "boss raid" or "daily challenge" or "dungeon" or "defence";
        KillAndStart();
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => PopupMessage.IsOpen, 60);
        AssertNames();
        ResumeFromSplash();

        PopupSettingInGame.getInstance().OnClickExit();
        AssertNames();

        void AssertNames() => Assert.Equal(
            (stamina > Data.stamina.value, isCounted, kind != "trial"),
            (Question.Contains(cost), Question.Contains(Texts.Of("Ingame/loss_try")), Question.Contains(Texts.Of("Ingame/loss_loot"))));
    }

    [Fact]
    public void WhoOnlyGoesOnWithHisBattleHasComeThatDay()
    {
        GameFeaturesUtils.SetUnlockFeature(GameFeature.DailyReward);
        Launch("trial");
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } || SkipBriefing(), 60);
        int day = DBHelper.GetCurrentDailyRewardDay();
        Scene.SaveRun();
        KillAndStart();
        // The day turns after the restart but before the splash, so the new day is first met by a
        // player who goes straight back into battle without passing the hub.
        Clock.Fake(Clock.UtcNow.AddDays(1));
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => PopupMessage.IsOpen, 60);
        ResumeFromSplash();
        Assert.Equal(day + 1, DBHelper.GetCurrentDailyRewardDay());
    }

    [Fact]
    public void WhatAnAdOrEndlessStaminaHasPaidIsNoLoss()
    {
        Prepare();
        RunData.Begin(RunPlan.Plain(1) with { Mode = GameMode.Event, Play = PlayType.Defense, StartedBy = DailyEventRunType.Ad });
        // An ad pays for the stamina, but the try is still spent.
        Assert.Equal((0, true), (RunData.Rules.Stamina, RunData.Rules.SpendsTry));

        Data.stamina.type = DBStamina.Unlimited;
        RunData.Begin(RunPlan.Plain(1));
        PopupSettingInGame.getInstance().OnClickExit();
        Assert.DoesNotContain(Texts.Of("Ingame/loss_stamina", RunData.Rules.Stamina), Question);
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(0, false)]
    public void TheDaysChallengeGoesOnUntilTheGamesOwnMidnight(int minutesAheadOfServer, bool goesOn)
    {
        Launch("daily challenge");
        KillAndStart();
        // Moves the clock to ten minutes past the coming midnight, whatever the hour now: from
        // 21:30 it adds 2:30 and then 0:10.
        Clock.Fake(Clock.UtcNow + (Clock.Now.Date.AddDays(1) - Clock.Now) + TimeSpan.FromMinutes(10));
        _ = ServerLink.Current;
        var server = Http.Handler;
        // Requests now carry a time that lies the given minutes back. With 30 the server sees
        // 23:40 and the run goes on; with 0 it sees 00:10 and the run is over. The old handler is
        // held in a local, as calling Http.Handler from inside the lambda would call itself
        // without end.
        Http.Handler = request => server(request with { Time = request.Time.AddMinutes(-minutesAheadOfServer) });

        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => IsHome || InGameManager.Battle is not null || PressOn(), 60);
        Assert.Equal(goesOn, InGameManager.Battle is not null);

        // Answers whatever is asked on the way and returns false, so only the hub or a battle can
        // end the wait.
        static bool PressOn()
        {
            Controls.Tap(Key.Enter);
            return false;
        }
    }

    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(false, true, 2)]
    [InlineData(true, true, 2)]
    public void TheDaysChestsComeAtTheRunsEndAndWhoLeavesIsToldThatTheyGo(bool isKilled, bool fightsOn, int chests)
    {
        Launch("daily challenge");
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } || SkipBriefing(), 60);
        // Brings the run to the level at which two chests are due, and saves it there for the case
        // that is killed.
        Scene.m_MissionController.PreStartLevel(2);
        Scene.SaveRun();
        if (isKilled)
        {
            KillAndStart();
            ResumeFromSplash();
        }
        // Even a defeat hands over the two chests, since the run came to its end. Leaving by the
        // exit gives none, and the question has to say so.
        if (fightsOn)
        {
            Scene.DoMissionFail();
            PlayUntil(() => UIMissionComplete.IsOpen, 30);
        }
        else
        {
            Scene.ShowSettings();
            PopupSettingInGame.getInstance().OnClickExit();
            Assert.Contains(Texts.Of("Ingame/loss_chests"), Question);
            PopupSettingInGame.getInstance().DoExit();
        }
        Assert.Equal(chests, Enumerable.Range(1, DailyChallengeUtils.Chests).Count(number => DailyChallengeUtils.StepOf(number) == PrizeStep.Ready));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void WhoComesBackADayTooLateForTheDaysChallengeHasWhatItEarned(bool hasBegunTheNextElsewhere, bool isAskedPastMidnight)
    {
        Launch("daily challenge");
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } || SkipBriefing(), 60);
        RunData.m_CurRound = 2;
        // Written straight into the run before it is saved, so that exactly 1234 must turn up in
        // the purse later.
        RunData.m_GameReward.gold = 1234;
        Scene.SaveRun();
        long gold = Data.gold;
        KillAndStart();
        // Here the splash is already open and asking when the day turns, and the answer comes too
        // late. In the other cases the start itself happens on the next day.
        if (isAskedPastMidnight) Start();
        Clock.Fake(Clock.UtcNow.AddDays(1));
        if (hasBegunTheNextElsewhere) DailyChallengeUtils.CheckDailyChallengeTime();
        if (isAskedPastMidnight)
        {
            Seconds(1);
            Controls.Tap(Key.Enter);
            Seconds(1);
        }
        else Start();
        Assert.Contains(Texts.Of("Home/msg_challenge_paid"), Question);
        Assert.Equal(gold + 1234, Data.gold);

        Seconds(1);
        Controls.Tap(Key.Enter);
        PlayUntil(() => IsHome, 30);
        Assert.False(GameDataManager.IsSavedMission());
        DailyChallengeUtils.CheckDailyChallengeTime();
        // The past day's prizes are kept under this key unless the next challenge had already
        // begun before the old one was settled.
        Assert.Equal(!hasBegunTheNextElsewhere, State.prizes_left.ContainsKey("GameFeatures/DailyChallenge"));
        // The round reached yesterday must not count for the new day.
        Assert.Equal(0, State.GetDailyChallengeData().roundCleared);

        void Start()
        {
            Scenes.Load(SceneConfig.SCENE_SPLASH);
            PlayUntil(() => PopupMessage.IsOpen || IsHome, 60);
        }
    }

    static void Climb()
    {
        EndlessUtils.Toggle(DBHelper.GetCurrentHero()!.m_NameCode, replaced: null);
        Hub.DoStartEndless();
    }

    void Launch(string kind)
    {
        Prepare();
        s_Launchers[kind]();
    }

    /// <summary>
    /// Opens the hub, lets the mines, the raid and the challenge check their day, and sees to it
    /// that entry can be paid: at least 1000 rubies, with a fuller purse left alone, and five arena
    /// tickets.
    /// </summary>
    void Prepare()
    {
        SceneHome.Open("");
        PlayUntil(() => IsHome && SceneHome.instance is not null, 30);
        GoldMineUtils.CheckGoldMineTime();
        BossRaidUtils.CheckBossRaidTime();
        Data.ruby = Math.Max(Data.ruby, 1000);
        State.arena_ticket = 5;
        DailyChallengeUtils.CheckDailyChallengeTime();
    }
}
