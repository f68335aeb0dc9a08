using Gildrun.Battle.Modes;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Meta.Quests.BattlePassUtils;

namespace Gildrun.Tests;

public sealed class BattlePassTests : HomeTest
{
    const string OneRun = "PassDaily_PlayRun_1";

    static readonly DateTime s_March = new(2027, 3, 1, 1, 0, 0);

    public BattlePassTests()
    {
        Seconds(1);
        Clock.Fake(s_March);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.BattlePass);
        CheckAndResetBattlePass();
    }

    static List<DBBattlePassReward> Levels => DBHelper.GetListBPReward(State.bp_season);

    static DBBattlePassTask TaskOf(string action) => GetTasks(State.bp_season).Single(task => task.action == action);

    [Fact]
    public void EveryDayOfSixYearsHasAWholePassWhoseNumberRisesWithTheMonth()
    {
        int last = int.MinValue;
        for (var day = new DateTime(2025, 1, 1); day.Year < 2031; day = day.AddDays(1))
        {
            Clock.Fake(day.AddHours(1));
            var season = Some(GetCurrentRunningSeason());
            Assert.True(day.Day == 1 ? season.season > last : season.season == last, $"{day:d}: {season.season} after {last}");
            Assert.Equal(day.AddDays(1 - day.Day), season.start_date);
            Assert.True(GetShownNumber(season.season) > 0 && IsSeasonRunning(season.season));
            Assert.NotEmpty(DBHelper.GetListBPReward(season.season));
            Assert.NotEmpty(DBHelper.GetListBPTask(season.season, Season));
            last = season.season;
        }
        Assert.Equal("star", Some(GetCurrentRunningSeason()).name_code);
        Assert.Equal(DBHelper.GetListBPReward(13), DBHelper.GetListBPReward(last));
    }

    [Fact]
    public void APublishedRowWinsAndBorrowsWhatItLacks()
    {
        var start = new DateTime(2029, 3, 1);
        DBBattlePassSeason Row(int number, int show, int month) =>
            new() { id = number, season = number, show = show, start_date = start.AddMonths(month), end_date = start.AddMonths(month + 1) };
        DBHelper.SaveConfigs([.. DBHelper.GetListBPSeasons(), Row(40, show: 1, month: 0), Row(42, show: 0, month: 2)]);

        Assert.Equal([(true, 40), (true, 41), (false, 42), (true, 43)], Enumerable.Range(0, 4).Select(month =>
        {
            Clock.Fake(start.AddMonths(month).AddHours(1));
            return GetRunningSeason();
        }));
        Assert.Equal(DBHelper.GetListDBBattlePassTask(4), DBHelper.GetListDBBattlePassTask(40));
    }

    [Theory]
    [InlineData("task")]
    [InlineData("reward")]
    [InlineData("again")]
    [InlineData("skip")]
    [InlineData("premium")]
    public void NothingIsPaidOrSoldTwiceThoughTheGameIsKilled(string what)
    {
        Data.ruby = 1000;
        Func<Net.BaseResponse> rule = what switch
        {
            "task" => () => OfflineLogic.ClaimBPTask(TaskOf(OneRun)),
            "reward" => () => OfflineLogic.ClaimBPReward(Levels[0], BPRewardType.Normal),
            "again" => () => OfflineLogic.ReClaimBPReward(Levels[0], BPRewardType.Normal),
            "skip" => () => OfflineLogic.ByPassBP(1, tokenNext: 60, price: 120),
            _ => () => OfflineLogic.PurchaseBPPremium(new PurchaseItemData { iap_id = "pass" }, BPRewardType.Premium2),
        };
        static (long, long, int, bool) Holdings() => (Data.gold, Data.ruby, State.bp_token, OwnsTrack(BPRewardType.Premium2));
        var before = Holdings();

        Assert.Equal(1, rule().success);
        var after = Holdings();
        KillAndStart();
        Clock.Fake(s_March);

        Assert.Equal(0, rule().success);
        Assert.NotEqual(before, after);
        Assert.Equal(after, Holdings());
    }

    [Fact]
    public void ARunCountsInTheHoursInWhichItEndsAndAFinishedTaskHoldsTheDraw()
    {
        Clock.Fake(s_March.AddHours(6));
        EndRun(kills: 300);
        CheckAndResetBattlePass();
        Assert.Equal(300, AchievementUtils.GetAchievementProgress("PassDaily_KillEnemy_500"));
        Assert.Equal(300, AchievementUtils.GetAchievementProgress("PassSeason_KillEnemy_15000"));
        Assert.Equal(0, AchievementUtils.GetAchievementProgress("PassSeason_KillEnemy_40000"));
        Assert.Equal(0, AchievementUtils.GetAchievementProgress("PassSeason_PlayEvent_3"));

        Clock.Fake(s_March.AddDays(3));
        RunData.GoOnAs(GameMode.Event);
        EndRun(kills: 100);
        Assert.Equal(400, AchievementUtils.GetAchievementProgress("PassDaily_KillEnemy_500"));
        Assert.Equal(100, AchievementUtils.GetAchievementProgress("PassSeason_KillEnemy_40000"));
        Assert.Equal(1, AchievementUtils.GetAchievementProgress("PassSeason_PlayEvent_3"));

        GetTasks(State.bp_season).FindAll(CanClaimTask).ForEach(task => OfflineLogic.ClaimBPTask(task));
        CheckAndResetBattlePass();
        Assert.False(IsTaskClaimed(TaskOf(OneRun)));
        Assert.Equal(0, AchievementUtils.GetAchievementProgress(OneRun));
        Assert.Equal(5, State.bp_daily_tasks?.Distinct().Count());
    }

    [Fact]
    public void FinishedTasksAreAnnouncedOnceBackAtHomeTheNearestGoalFirst()
    {
        EndRun(kills: 20_000);
        Seconds(2);
        Assert.False(PopupAchievementComplete.IsOpen);

        GoHome();
        TurnOffersAway();
        string[] lines = ["Pass task done!", "Play 1 battle", "Defeat 500 monsters", "Defeat 3000 monsters", "Defeat 15000 monsters"];
        Assert.Equal(lines, Words(PopupAchievementComplete.instance?.Object));

        Seconds(3);
        AchievementUtils.RecordAchievement(BattlePassTaskNameCode.KillEnemy, 1);
        Assert.False(PopupAchievementComplete.IsOpen);
    }

    [Fact]
    public void AFullPassOffersNoTasksAndTellsOfNone()
    {
        State.bp_token = GetLastRewardPoint(State.bp_season);
        EndRun(kills: 20_000);
        GoHome();
        TurnOffersAway();
        Assert.False(PopupAchievementComplete.IsOpen);
        Assert.Equal(0, CountPendingTasks(State.bp_season));

        var page = PopupBattlePass.Open();
        page.ShowTab(PopupBattlePass.TasksTab);
        Seconds(1);
        Assert.Contains(Texts.Of("BattlePass/bp_full"), Words(page.Object));
        Assert.Empty(page.Object.GetAllInChildren<BPTaskItem>());
    }

    [Fact]
    public void ALockedPassCountsInSilence()
    {
        State.list_features_unlock.Remove($"{GameFeature.BattlePass}");
        EndRun(kills: 0);

        Assert.True(IsTaskWaiting(TaskOf(OneRun)));
        Assert.False(PopupAchievementComplete.IsOpen);
    }

    [Theory]
    [InlineData(0, 67)]
    [InlineData(1, 60)]
    [InlineData(2, 7)]
    [InlineData(3, 0)]
    public void ProgressIsAddedOrKeptByTheKindOfItsGoal(int rtype, int progress)
    {
        DBHelper.SaveConfigs([new DBAchievement { id = 1, achieveId = "Goal", rtype = rtype }]);
        foreach (int value in new[] { 7, 60 }) AchievementUtils.RecordAchievement(new DBBattlePassTask { action = "Goal" }, value);

        Assert.Equal(progress, AchievementUtils.GetAchivementValue("Goal"));
    }

    [Fact]
    public void AnEndedSeasonStaysUntilItsLastPaidRewardIsTakenAndSellsNothing()
    {
        int march = State.bp_season;
        Data.ruby = 1000;
        OfflineLogic.PurchaseBPPremium(new PurchaseItemData(), BPRewardType.Premium2);
        OfflineLogic.ClaimBPReward(Levels[0], BPRewardType.Normal);
        OpenPass();

        Clock.Fake(s_March.AddMonths(1));
        Seconds(2);
        Assert.Equal(march, State.bp_season);
        Assert.Contains("First flowers", Words(PopupManager.Top?.Object));
        Assert.Contains(Texts.Of("BattlePass/bp_settled"), Words(PopupManager.Top?.Object));
        Assert.True(Shown("btnPass") is null && Shown("m_BtnBuy") is null);
        Assert.Equal(0, OfflineLogic.PurchaseBPPremium(new PurchaseItemData(), BPRewardType.Premium).success);
        Assert.Equal(0, OfflineLogic.ByPassBP(1, 60, 120).success);

        long gold = Data.gold;
        Press(Box("boxRewardPremium2"));
        SeeThrough(() => PopupManager.Top is PopupBattlePass);
        Assert.True(Data.gold > gold);
        Assert.Equal(march + 1, State.bp_season);
        Assert.False(OwnsTrack(BPRewardType.Premium2));
        Assert.Contains("Puddle season", Words(PopupManager.Top?.Object));
        Assert.NotNull(Shown("btnPass"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    [InlineData(-80)]
    public void AWrongClockCostsNoBoughtPass(int months)
    {
        OfflineLogic.PurchaseBPPremium(new PurchaseItemData(), BPRewardType.Premium2);
        var task = DBHelper.GetListBPTask(State.bp_season, Season)[0];
        AchievementUtils.RecordAchievement(task, 1_000_000);
        Assert.Equal(1, OfflineLogic.ClaimBPTask(task).success);
        State.bp_token = Levels[4].token;
        foreach (var (level, track) in Levels.Take(5).SelectMany(level => Tracks.Select(track => (level, track)))) SetClaim(level, track, 1);
        var before = (State.bp_season, State.bp_token, true, 0, true);

        Clock.Fake(s_March.AddMonths(months));
        CheckAndResetBattlePass();
        Assert.Equal((0, false), (State.bp_token, OwnsTrack(BPRewardType.Premium2)));
        Seconds(2);
        KillAndStart();
        Clock.Fake(s_March.AddHours(2));
        CheckAndResetBattlePass();
        Assert.Equal(before, (
            State.bp_season, State.bp_token, IsPurchasedBP2(), CountPendingRewards(State.bp_season), IsTaskClaimed(task)));
    }

    [Fact]
    public void AnEndedSeasonFirstCountsItsFinishedTasksOnceAndLeavesThePrizesThatTheyReach()
    {
        int march = State.bp_season;
        EndRun(kills: 500);
        int earned = GetTasks(march).Where(CanClaimTask).Sum(GetTokenCount);
        State.bp_token = Levels[1].token - 1;
        OfflineLogic.ClaimBPReward(Levels[0], BPRewardType.Normal);

        KillAndStart();
        Clock.Fake(s_March.AddMonths(2));
        for (int look = 0; look < 2; look++) CheckAndResetBattlePass();
        Assert.Equal((march + 2, 0, 0), (State.bp_season, State.bp_token, CountPendingTasks(State.bp_season)));
        Assert.Equal((true, 1), (earned > 0, State.prizes_left["GameFeatures/BattlePass"].keys["silver"]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PrizesLeftInAnEndedSeasonAreGivenAtHomeAndTheNextOneBegins(bool isSwitchedOff)
    {
        int march = State.bp_season;
        OfflineLogic.PurchaseBPPremium(new PurchaseItemData(), BPRewardType.Premium);
        State.bp_token = Levels[2].token;
        OfflineLogic.ClaimBPReward(Levels[0], BPRewardType.Normal);
        if (isSwitchedOff)
            DBHelper.SaveConfigs([.. DBHelper.GetListBPSeasons().Select(row => { row.show = row.season == march ? 0 : 1; return row; })]);
        else Clock.Fake(s_March.AddMonths(1));
        long gold = Data.gold;
        GoHome();

        Assert.Equal(!isSwitchedOff, Toast.instance?.Text.StartsWith(Texts.Of("Home/left_prizes", "Battle pass"), StringComparison.Ordinal) == true);
        Assert.Equal((isSwitchedOff, isSwitchedOff), (State.bp_season == march, Data.gold == gold));
        Assert.Equal(0, OfflineLogic.TakeLeft().success);
    }

    [Fact]
    public void TheSecondHelpingsOfAnEndedSeasonWaitUntilItsPageIsLeft()
    {
        int march = State.bp_season;
        State.bp_token = Levels[4].token;
        Levels.Take(4).ToList().ForEach(level => SetClaim(level, BPRewardType.Normal, 1));
        OpenPass();
        Clock.Fake(s_March.AddMonths(2));
        Seconds(1);
        Press(Box("boxRewardNormal"));
        SeeThrough(() => PopupManager.Top is PopupBattlePass);
        Assert.Equal((march, true), (State.bp_season, OffersReClaim(Levels[4], BPRewardType.Normal)));

        Escape();
        Seconds(1);
        CheckAndResetBattlePass();
        Assert.Equal(march + 2, State.bp_season);
    }

    [Fact]
    public void AnAdPaysOnlyWhenItIsWatchedAndTheDaysSkipsComeBackTomorrow()
    {
        State.bp_token = Levels[4].token;
        Levels.Take(4).ToList().ForEach(level => SetClaim(level, BPRewardType.Normal, 1));
        OpenPass();

        // Whoever presses his way through the reward does not start the ad that would bring it again.
        Hammer(Some(Box("boxRewardNormal")).Rect.CanvasCenter, presses: 8, every: 0.4f);
        Assert.True(IsClaim(Levels[4], BPRewardType.Normal) && PopupManager.Top is PopupBattlePass);
        Seconds(2);

        foreach (bool watches in new[] { false, true })
        {
            var boxes = PopupManager.Top?.Object.GetAllInChildren<BPReward>();
            Click(Some(boxes?.Find(box => box.Object.FindBelow("m_Again") is { ActiveSelf: true })));
            FinishAd(watches);
            SeeThrough(() => PopupManager.Top is PopupBattlePass);
            Assert.Equal(watches, IsReClaim(Levels[4], BPRewardType.Normal));

            Press("btnPass");
            WatchAd("btnFreeAd", watches);
            SeeThrough(() => PopupManager.Top is PopupBattlePass);
            Assert.Equal(watches ? (6, 2) : (5, 3), (GetCurrentBPLevel(), State.bp_ad_skip));
        }
        Clock.Fake(s_March.AddDays(1));
        CheckAndResetBattlePass();
        Assert.Equal(3, State.bp_ad_skip);
    }

    [Fact]
    public void TheDoorFollowsClaimsAndALetterLeadsToThePass()
    {
        EndRun(kills: 0);
        using var hold = SceneHome.HoldPopups();
        GoHome();
        var door = Some(Shown("btnBattlePass")).Object;
        Assert.Equal(["Pass 4", "2", "1"], Words(door));

        ActionUtils.DoGoTo("battle_pass");
        Seconds(1);
        Click("tabTasks");
        Seconds(1);
        Press(PopupManager.Top?.Object.GetAllInChildren<Button>().Find(button => button is { Look: "claim", Object.Name: "m_BtnMain" }));
        Assert.Equal((GetTokenCount(TaskOf(OneRun)), 1), (State.bp_token, ButtonBattlePass.CountWaiting()));
    }

    [Fact]
    public void AnOpenPassFollowsTheLanguage()
    {
        OpenPass();
        Click("tabTasks");
        LanguageUtils.SetLanguage("pt");
        Seconds(1);

        Assert.Contains("Jogue 1 batalha", Words(PopupManager.Top?.Object));
        Assert.Contains(Texts.Of("BattlePass/bp_name_bloom"), Words(PopupManager.Top?.Object));
    }

    [Fact]
    public void OpenTasksAreDrawnAnewWhenTheirHoursEnd()
    {
        AchievementUtils.RecordAchievement(BattlePassTaskNameCode.KillEnemy, 100);
        OpenPass();
        Click("tabTasks");
        Seconds(1);
        Assert.Contains("100/500", Words(PopupManager.Top?.Object));

        Clock.Fake(s_March.AddHours(6));
        Seconds(2);
        Assert.DoesNotContain("100/500", Words(PopupManager.Top?.Object));
        Assert.Equal(GetCurrentBPTaskFrame(Daily), State.bp_daily_frame);
    }

    static void EndRun(int kills)
    {
        RunData.m_KilledEnemiesTotal = kills;
        RunRecords.RecordAchievementEndRun(RunData, isWin: false);
    }

    static void OpenPass()
    {
        PopupBattlePass.ShowBattlePass();
        Seconds(1);
    }

    static Button? Box(string name) => PopupManager.Top?.Object.GetAllInChildren<Button>()
        .Find(box => box.Object.Name == name && box.Object.GetInChildren<CountBadge>() is { Count: > 0 });
}
