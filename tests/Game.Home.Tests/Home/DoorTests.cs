using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Tests;

public sealed class DoorTests : HomeTest
{
    int m_Entered;

    [Fact]
    public void MoreStandsFromTheFirstDayForTheBag()
    {
        GoHome();
        Press("btnMore");
        Press("btnInventory");
        Assert.True(PopupInventory.IsOpen);
    }

    [Fact]
    public void TheArrowsKeepToTheColumnBelowThePortrait()
    {
        Clear(5);
        GoHome();
        TurnOffersAway();
        Tap(Key.Down);
        Focus.Selected = SceneObject.FindActive("BtnAvatar")?.Get<Button>();
        Tap(Key.Up);
        Assert.Equal("BtnAvatar", Focus.Selected?.Object.Name);
        Tap(Key.Down);
        Assert.Equal("m_LeftColumn", Focus.Selected?.Object.Parent?.Name);
    }

    [Theory]
    [InlineData(Key.Q, Key.E)]
    [InlineData(Key.PadL, Key.PadR)]
    public void KeysStepThroughTheTabsAndPassOverThoseThatAreClosed(Key before, Key after)
    {
        Clear(5);
        GoHome();
        TurnOffersAway();
        HashSet<SceneHome.HomeSubScreen> seen = [];
        foreach (var key in new[] { before, after })
        {
            for (int step = 0; step < HomeDoors.Tabs.Count; step++)
            {
                Controls.Tap(key);
                Seconds(1);
                TurnOffersAway();
                seen.Add(Hub.m_CurHomeSubScreen);
            }
        }

        var open = HomeDoors.Tabs.Index().Where(tab => tab.Item.IsOpen).Select(tab => (SceneHome.HomeSubScreen)tab.Index);
        Assert.Equal(open, seen.Order());
    }

    [Fact]
    public void TheBackKeyLeadsFromATabToTheBattleAndOnlyThenOutOfTheGame()
    {
        Clear(5);
        GoHome();
        TurnOffersAway();
        Hub.OpenTab(SceneHome.HomeSubScreen.Talent);
        Escape();
        Assert.Equal((SceneHome.HomeSubScreen.Battle, false), (Hub.m_CurHomeSubScreen, PopupMessage.IsOpen));

        TurnOffersAway();
        Escape();
        Assert.True(PopupMessage.IsOpen);
    }

    [Fact]
    public void ADoorThatGoesByTheCalendarWaitsForTheServersTime()
    {
        Build(Friends);
        Change(HomeDoors.Of(Friends), door => door with { Upkeep = null });
        State.friend_have_request = 1;
        Seconds(1);
        Platform.Reachable = false;
        MyTimeManager.getInstance().ReloadServerTime();
        GoHome();
        Assert.DoesNotContain("!", Words(Shown("btnFriend")?.Object));
        Press("btnFriend");
        Assert.Equal((0, true), (m_Entered, PopupMessage.IsOpen));

        Escape();
        Platform.Reachable = true;
        Press("btnFriend");
        Assert.Equal(1, m_Entered);
        GoHome();
        Assert.Contains("!", Words(Shown("btnFriend")?.Object));
    }

    [Fact]
    public void OneOfferCountsDownOutsideAndThenMakesWayForTheNext()
    {
        float end = Clock.RealTime + 4.5f;
        Change(
            HomeDoors.Of(LimitedOffer),
            door => door with { Ungated = true, Open = Enter, Runs = null, TimeLeft = () => end - Clock.RealTime });
        Change(HomeDoors.Named("btnOfferGold"), door => door with { Runs = null, TimeLeft = null });
        Change(HomeDoors.Named("btnTimeTrial"), door => door with { Ungated = true, Runs = null, TimeLeft = () => 90, Badge = () => 1 });
        GoHome();
        Seconds(2);
        Assert.Matches("^Deal 0:00:0[23]$", string.Join(' ', Words(Shown("btnLimitedOffer")?.Object)));
        Assert.Contains("!", Words(Shown("btnTimeTrial")?.Object));
        Assert.Null(Shown("btnOfferGold"));

        Seconds(3);
        Assert.Null(Shown("btnLimitedOffer"));
        Assert.NotNull(Shown("btnOfferGold"));
    }

    [Fact]
    public void DoorsStandStillDuringAVisitAndInTheTablesOrderOnTheNext()
    {
        HashSet<GameFeature> running = [MonthlyCard, PiggyBank, GrowthFund];
        foreach (var feature in running.Append(DailyReward).ToList())
        {
            Build(feature);
            Change(HomeDoors.Of(feature), door => door with { Runs = () => running.Contains(feature), TimeLeft = null, Badge = () => 1 });
        }
        GoHome();
        running.Add(DailyReward);
        Hub.CheckGameFeaturesStatus();
        Seconds(1);
        string[] seen = ["btnMonthlyCard", "btnPiggyBank", "btnGrowthFund", "btnDailyReward"];
        Assert.Equal(seen, RightColumn().Intersect(seen));
        GoHome();
        Assert.Equal(HomeDoors.All.Select(door => door.Name).Intersect(seen), RightColumn().Intersect(seen));

        static IEnumerable<string> RightColumn() => SceneObject.FindActive("m_RightColumn")!.Children
            .Where(door => door.Active).OrderByDescending(door => door.Get<Rect>()!.CanvasCenter.Y).Select(door => door.Name);
    }

    [Fact]
    public void TheGiftOpensByItselfOnceAndThePrizesAfterEverySecondBattle()
    {
        Build(DailyReward);
        GoHome();
        GoHome();
        Assert.Equal(1, m_Entered);

        Change(HomeDoors.Of(AdRewards), door => door with { Open = Enter, Badge = () => 1 });
        GameFeaturesUtils.SetUnlockFeature(AdRewards);
        TutorialMgr.SetTutorialOpened("AdRewards");
        List<int> entered = [];
        for (int battle = 0; battle < 4; battle++)
        {
            SelfOpeningDoors.CountBattle();
            GoHome(SceneConfig.SCENE_SPLASH);
            entered.Add(m_Entered);
        }
        Assert.Equal([1, 2, 2, 3], entered);
    }

    [Fact]
    public void TheFestivalsOfferComesByItselfOnlyAfterItsPause()
    {
        HoldFestival(startsInDays: -1, endsInDays: 3);
        Change(HomeDoors.Named("btnSeasonEventOffer"), door => door with { Open = Enter, TimeLeft = null });
        Data.level = 7;
        ComeBackOften();
        Assert.Equal(1, m_Entered);
        DBHelper.SetOfferPopupTime("SeasonEventOffer", MyTimeManager.Now.AddDays(-1));
        ComeBackOften();
        Assert.Equal(2, m_Entered);

        // The other offers have their turns, too.
        static void ComeBackOften()
        {
            for (int visit = 0; visit < 10; visit++)
            {
                GoHome(SceneConfig.SCENE_SPLASH);
                TurnOffersAway();
            }
        }
    }

    [Theory]
    [InlineData(1, 3, false, 0)]
    [InlineData(-3, 1, true, 0)]
    [InlineData(-3, -1, false, 7000)]
    public void TheFestivalOpensWhileItRunsAndAfterwardsBuysItsTokensBackOnce(int startsInDays, int endsInDays, bool isOn, int refund)
    {
        HoldFestival(startsInDays, endsInDays);
        DBHelper.SetOfferPopupTime("SeasonEventOffer", MyTimeManager.Now);
        DBHelper.GetSeasonEventData().season_event_token = 7;
        long gold = Data.gold;
        GoHome();
        for (int press = 0; press < 2; press++)
        {
            Press("_BtnSeasonEvent");
            Assert.Equal((isOn, !isOn), (PopupSeasonEventSpin.IsOpen, PopupMessage.IsOpen));
            Escape();
        }
        Assert.Equal(gold + refund, Data.gold);
    }

    [Theory]
    [InlineData("en", 47 * 3600 + 59 * 60 + 59)]
    [InlineData("pt", 47 * 3600 + 59 * 60 + 59)]
    [InlineData("en", 13 * 86400 + 23 * 3600 + 5)]
    [InlineData("pt", 13 * 86400 + 23 * 3600 + 5)]
    public void NothingCoversAWordHoweverMuchCallsAndCounts(string language, double secondsLeft)
    {
        LanguageUtils.SetLanguage(language);
        foreach (var door in HomeDoors.All.ToList())
        {
            Change(door, static door =>
                door with { Ungated = true, NeedsClock = false, Runs = null, Upkeep = null, Tempts = null, Sign = null, Badge = () => 99 });
            if (door.TimeLeft is not null) Change(HomeDoors.Named(door.Name), timed => timed with { TimeLeft = () => secondsLeft });
        }

        // The right column has room for five of them at a time.
        var column = HomeDoors.All.FindAll(static door => door.Place is DoorPlace.Right or DoorPlace.Offer or DoorPlace.More);
        foreach (var shown in column.Chunk(5))
        {
            foreach (var door in column)
                Change(HomeDoors.Named(door.Name), other => other with { Runs = () => shown.Any(one => one.Name == door.Name) });
            GoHome();
            TurnOffersAway();
            Assert.Equal([], ScreenFaults.Of(Hub.Object));
        }
    }

    [Fact]
    public void ADoorStandsWhereItWasSeenUntilThePlayerComesHomeAnew()
    {
        string[] names = ["btnPiggyBank", "btnGrowthFund", "btnMonthlyCard"];
        int calls = 1;
        bool runs = true;
        foreach (string name in names)
        {
            Change(HomeDoors.Named(name), door =>
                door with { Ungated = true, NeedsClock = false, Open = Enter, Tempts = null, Runs = null, Badge = () => 1 });
        }
        Change(HomeDoors.Named(names[0]), door => door with { Badge = () => calls });
        Change(HomeDoors.Named(names[2]), door => door with { Runs = () => runs });
        GoHome();
        var seen = Places();
        Assert.DoesNotContain(null, seen);

        calls = 0;
        Hub.CheckGameFeaturesStatus();
        Seconds(1);
        Assert.Equal(seen, Places());

        runs = false;
        Hub.CheckGameFeaturesStatus();
        Seconds(1);
        Assert.Equal([seen[0], seen[1], null], Places());

        GoHome();
        Assert.Equal([null, seen[2], null], Places());

        float?[] Places() => [.. names.Select(name => Shown(name)?.Object.Get<Rect>()?.CanvasCenter.Y)];
    }

    [Fact]
    public void ThePrizesForAdsKeepTheirPlaceWhileOneIsLeft()
    {
        GameFeaturesUtils.SetUnlockFeature(AdRewards);
        TutorialMgr.SetTutorialOpened("AdRewards");
        GoHome();
        Press("btnAdRewads");
        Escape();
        Assert.Equal(0, HomeDoors.Of(AdRewards)?.CountWaiting());
        Assert.NotNull(Shown("btnAdRewads"));

        State.GetAdRewards().current_level = AdRewardsManager.GetDBAdRewards().Count + 1;
        GoHome();
        Assert.Null(Shown("btnAdRewads"));
    }

    [Fact]
    public void WhatOnlyMoneyOrManyAdsPutOutCallsUntilItWasSeenThatDay()
    {
        GameFeaturesUtils.SetUnlockFeature(PiggyBank);
        DBHelper.AddPiggybankPoint();
        GoHome();
        var door = Some(HomeDoors.Of(PiggyBank));
        Assert.Equal(1, door.CountWaiting());
        Press("btnPiggyBank");
        Assert.Equal(0, door.CountWaiting());

        Clock.Fake(Clock.UtcNow.AddDays(1));
        DBHelper.SetPiggyBankFullTime(MyTimeManager.Now);
        Assert.Equal(1, door.CountWaiting());
        Clock.Fake(Clock.UtcNow.AddHours(6));
        Assert.Equal(0, door.CountWaiting());
    }

    [Fact]
    public void AFullPiggyBankThatIsOnlyLookedAtMakesWayForTheNext()
    {
        GameFeaturesUtils.SetUnlockFeature(PiggyBank);
        DBHelper.AddPiggybankPoint();
        GoHome();
        List<int> levels = [];
        for (int look = 0; look < 5; look++)
        {
            HomeDoors.Of(PiggyBank)?.Enter();
            Seconds(0.5f);
            levels.Add(State.piggy_bank_level);
            Escape();
        }
        Assert.Equal([0, 0, 0, 0, 1], levels);
    }

    [Fact]
    public void TheCardTurnsToTheChallengeAndStartStartsWhatItShows()
    {
        DailyChallengeUtils.CheckDailyChallengeTime();
        State.GetDailyChallengeData().first_show_in_day = true;
        GameFeaturesUtils.SetUnlockFeature(DailyChallenge);
        Tune("stamina_daily_challenge", "7");
        int stamina = Data.stamina.value, tries = GameConfigManager.getInstance().CF_DAILY_CHALLENGE_MAX_PLAY;
        GoHome(toTab: "daily_challenge");
        Assert.Equal((null, null), (Shown("itemWorld"), Shown("m_ToDailyChallengeBtn")));
        Press("m_ToMainStoryBtn");
        Assert.Equal(["Start", "5"], Words(Shown("btnStart")?.Object));
        Press("m_ToDailyChallengeBtn");
        Escape();
        Assert.False(PopupMessage.IsOpen);
        Assert.Equal(["Start", "5"], Words(Shown("btnStart")?.Object));
        Press("m_ToDailyChallengeBtn");
        Assert.Equal(["Start", "7", "!"], Words(Shown("btnStart")?.Object));

        State.daily_challenge_play_time = tries;
        Press("btnStart");
        Assert.Equal((true, stamina), (Toast.IsOpen, Data.stamina.value));

        State.daily_challenge_play_time = 0;
        Press("btnStart");
        Assert.Equal(
            (GameMode.DailyChallenge, stamina - 7, 1),
            (GameDataManager.getInstance().m_GameMode, Data.stamina.value, State.daily_challenge_play_time));
    }

    [Theory]
    [InlineData(GameMode.BossRaid, 0, 1)]
    [InlineData(GameMode.Endless, 10, 1)]
    [InlineData(GameMode.Event, 5, 0)]
    [InlineData(GameMode.EndlessEvent, 5, 0)]
    public void TheSideTripsPayTheirOwnPriceAndCountForThemselves(GameMode mode, int price, int counted)
    {
        GoHome();
        int stamina = Data.stamina.value;
        if (mode == GameMode.BossRaid) Hub.DoStartBossRaid(DailyEventRunType.Free);
        else if (mode == GameMode.Endless) Hub.DoStartEndless();
        else SceneHome.ClickStartEvent(mode == GameMode.Event ? 333 : 444);

        Assert.Equal((mode, stamina - price), (GameDataManager.getInstance().m_GameMode, Data.stamina.value));
        Assert.Equal(counted, State.play_boss_raid_mode_count + State.GetGamePlayCountEndless().m_PlayCount);
        Assert.Equal(0, State.play_story_mode_count);
    }

    void Enter() => m_Entered++;

    void Build(GameFeature feature)
    {
        Change(HomeDoors.Of(feature), door => door with { Open = Enter });
        GameFeaturesUtils.SetUnlockFeature(feature);
    }

    void HoldFestival(int startsInDays, int endsInDays)
    {
        var festival = SeasonEventUtils.GetSeasonEventConfigModel();
        Assert.NotNull(festival);
        festival._StartDate = MyTimeManager.Now.AddDays(startsInDays);
        festival._EndDate = MyTimeManager.Now.AddDays(endsInDays);
        festival._ShowDate = festival._StartDate.AddDays(-2);
        festival._HideDate = festival._EndDate.AddDays(2);
        GameFeaturesUtils.SetUnlockFeature(SeasonEvent);
    }
}
