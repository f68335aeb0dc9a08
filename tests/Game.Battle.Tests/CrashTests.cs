/*
 * Kills the game at chosen moments of a run and checks what the saved run brings back: time,
 * coins, perks, revives, bosses, owed popups and the pay. A typical test brings the run into some
 * state, perhaps closes the window through Platform.Close, and then calls CrashAndResume. Tests
 * about the start screen or the wait before play call KillAndStart themselves and choose their own
 * way in. What must survive is kept as plain values from before the crash and compared with the
 * resumed run.
 */
using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;
using SQLite;

namespace Gildrun.Tests;

/// <summary>Runs that end without a word, as by a crash or a power cut.</summary>
public sealed class CrashTests : BattleTest
{
    [Fact]
    public void ACrashCostsNoMoreThanTheLastSeconds()
    {
        RunData.CollectCoin(40);
        Seconds(25);
        float played = RunData.MissionSeconds;

        CrashAndResume();

        // Of 25 seconds played at most 10 may be lost, so the newest save must never be older than
        // that.
        Assert.InRange(Scene.GetTimer(), 15, 25);
        Assert.InRange(RunData.MissionSeconds, played - 10, played + 1);
        Assert.Equal(40, RunData.m_CoinCollected);
    }

    [Fact]
    public void APickIsKeptAtOnce()
    {
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);
        PlayChoosingPerks(() => RunData.m_Level == 2);
        // Three frames are far too short for a save that comes every few seconds: the pick itself
        // has to cause one.
        Frames(3);

        CrashAndResume();

        // Stacks are summed because a pick may raise a perk already owned instead of adding an
        // entry to the list.
        Assert.Equal((2, 2), (RunData.m_Level, RunData.m_ListPerks.Sum(perk => perk.currentStacking)));
    }

    [Fact]
    public void TheBackKeyDoesNotGiveTheWaitingRunUp()
    {
        Frames(3);
        KillAndStart();
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => PopupMessage.IsOpen, 30);
        // Repeated presses make sure that the question neither closes nor drops the saved run on a
        // later one.
        for (int press = 0; press < 3; press++)
        {
            Seconds(0.5f);
            Tap(Key.Escape);
        }
        Assert.Equal((true, true), (PopupMessage.IsOpen, GameDataManager.IsSavedMission()));
    }

    [Fact]
    public void ACrashUndoesNoDeathAndLosesNoRevive()
    {
        Hero.m_HeroData.m_FreeRevive = 1;
        State.play_story_mode_count = 2;
        Frames(3);
        KillHero();
        // Death empties the saved stats at once. The free revive within the next seconds has to
        // write them again, or CrashAndResume would find no saved mission.
        Assert.Equal("", GamePlayerPrefs.GetCurMissionStats());
        Seconds(4);

        CrashAndResume();

        Assert.Equal(1, RunData.m_CountSaveMe);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACrashJustAfterAReviveWasPaidForKeepsIt(bool isClosed)
    {
        State.play_story_mode_count = 2;
        Data.ruby = 1000;
        KillHero();
        PlayUntil(() => PopupRevive.IsOpen);
        PopupRevive.getInstance().ClickRuby();
        PopupConfirmRuby.getInstance().ClickContinueWithRuby();
        // Proves that a price was really taken from the 1000 before the crash.
        Assert.InRange(Data.ruby, 1, 999);
        // Without the close nothing else prompts a save, so the payment must already have stored
        // the revive by itself.
        if (isClosed) Platform.Close();

        CrashAndResume();

        Assert.Equal((1, true), (RunData.m_CountSaveByRuby, Hero.IS_ALIVE));
    }

    [Fact]
    public void AWindowClosedOverAWatchedAdStillRevives()
    {
        State.play_story_mode_count = 2;
        KillHero();
        PlayUntil(() => PopupRevive.IsOpen);
        PopupRevive.getInstance().ClickWatchAds();
        // The ad has run its full length, but nobody has dismissed it: the revive is earned by
        // watching and must be granted on the close.
        Seconds(PopupAd.Seconds + 0.5f);
        Platform.Close();

        CrashAndResume();

        Assert.Equal((1, true), (RunData.m_CountSaveByAd, Hero.IS_ALIVE));
    }

    [Fact]
    public void WhatTheFirstReviveGaveLastsOverACrash()
    {
        string[] pieces = ["TravelerBoots", "DragonHelmet"];
        foreach (string piece in pieces) Outfit.Wear(Some(DBHelper.GetEquipmentByNameCode(piece)), (int)ItemRarity.Exalted);
        State.play_story_mode_count = 2;
        // The gear was put on after the first run had begun, so a new one is needed for the hero
        // to carry it.
        Begin(waves: false);
        float attack = Hero.m_ATKCache;
        KillHero();
        Seconds(5);
        var grown = (Hero.m_HeroData.m_HP, Hero.m_ATKCache);
        // The revive gives 1.2 times the health and 1.15 times the attack. Applied again on resume
        // they would come to 1.44 and 1.3225 times, and forgotten to 1, so the final check catches
        // both.
        Assert.Equal((Hero.Original.m_HP * 1.2f, attack * 1.15f), grown);

        CrashAndResume();

        Assert.Equal(grown, (Hero.m_HeroData.m_HP, Hero.m_ATKCache));
    }

    [Fact]
    public void ARegenerationGoesOnAfterACrash()
    {
        RunData.AddPerk(Some(GameDataManager.GetPerkData(nameof(PerkType.HerbalTea))));
        Assert.True(Hero.IsRegenerating);
        // Eleven seconds outlast the ten that may lie between two saves, so the perk is sure to be
        // in the saved run.
        Seconds(11);

        CrashAndResume();

        Seconds(0.5f);
        Assert.True(Hero.IsRegenerating);
    }

    [Fact]
    public void AFightOfTwoBossesBeginsAgainWithBothEvenIfOneHadFallen()
    {
        EnterWorld(33);
        Hero.CAN_NOT_DIE = true;
        Scene.m_MissionController.ContinueLevel(time: 360, roundStart: 2);
        PlayChoosingPerks(() => Scene.m_Bosses.Count(boss => boss.IS_ALIVE) == 2, mostSeconds: 20);
        var pair = Scene.m_Bosses.ConvertAll(boss => boss.m_BossNameCode);
        Scene.m_Bosses[0].ForceDie();
        // Twenty seconds into the fight, saves have had time to happen with one boss already dead.
        PlayChoosingPerks(() => Clock.Time > RunData.m_TimeBossAppear + 20, mostSeconds: 60);
        Assert.Equal((true, false), (Scene.m_IsFightingBoss, Hero.IsDead));

        CrashAndResume();

        // The resumed run has a hero of its own, so the flag must be set again.
        Hero.CAN_NOT_DIE = true;
        PlayChoosingPerks(() => Scene.m_Bosses.Count(boss => boss.IS_ALIVE) == 2, mostSeconds: 30);
        Assert.Equal(pair, Scene.m_Bosses.Select(boss => boss.m_BossNameCode));
        // Both bosses come back with full health; no damage from the broken fight is carried over.
        Assert.InRange(Scene.GetBossHPRatio(), 0.99f, 1);
        Scene.ForceKillAllZombies();
        PlayChoosingPerks(() => UIMissionComplete.IsOpen, mostSeconds: 60);
        Assert.True(UserData.IsWorldComplete(33));
    }

    [Fact]
    public void ACrashBetweenTheLastBlowAndTheResultStillWins()
    {
        var mission = Scene.m_MissionController;
        // Starting at RoundCount leaves no round to fight, so the mission is won but its result
        // not yet shown when the crash comes.
        mission.ContinueLevel(0, mission.RoundCount);

        CrashAndResume();

        PlayUntil(() => UIMissionComplete.IsOpen);
        Assert.True(UserData.IsWorldComplete(1));
        Assert.Equal("", GamePlayerPrefs.GetCurMissionStats());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACrashJustAfterThePayLeavesNoRunToBePaidAgain(bool losesLog)
    {
        Scene.OnClickFinishNow();
        // Taken before the pay empties them, so that the stats can be put back later as a save
        // that outlived its run.
        string saved = GamePlayerPrefs.GetCurMissionStats();
        Assert.NotEqual("", saved);
        PlayUntil(() => UIMissionComplete.IsOpen);

        // As if the preferences had not reached the disk any more.
        GamePlayerPrefs.SaveCurMissionStats(saved);
        Frames();
        KillAndStart(losesLog);

        Assert.True(UserData.IsWorldComplete(1));
        Assert.False(GameDataManager.IsSavedMission());
    }

    [Fact]
    public void ACrashJustBeforeThePayCountsTheRunOnce()
    {
        // The play count of the Talent feature serves as the measure of how often a finished run
        // was counted.
        static int RunsCounted() => DBHelper.GetAdUpgradeData(nameof(GameFeature.Talent)).playCount;
        using var file = new SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
        // Makes the database refuse just the row that records the paid run, so that storing breaks
        // off at the pay itself.
        file.Execute($"""
            create trigger cut before insert on DBGameData when new.db_data like '%{UserData.LAST_PAID_RUN}%'
            begin select raise(fail, 'power cut'); end
            """);
        var mission = Scene.m_MissionController;
        mission.ContinueLevel(0, mission.RoundCount);
        string saved = GamePlayerPrefs.GetCurMissionStats();

        // All that is written before the pay reaches the disk, and nothing after it.
        Messages.Observe(this, NotificationKey.OnMissionComplete, () => DBHelper.SaveGameData());
        // The failed store shows itself as a message; only then has the cut taken place.
        PlayUntil(() => PopupMessage.IsOpen);
        // The trigger has to go before the restart, or the resumed run could not store its pay
        // either.
        file.Execute("drop trigger cut");
        file.Close();
        GamePlayerPrefs.SaveCurMissionStats(saved);
        ExpectError("power cut");
        ExpectError("Storing");
        CrashAndResume();
        PlayUntil(() => UIMissionComplete.IsOpen);

        // Had the first attempt left its count behind, the second would make it 2.
        Assert.Equal(1, RunsCounted());
    }

    [Fact]
    public void AContinuedRunWaitsForTheFirstKey()
    {
        Seconds(12);
        KillAndStart();
        Assert.True(GameDataManager.IsSavedMission());
        SceneStoryMode.Open();
        PlayUntil(() => InGameManager.IS_ON_GAME);
        float time = Scene.GetTimer();

        Seconds(20);
        // Exact equality is meant: not a single frame may count before the first input.
        Assert.Equal(time, Scene.GetTimer());

        Controls.Press(Key.D);
        Seconds(2);
        Assert.True(Scene.GetTimer() > time + 1);
    }

    [Fact]
    public void AnotherWindowInFrontPausesTheBattleAndKeepsTheRun()
    {
        Seconds(3);
        // Only three seconds were played, so the timer check below relies on the loss of focus
        // storing the run.
        Platform.SetFocus(false);
        Assert.True(PopupSettingInGame.IsOpen);

        CrashAndResume();

        Assert.InRange(Scene.GetTimer(), 2, 4);
    }

    [Fact]
    public void AWindowClosedOverAChestAndALevelUpOwesBoth()
    {
        RunData.EnqueueOrder(PopupPerkType.PerkChest);
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);
        PlayUntil(() => PopupLuckyWheel.IsOpen);
        Platform.Close();

        CrashAndResume();

        // The wheel opened once before the crash and must open again after it, hence 2, while the
        // level-up brings level 2.
        PlayChoosingPerks(() => RunData is { m_Level: 2, m_LuckyWheelShow: 2 } && !InGameManager.IS_SHOWING_POPUP_PERK, 30);
        Platform.Close();
        // The second close stores the run once more, now with both debts paid; a chest left in the
        // cache would be handed out again.
        Assert.DoesNotContain(RunData.m_DropCache, drop => drop.m_ItemDropType == ItemDropType.Chest);
    }

    [Fact]
    public void AWindowClosedWhileAChestWaitsForABodyOwesTheChest()
    {
        // The large health keeps this enemy standing, and with it the chest that waits for its
        // body.
        var body = Place(EnemyNameCode.act1_orc1, Hero.Position + Vector2.One, health: 1e6f);
        Scene.SpawnItemDrop(new(RewardType.perk_chest), body, Hero.Position);
        Seconds(1);
        Assert.False(PopupLuckyWheel.IsOpen);
        Platform.Close();

        CrashAndResume();
        PlayUntil(() => PopupLuckyWheel.IsOpen, 5);
    }

    [Fact]
    public void AWindowClosedOverTheStartingPerkOffersItAgainAndOnce()
    {
        RunData.EnqueueOrder(PopupPerkType.PerkStart);
        PlayUntil(() => PopupPerkStart.IsOpen);
        Platform.Close();

        CrashAndResume();

        PlayUntil(() => PopupPerkStart.instance is { CanChoose: true });
        PopupPerkStart.getInstance().Cards.First().OnClickPerk();
        PlayUntil(() => !InGameManager.IS_SHOWING_POPUP_PERK);
        // The pick may land in the active or the passive list, so both are added up.
        Assert.Equal(2, RunData.m_ListPerks.Sum(perk => perk.currentStacking) + RunData.m_ListPassivePerks.Sum(perk => perk.currentStacking));
        Platform.Close();
        Assert.False(RunData.m_OwesStartPerk);
    }

    [Fact]
    public void ANoticeAtTheStartIsClosedBeforeTheRunIsAskedFor()
    {
        Frames(3);
        KillAndStart();
        MyFirebase.Override(MyFirebase.KEY_SERVER_MAINTAIN, 1);
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        PlayUntil(() => PopupMessage.IsOpen);
        string notice = PopupMessage.getInstance().Message;
        // The question about the saved run must wait for its turn and not replace the notice
        // during these seconds.
        Seconds(5);
        Assert.Equal(notice, PopupMessage.getInstance().Message);

        Tap(Key.Escape);
        PlayUntil(() => PopupMessage.IsOpen);
        Assert.NotEqual(notice, PopupMessage.getInstance().Message);
        // Escape closed the notice only; it must not count as an answer that gives up the run.
        Assert.NotEmpty(GamePlayerPrefs.GetCurMissionStats());
    }

    [Fact]
    public void ARunThatIsResumedUnaskedWaitsBehindThePauseScreen()
    {
        Frames(3);
        KillAndStart();
        // Asks for the saved run directly, without the question at the start screen.
        SceneConfig.getInstance().SetContinueRequest(true);
        Begin();
        Seconds(2);
        Assert.True(PopupSettingInGame.IsOpen);
        Assert.Equal(0, Scene.GetTimer());

        Tap(Key.Escape);
        Seconds(1);
        Assert.True(Scene.GetTimer() > 0.9f && Hero.m_CanControl);
    }

    /// <summary>
    /// Restarts the game and enters the saved run. The check stands between the two steps so that a
    /// missing save is reported as such, and not as odd values in whatever run Begin would start.
    /// </summary>
    void CrashAndResume()
    {
        KillAndStart();
        Assert.True(GameDataManager.IsSavedMission());
        Begin();
    }
}
