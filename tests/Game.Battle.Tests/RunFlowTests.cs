/*
 * Plays whole runs in a battle scene to their end and checks what they pay, count and store. A run
 * ends here by the hero's death, by time running out, by a win, or by closing the window and
 * starting again. The tests cause such an end, wait for the popup or result screen that should
 * follow, and compare gold, wins and losses with the values noted before. Others cover the revive
 * offer, pausing, and taking up a saved run.
 */
using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.UI;
using SQLite;

namespace Gildrun.Tests;

public sealed class RunFlowTests : BattleTest
{
    // Beyond the first result and the first levels, whose gifts would be counted with the run's gold.
    public RunFlowTests()
    {
        Runs.m_LoseCount = 1;
        Data.level = 30;
    }

    static GamePlayCountModel Runs => State.GetGamePlayCount(GameMode.StoryMode, 1);
    /// <summary>
    /// The constructor has already counted one loss, which is taken off here, so (0, 0) means that
    /// no run has been counted.
    /// </summary>
    static (int Won, int Lost) Results => (Runs.m_WinCount, Runs.m_LoseCount - 1);

    [Fact]
    public void ARunThatEndsAfterMidnightCountsOnceForTheNewDay()
    {
        QuestDayUtils.CheckNewDay();
        // These two points belong to the old day. The daily book must end with 1, the run alone,
        // so they have to be gone by then.
        DailyQuestUtils.RecordAddDailyQuest(DailyQuestVariable.PlayMainChapter, 2);
        (RunData.m_KilledEnemiesTotal, RunData.m_KilledBossTotal) = (40, 1);
        Clock.Fake(Clock.UtcNow.AddDays(1));
        KillHero();
        PlayUntil(() => UIMissionComplete.IsOpen);
        // The ended run is recorded a second time on purpose, and the counts below must not grow
        // from it.
        RunRecords.Record(RunData, isWin: false);
        QuestDayUtils.CheckStatusFeature_DailyQuest();

        Assert.Equal(1, QuestBook.Daily.PointOf("PlayMainChapter"));
        // These books keep the kills of the whole run and, unlike the daily one, were given no
        // points beforehand.
        foreach (var book in new[] { QuestBook.Weekly, QuestBook.Achievements })
            Assert.Equal((1, 40, 1), (book.PointOf("PlayMainChapter"), book.PointOf("KillEnemy"), book.PointOf("KillBoss")));
        Assert.Equal(1, DBHelper.GetChallengeQuestPoint(ChallengeQuestType.KILL_BOSS));
    }

    /// <summary>
    /// The count of story runs is left alone here. The tests that expect a revive offer set it to
    /// 2.
    /// </summary>
    [Fact]
    public void ANewcomersDeathEndsTheRunWithHalfTheWorldsGold()
    {
        long gold = Data.gold;
        KillHero();
        PlayUntil(() => UIMissionComplete.IsOpen);

        Assert.False(PopupRevive.IsOpen);
        Assert.Equal((0, 1), Results);
        Assert.Equal(gold + WorldGold() / 2, Data.gold);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARunThatCannotBeSavedIsPaidOnAnotherTryOrShownAsEmpty(bool triesAgain)
    {
        long gold = Data.gold;
        DBHelper.PersitGameData();
        using var file = new SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
        // The trigger makes each insert into the table fail, so saving breaks in the database
        // itself until the trigger is dropped. It can be created only when the table exists.
        file.Execute("create trigger refusal before insert on DBGameData begin select raise(fail, 'disk is full'); end");
        KillHero();
        PlayUntil(() => PopupMessage.IsOpen);
        Seconds(1);
        // This try fails as well, so the message must be open again, with no result shown and no
        // gold paid.
        Click("m_BtnRight");
        Assert.Equal((true, false, gold), (PopupMessage.IsOpen, UIMissionComplete.IsOpen, Data.gold));

        file.Execute("drop trigger refusal");
        Seconds(1);
        // Saving works again by now. The right button tries once more and pays, while the left one
        // gives up, which leaves gold and results as they were and shows m_NoReward.
        Click(triesAgain ? "m_BtnRight" : "m_BtnLeft");
        Seconds(4);

        Assert.Equal(triesAgain ? (gold + WorldGold() / 2, (0, 1)) : (gold, (0, 0)), (Data.gold, Results));
        Assert.Equal(!triesAgain, Shows("m_NoReward"));
        ExpectError("disk is full");
        ExpectError("Storing");
    }

    [Fact]
    public void ALevelUpWaitsUntilAFallenHeroStandsAgain()
    {
        State.play_story_mode_count = 2;
        Data.revive = 1;
        // The experience fills the level just before the death, so a level-up and a revive offer
        // are both due.
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);
        KillHero();
        // Waiting for either popup ends the wait at the first one, so a wrong order fails at once
        // on the next line.
        PlayUntil(() => PopupRevive.IsOpen || PopupPerkLevelUp.IsOpen);
        Assert.False(PopupPerkLevelUp.IsOpen);

        PopupRevive.getInstance().ClickRevive();
        PopupConfirmRuby.getInstance().ClickContinueWithRuby();
        PlayUntil(() => PopupPerkLevelUp.IsOpen);
        Assert.True(Hero.IS_ALIVE);
    }

    [Fact]
    public void ARevivedHeroFightsOnAndHisSecondDeathIsFinal()
    {
        State.play_story_mode_count = 2;
        Data.revive = 1;
        KillHero();
        PlayUntil(() => PopupRevive.IsOpen);
        Assert.True(InGameManager.IS_PAUSE);

        PopupRevive.getInstance().ClickRevive();
        PopupConfirmRuby.getInstance().ClickContinueWithRuby();
        PlayUntil(() => Hero.IS_ALIVE && Hero.m_CanControl && !InGameManager.IS_PAUSE);
        // The revive gives full health, lets the clock run at its normal speed and uses up the one
        // revive held.
        Assert.Equal((Hero.m_HeroData.m_HP, 1, 0), (Health, Clock.Scale, Data.revive));

        Seconds(4);
        KillHero();
        PlayUntil(() => UIMissionComplete.IsOpen || PopupRevive.IsOpen);
        Assert.False(PopupRevive.IsOpen);
        // The run is counted once, at the second death, and the first one leaves no loss of its
        // own.
        Assert.Equal((0, 1), Results);
    }

    [Fact]
    public void AnOfferThatNobodyAnswersLosesTheRun()
    {
        State.play_story_mode_count = 2;
        KillHero();
        PlayUntil(() => PopupRevive.IsOpen);
        // Nothing is clicked, so the offer has to lapse by itself within the 12 seconds.
        PlayUntil(() => UIMissionComplete.IsOpen, mostSeconds: 12);
        // The clock must run again although no button ever closed the offer.
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>
    /// The half revive is on in both rows, so the second row shows that the full one wins when the
    /// hero has both.
    /// </summary>
    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(true, 1)]
    public void GearRevivesWithoutAsking(bool full, float share)
    {
        State.play_story_mode_count = 2;
        Hero.m_HeroData.m_AutoRevive50 = true;
        Hero.m_HeroData.m_AutoReviveFull = full;
        KillHero();
        PlayUntil(() => Hero.IS_ALIVE || PopupRevive.IsOpen);
        Assert.Equal(Hero.m_HeroData.m_HP * share, Health);
    }

    [Fact]
    public void EscapeHoldsClockAndEnemiesUntilItIsPressedAgain()
    {
        Disarm();
        var enemy = Place(EnemyNameCode.act1_orc1, new Vector2(0, 5));
        Seconds(1);
        Controls.Tap(Key.Escape);
        PlayUntil(() => PopupSettingInGame.IsOpen);

        // The tuple keeps the timer and the enemy's place, both of which must be exactly the same
        // 2 seconds later.
        var held = (Scene.GetTimer(), enemy.Position);
        Seconds(2);
        Assert.Equal(held, (Scene.GetTimer(), enemy.Position));

        Controls.Tap(Key.Escape);
        Seconds(1);
        // One second passes after the key. The range allows for a slightly late restart but not
        // for the 2 held seconds being added.
        Assert.InRange(Scene.GetTimer() - held.Item1, 0.9f, 1.05f);
        Assert.True(enemy.Position.Y < held.Position.Y);
    }

    [Fact]
    public void APauseOutlastsACountdownAndTheEndOfSlowMotionAndKeepsDoubleSpeed()
    {
        Scene.UpdateSwitchX2SpeedState();
        // The second pause comes before the 1 second countdown has run out, and slow motion ends
        // on top of it. After 2 seconds either could have set the clock going, but the scale must
        // still be 0.
        InGameManager.PauseGame();
        InGameManager.ResumeGame(1);
        InGameManager.PauseGame();
        InGameManager.DoSlowMotionEnd();
        Seconds(2);
        Assert.Equal((true, 0), (InGameManager.IS_PAUSE, Clock.Scale));

        InGameManager.ResumeGame();
        // The speed returns to 2 and not to 1, so the pause must not lose the chosen speed.
        Assert.Equal(2, Clock.Scale);
    }

    [Fact]
    public void TimeThatRunsOutOverADeadHeroOffersNoRevive()
    {
        State.play_story_mode_count = 2;
        KillHero();
        // One second after the death the time runs out, and from then on no offer may appear.
        Seconds(1);
        Scene.DoTimeOut();
        PlayUntil(() => UIMissionComplete.IsOpen || PopupRevive.IsOpen);
        Assert.False(PopupRevive.IsOpen);
        Assert.Equal((0, 1), Results);
    }

    [Fact]
    public void AWinIsPaidOnceWhateverFollowsAndOutlastsACrash()
    {
        long gold = Data.gold;
        RunData.CollectCoin(25);
        Assert.True(Scene.DoRoomComplete(3));
        Assert.Null(SoundConfig.getInstance().currentMusic);
        // Time running out, a death and a second completion all follow the win. None may turn it
        // into a loss or pay it again, and the second call answers false.
        Scene.DoTimeOut();
        KillHero();
        Assert.False(Scene.DoRoomComplete(0));
        PlayUntil(() => UIMissionComplete.IsOpen);
        Seconds(3);

        KillAndStart();
        // A win pays the world's gold in full on top of the 25 coins, where a loss pays half.
        Assert.Equal(gold + 25 + WorldGold(), Data.gold);
        Assert.Equal((1, 0), Results);
        Assert.Equal(2, UserData.GetBestWorld());
        Assert.False(GameDataManager.IsSavedMission());
    }

    [Fact]
    public void AWinCountsItsWorldAndItsPerksForTheFirstWeek()
    {
        Assert.Equal((0, 0), Counted());
        RunData.AddPerk(Some(GameDataManager.GetPerkData(nameof(PerkType.Axe))));
        Scene.DoRoomComplete(3);
        PlayUntil(() => UIMissionComplete.IsOpen);

        Assert.Equal((1, RunData.m_PerkTypeCollected.Count), Counted());
        // Without this, the comparison above would also pass if no perk had been collected.
        Assert.NotEmpty(RunData.m_PerkTypeCollected);

        static (int, int) Counted() =>
            (DBHelper.GetChallengeQuestPoint(ChallengeQuestType.COMPLETE_WORLD), DBHelper.GetChallengeQuestPoint(ChallengeQuestType.GET_PERK));
    }

    [Fact]
    public void ClosingTheWindowBetweenTheLastBlowAndTheResultStillPays()
    {
        long gold = Data.gold;
        Scene.DoRoomComplete(3);
        // The window closes before the result screen has opened, so the reward must not depend on
        // that screen.
        Platform.Close();
        KillAndStart();
        Assert.Equal(gold + WorldGold(), Data.gold);
    }

    [Fact]
    public void ARunClosedInABossFightGoesOnJustBeforeThatBoss()
    {
        Begin();
        Hero.CAN_NOT_DIE = true;
        PlayChoosingPerks(() => Scene.m_Bosses.Count > 0, mostSeconds: 120);
        // A choice of perks may still be open when the boss appears. It is finished first, so that
        // the progress noted below is not caught halfway.
        PlayChoosingPerks(() => !InGameManager.IS_SHOWING_POPUP_PERK);
        RunData.CollectCoin(40);
        Hero.m_HeroDataCurrent.m_HP = Hero.m_HeroData.m_HP / 2;
        var (before, place, boss) = (Progress(), Hero.Position, Scene.m_Bosses[0].m_ZombieData.m_BossNameCode);

        Platform.Close();
        KillAndStart();
        Assert.True(GameDataManager.IsSavedMission());
        Begin();

        Assert.Equal(before, Progress());
        Assert.True(Vector2.Distance(place, Hero.Position) < 0.1f);
        Assert.Equal(0.5f, Hero.GetHeroHPRatio(), 0.01f);
        // The timer stands at 55, before the boss, so he comes anew within the 30 seconds allowed
        // below.
        Assert.Equal(55, Scene.GetTimer(), 0.1f);
        Hero.CAN_NOT_DIE = true;
        PlayChoosingPerks(() => Scene.m_Bosses.Count > 0, mostSeconds: 30);
        Assert.Equal(boss, Scene.m_Bosses[0].m_ZombieData.m_BossNameCode);
    }

    /// <summary>While he falls, and over the offer to raise him.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(4f)]
    public void ARunClosedOverADeadHeroIsLostAndPaidAsAnyOther(float secondsAfterTheDeath)
    {
        State.play_story_mode_count = 2;
        // Going to the background and back opens the pause popup and stores the run. The hero
        // therefore dies with a saved run on record, which must be gone after the restart.
        Platform.SetBackground(true);
        Platform.SetBackground(false);
        Assert.True(PopupSettingInGame.IsOpen);
        Assert.NotEqual("", GamePlayerPrefs.GetCurMissionStats());

        PopupSettingInGame.getInstance().Hide();
        RunData.CollectCoin(40);
        // The expected gold is what was held, the 40 coins, and the share of the world's gold that
        // a run without a win pays.
        long gold = Data.gold + 40 + GameUtils.CalcNoClearReward(WorldGold());
        KillHero();
        Seconds(secondsAfterTheDeath);
        Platform.Close();
        KillAndStart();
        Assert.Equal((false, gold), (GameDataManager.IsSavedMission(), Data.gold));
    }

    /// <summary>
    /// The amount is read from the world's own data, so the tests still hold when the rewards
    /// change.
    /// </summary>
    static int WorldGold() => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(DBHelper.GetWorldByIndex(1)?.rewards).gold;

    /// <summary>
    /// The text joins the run's perk lists with the skills the hero really carries, so a restored
    /// run that lists a perk without giving it to him would differ.
    /// </summary>
    static string Progress()
    {
        var perks = RunData.m_ListPerks.Concat(RunData.m_ListPassivePerks).Select(perk => $"{perk.m_NameCode} {perk.currentStacking}");
        var skills = Hero.m_SkillsController.m_ListActiveSkill.Select(perk => $"{perk.m_NameCode} {perk.currentStacking}");
        int drops = Scene.m_ListItemDrops.Count;
        return Json.Write(new { RunData.m_Level, Scene.m_KilledEnemies, RunData.m_GameReward.gold, drops, perks, skills });
    }
}
