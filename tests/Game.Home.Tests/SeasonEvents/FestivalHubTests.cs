using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.UI;
using static Gildrun.Meta.SeasonEvents.PopupSeasonEventSpin;

namespace Gildrun.Tests;

public sealed class FestivalHubTests : HomeTest
{
    // For seven tokens that are held, and four that the mission and the quest for the visit still owe.
    const long GoldLeft = 11_000;

    static SeasonEventData Festival => SeasonEventUtils.GetSeasonEventUserData();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWheelComesToRestOnWhatWasGrantedSkippedOrNot(bool isSkipped)
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        for (int spin = 0; spin < 5; spin++)
        {
            Festival.season_event_token = 1;
            var before = new Till();
            Press("btnPlay");
            Assert.Equal(0, Festival.season_event_token);
            Assert.NotEmpty(before.Gains());
            Escape();
            Assert.True(PopupSeasonEventSpin.IsOpen);
            if (!isSkipped && spin == 0) Seconds(4);
            SeeThrough(() => PopupManager.Top is PopupSeasonEventSpin { IsSeasonEventMiniGamePlaying: false });

            var wheel = PopupSeasonEventSpin.getInstance().Object.FindBelow("spinWheel")!;
            var top = wheel.GetAllInChildren<SeasonEventSpinRewardItem>().MinBy(cell => MathF.Abs(MathF.IEEERemainder(cell.Object.Rotation, 360)))!;
            var prize = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(top.dataItem.item_data).GetListItemRewardData()[0];
            Assert.Contains(before.Gains().Keys, name => name.StartsWith($"{prize.type}"));
        }
    }

    [Fact]
    public void AnOpenHubFollowsTheDayTheStallsAndTheEnd()
    {
        EnterFestival(new DateTime(2026, 12, 23, 23, 59, 50));
        PopupSeasonEventSpin.getInstance().ShowTab(EventTab.Checkin);
        Assert.Equal(3, Festival.last_day_login);
        Seconds(20);
        Assert.Equal((4, EventTab.Checkin), (Festival.last_day_login, PopupSeasonEventSpin.getInstance().currentTab));
        Assert.Equal("spin2", SeasonEventUtils.GetSeasonEventConfigModel()?._EventActivity);

        TurnTo(new DateTime(2027, 1, 3, 23, 59, 50));
        Seconds(20);
        Assert.False(PopupSeasonEventSpin.IsOpen);
    }

    [Fact]
    public void AHubThatWasClosedOpensWithTheStallsOfTheDay()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        Escape();
        FestivalStage.Open("SlotMachine,Battle");
        PopupSeasonEventSpin.Open();
        Assert.IsType<SeasonEventSlotMachinePanel>(
            Assert.Single(PopupSeasonEventSpin.getInstance().Object.GetAllInChildren<SeasonEventMiniGamePanel>(), panel => panel.IsLive));
    }

    [Fact]
    public void AHastyPlayerPaysForOneNewQuestAndThenReadsIt()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        Data.ruby = 1000;

        // The price would count toward this one, and to change a quest that is begun he is asked.
        Festival.SetDailyQuest("hard_SpendRuby", 0);
        var hub = PopupSeasonEventSpin.getInstance();
        hub.ShowTab(EventTab.DailyQuest);
        Seconds(2);
        var rows = hub.Object.FindBelow("hardQuestContain")!.GetAllInChildren<QuestCell>();
        var button = rows.Select(row => row.Object.GetInChildren<PriceButton>()).First(sale => sale is { Deal.Price.Kind: PriceKind.Item })!.Button;
        hub.Object.GetInChildren<ScrollView>()!.Reveal(button.Rect);
        Seconds(2);
        long price = button.Costs.Amount;
        Controls.MovePointer(button.Rect.CanvasCenter);
        Seconds(0.5f);

        Hammer(button.Rect.CanvasCenter, presses: 5, every: 0.4f);
        Assert.Equal(1000 - price, Data.ruby);
        Seconds(1);
        Hammer(button.Rect.CanvasCenter, presses: 1, every: 1);
        Assert.Equal(1000 - 2 * price, Data.ruby);
    }

    [Fact]
    public void QAndEStepThroughTheTabs()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        Escape();
        PopupSeasonEventSpin.Open();
        Seconds(1);
        List<EventTab> seen = [];
        foreach (var key in (Key[])[Key.Q, Key.Q, Key.Q, Key.Q, Key.Q, Key.E])
        {
            Tap(key);
            Seconds(0.5f);
            seen.Add(PopupSeasonEventSpin.getInstance().currentTab);
        }
        Assert.Equal([EventTab.Exchange, EventTab.Checkin, EventTab.DailyQuest, EventTab.Battle, EventTab.Missions, EventTab.Battle], seen);
    }

    [Fact]
    public void ADayThatIsNoticedBeforeTheServersTimeBeginsWithIt()
    {
        EnterFestival(new DateTime(2026, 12, 23, 12, 0, 0));
        Assert.Equal(3, Festival.last_day_login);
        Clock.Fake(Clock.UtcNow.AddDays(1));
        MyTimeManager.getInstance().ReloadServerTime();
        Assert.False(MyTimeManager.getInstance().GetTimeNow().isServerTime);
        Messages.Post(GameEvent.EVENT_NEW_DAY);
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        Assert.Equal(4, Festival.last_day_login);
    }

    [Fact]
    public void TheTablesOfANewDayAreAskedForUntilTheyCome()
    {
        EnterFestival(new DateTime(2026, 12, 23, 23, 59, 50));
        var server = Http.Handler!;
        int asked = 0;
        Http.Handler = request => request.Url.Contains("update_version") && ++asked < 3 ? null : server(request);
        Seconds(20);
        Assert.Equal((1, "spin1"), (asked, SeasonEventUtils.GetSeasonEventConfigModel()?._EventActivity));
        Seconds(70);
        Assert.Equal((3, "spin2"), (asked, SeasonEventUtils.GetSeasonEventConfigModel()?._EventActivity));
    }

    [Fact]
    public void TablesThatTheStartHasMissedAreFetchedAtHome()
    {
        TurnTo(new DateTime(2027, 1, 28, 10, 0, 0));
        GoHome();
        Seconds(5);
        Assert.Equal("Tidefest", SeasonEventUtils.GetSeasonEventConfigModel()?._EventName);
        NewDayWatch.MissTables();
        Seconds(5);
        Assert.Equal("Carnival", SeasonEventUtils.GetSeasonEventConfigModel()?._EventName);
    }

    [Fact]
    public void AnOwedPrizeIsPaidWhenTheHubIsFree()
    {
        Festival.slot_machine_play = new SlotMachinePlay { last = new OfferData { ruby = 7 } };
        Data.ruby = 0;
        GoHome();
        SeeThrough(() => SceneHome.IsFree);
        Assert.Equal(7, Data.ruby);
    }

    [Fact]
    public void OnTheClosingDayTheDoorTurnsTokensIntoGoldOnce()
    {
        EnterFestival(new DateTime(2027, 1, 3, 10, 0, 0));
        Escape();
        Festival.season_event_token = 7;
        Festival.ClaimCheckinDaily(Festival.last_day_login);
        TurnTo(new DateTime(2027, 1, 4, 10, 0, 0));
        long gold = Data.gold;
        for (int press = 0; press < 2; press++)
        {
            Press("_BtnSeasonEvent");
            Assert.Contains("06/01/2027", Assert.IsType<PopupMessage>(PopupManager.Top).Message);
            Escape();
            Assert.Equal((gold + GoldLeft, 0), (Data.gold, Festival.season_event_token));
        }
    }

    [Fact]
    public void AChestAndADayThatWereNotTakenAreToldOfAndShownAfterTheFestival()
    {
        EnterFestival(new DateTime(2027, 1, 3, 10, 0, 0));
        Escape();
        Festival.total_spin_time = 101;
        DBHelper.SaveGameData();
        long ruby = Data.ruby;
        TurnTo(new DateTime(2027, 1, 8, 10, 0, 0));
        GoHome();
        PlayUntil(() => PopupMessage.IsOpen);
        string left = $"{Texts.Of("SeasonEvent/left_chest", 1)}, {Texts.Of("SeasonEvent/left_days", 1)}";
        Assert.Contains(left, PopupMessage.instance!.Message);
        Assert.Equal(ruby + 50 + 80, Data.ruby);
        Escape();
        PlayUntil(() => PopupManager.Top is PopupChestOpen2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverComesBackAtTheNextFestivalHearsOnceWhatBecameOfTokensAndCoins(bool hasReadTheDoor)
    {
        EnterFestival(new DateTime(2027, 1, 3, 10, 0, 0));
        Escape();
        (Festival.season_event_token, Festival.season_event_coin) = (7, 634);
        long gold = Data.gold;
        if (hasReadTheDoor)
        {
            TurnTo(new DateTime(2027, 1, 4, 10, 0, 0));
            Press("_BtnSeasonEvent");
            Assert.Contains(Texts.Of("SeasonEvent/left_coins"), PopupMessage.instance?.Message);
            Escape();
        }

        TurnTo(new DateTime(2027, 1, 8, 10, 0, 0));
        for (int visit = 0; visit < 2; visit++)
        {
            GoHome();
            bool isTold = false;
            for (int look = 0; look < 20; look++)
            {
                Seconds(4);
                isTold |= PopupMessage.IsOpen && PopupMessage.instance!.Message.Contains(Texts.Of("SeasonEvent/left_coins"));
                if (PopupManager.Top is not null) Escape();
            }
            Assert.Equal((visit == 0 && !hasReadTheDoor, gold + GoldLeft, 0), (isTold, Data.gold, Festival.season_event_coin));
        }
    }

    [Fact]
    public void EscapeClosesTheBubbleOfAWareBeforeTheFestival()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        PopupSeasonEventSpin.getInstance().ShowTab(EventTab.Exchange);
        Seconds(1);
        Press(SceneObject.FindAll<SeasonEventExchangeItem>().First(row => row.IsLive)
            .Object.GetInChildren<ItemReward>()!.Object.GetInChildren<Button>()!);
        Assert.True(PopupTooltip.IsOpen);
        Escape();
        Assert.Equal((false, true), (PopupTooltip.IsOpen, PopupSeasonEventSpin.IsOpen));
    }

    [Fact]
    public void TheStallCallsUntilItWasSeenAndWhatIsBoughtOutKeepsItsRowUntilItOpensAgain()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        Festival.season_event_coin = 9000;
        PopupSeasonEventSpin.getInstance().UpdateNoti();
        Assert.True(Calls());
        PopupSeasonEventSpin.getInstance().ShowTab(EventTab.Exchange);
        Seconds(1);
        Assert.False(Calls());
        var before = Rows().ConvertAll(NameOf);
        for (int press = 0; press < 4; press++)
        {
            Press(Rows()[1].Object.GetInChildren<PriceButton>()!.Button);
            Assert.Equal(press < 2, PopupConfirmRuby.IsOpen);
            if (PopupConfirmRuby.IsOpen) Press("BtnRuby");
            SeeThrough(() => PopupManager.Top is PopupSeasonEventSpin);
        }
        Assert.Equal(9000 - 2 * 900, Festival.season_event_coin);
        Assert.Equal(before, Rows().ConvertAll(NameOf));
        Assert.Contains("Sold out", Words(Rows()[1].Object));

        // A trifle is bought at one press.
        Press(Rows()[4].Object.GetInChildren<PriceButton>()!.Button);
        Assert.Equal(9000 - 2 * 900 - 80, Festival.season_event_coin);
        SeeThrough(() => PopupManager.Top is PopupSeasonEventSpin);

        PopupSeasonEventSpin.getInstance().ShowTab(EventTab.Exchange);
        Assert.DoesNotContain("Sold out", Words(Rows()[1].Object));

        static bool Calls() => PopupSeasonEventSpin.getInstance().Object.GetInChildren<ButtonTabHolder>()![(int)EventTab.Exchange].Badge.Count > 0;
        static string NameOf(SeasonEventExchangeItem row) => row.Object.FindBelow("m_Name")!.Get<Label>()!.Text;
        static List<SeasonEventExchangeItem> Rows() => SceneObject.FindAll<SeasonEventExchangeItem>().FindAll(row => row.IsLive);
    }

    [Fact]
    public void ADayThatIsClaimedWhileTheCalendarAppearsLeavesEveryPrizeItsSize()
    {
        EnterFestival(new DateTime(2026, 12, 28, 10, 0, 0));
        PopupSeasonEventSpin.getInstance().ShowTab(EventTab.Checkin);
        var calendar = Some(PopupSeasonEventSpin.getInstance().Object.GetInChildren<SeasonEventCheckinPanel>());
        var prizes = calendar.Object.GetAllInChildren<SeasonEventCheckinItem>().ConvertAll(day => day.Object.FindBelow("itemReward")!);
        Seconds(0.3f);
        calendar.UpdateUI();
        Seconds(1);
        Assert.All(prizes, prize => Assert.InRange(prize.LocalScale.X, 0.5f, 1));
    }

    [Fact]
    public void TheCalendarSaysHowLongTodaysPrizeIsFreeUntilItIsClaimed()
    {
        EnterFestival(new DateTime(2026, 12, 28, 10, 0, 0));
        PopupSeasonEventSpin.getInstance().ShowTab(EventTab.Checkin);
        Seconds(1);
        Assert.Contains(Words(PopupManager.Top?.Object), word => word.StartsWith("Free for 13:"));

        var today = SceneObject.FindAll<SeasonEventCheckinItem>().Find(day => day.IsLive && day.Object.GetOrAdd<Button>().ComesFirst);
        Press(today?.Object.Get<Button>());
        SeeThrough(() => PopupManager.Top is PopupSeasonEventSpin);
        Seconds(1);
        Assert.DoesNotContain(Words(PopupManager.Top?.Object), word => word.StartsWith("Free for"));
    }

    [Fact]
    public void NoTabStandsOutAboveTheMissionsAndNoDoubleTokensAreSoldWhereNoneArePaid()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        Escape();
        FestivalStage.Open("Lottery,Battle", "BossSlayer");
        Festival.total_play_battle = 10;
        var hub = PopupSeasonEventSpin.Open();
        hub.OnClickTab((int)EventTab.Battle);
        Assert.IsType<PopupSeasonEventSpin>(PopupManager.Top);
        Assert.Null(Shown("m_BtnBuyX2Token"));
        hub.OnClickTab((int)EventTab.Missions);
        Assert.DoesNotContain(hub.Object.GetAllInChildren<Toggle>(), tab => tab.IsOn);
    }

    [Fact]
    public void TheFestivalLeavesNothingBehind()
    {
        EnterFestival(new DateTime(2026, 12, 22, 10, 0, 0));
        Escape();
        AssertLeavesNothing(() =>
        {
            PopupSeasonEventSpin.Open();
            foreach (var tab in Enum.GetValues<EventTab>()) PopupSeasonEventSpin.getInstance().ShowTab(tab);
            Seconds(0.1f);
            PopupSeasonEventSpin.getInstance().Hide();
        });
    }

    void EnterFestival(DateTime time)
    {
        TurnTo(time);
        SeasonEventUtils.ReloadSeasonEventData();
        GameFeaturesUtils.SetUnlockFeature(GameFeature.SeasonEvent);
        DBHelper.SetOfferPopupTime("SeasonEventOffer", time.AddDays(30));
        GoHome();
        SeeThrough(() => PopupManager.Top is null);
        Press("_BtnSeasonEvent");
        Assert.True(PopupSeasonEventSpin.IsOpen);
    }

    void TurnTo(DateTime time)
    {
        Clock.Fake(time);
        MyTimeManager.getInstance().ReloadServerTime();
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow() is { isServerTime: true } now && now.time.Date == time.Date);
    }
}
