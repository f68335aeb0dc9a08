using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The dungeons that take turns.</summary>
public sealed class DungeonTests : HomeTest
{
    static DBEvent Dungeon => EventUtils.InOrder()[0];

    [Theory]
    [InlineData(7, 3, 8.5, true, 7, 10)]
    [InlineData(7, 3, 10.5, false, 14, 17)]
    [InlineData(0, 2, 1.5, true, 0, 2)]
    [InlineData(7, 3, -1, false, 0, 3)]
    [InlineData(0, 2, 2.5, false, null, null)]
    public void AWindowOpensAndComesAgain(int repeat, int length, double daysAfterStart, bool isRunning, int? from, int? to)
    {
        var start = Clock.Now.AddDays(-daysAfterStart);
        var dungeon = new DBEvent { start_date = start, day_repeat = repeat, duration = length };
        Assert.Equal(
            (isRunning, from is { } first ? start.AddDays(first) : DateTime.MaxValue,
                to is { } last ? start.AddDays(last).AddSeconds(-1) : DateTime.MaxValue),
            EventUtils.GetEventAvailable(dungeon));
    }

    [Fact]
    public void OneIsOpenOnAnyDay()
    {
        for (int day = 0; day < 14; day++)
        {
            Assert.True(EventUtils.IsRunning(Dungeon));
            Clock.Fake(Clock.UtcNow.AddDays(1));
        }
    }

    [Fact]
    public void TriesRunOutAndAreBoughtAnewUntilTheNextDay()
    {
        EventUtils.CheckResetEvent();
        Data.ruby = 100;
        for (int bought = 0; bought <= Dungeon.max_recharge; bought++)
        {
            for (int tries = 0; tries < Dungeon.daily_cap; tries++)
            {
                Data.stamina.value = Dungeon.stamina;
                Assert.Equal(1, OfflineLogic.StartEvent(Dungeon).success);
            }
            Assert.Equal(ErrorCode.EVENT_NO_ATTEMPT_LEFT, OfflineLogic.StartEvent(Dungeon).error_code);
            Assert.Equal(bought < Dungeon.max_recharge ? 0 : ErrorCode.EVENT_NO_RECHARGE_LEFT, OfflineLogic.RechargeEvent(Dungeon).error_code);
        }
        Assert.Equal(0, Data.ruby);

        Clock.Fake(Clock.UtcNow.AddDays(1));
        EventUtils.CheckResetEvent();
        Assert.Equal(Dungeon.daily_cap, EventUtils.CountTriesLeft(Dungeon));
    }

    [Fact]
    public void RoomsPayAnewToWhoStayedAwayUntilTheNextWindow()
    {
        var dungeon = Dungeon;
        for (int window = 0; window < 2; window++)
        {
            EventUtils.CheckResetEvent();
            OfflineLogic.FinishDungeon(dungeon, EventDifficult.Easy, isWin: false, rooms: 2, new OfferData { gold = 5 });
            Assert.NotEmpty(EventUtils.CheckEventAchievementSuccess(dungeon));
            OfflineLogic.GetEventAchievement(EventUtils.CheckEventAchievementSuccess(dungeon));
            Assert.Empty(EventUtils.CheckEventAchievementSuccess(dungeon));
            Clock.Fake(Clock.UtcNow.AddDays(dungeon.day_repeat));
        }
    }

    [Fact]
    public void PrizesOfRoomsThatWaitedWhenTheDungeonClosedAreGivenAtHomeOnce()
    {
        EventUtils.CheckResetEvent();
        var dungeon = Dungeon;
        OfflineLogic.FinishDungeon(dungeon, EventDifficult.Easy, isWin: false, rooms: 2, new OfferData { gold = 5 });
        int rooms = EventUtils.CheckEventAchievementSuccess(dungeon).Count;
        Clock.Fake(Clock.UtcNow.AddDays(dungeon.day_repeat));
        GoHome();
        PlayUntil(() => PopupMessage.IsOpen);

        Assert.True(rooms > 0);
        Assert.Contains(Texts.Of("Home/left_prizes", "Dungeons"), Words(PopupManager.Top?.Object));
        Assert.Empty(EventUtils.CheckEventAchievementSuccess(dungeon));
        Assert.Equal(0, OfflineLogic.TakeLeft().success);
    }

    [Fact]
    public void AnEventsOwnWorldOpensOnceAChapterAsHardIsClearedAndLeadsBack()
    {
        Clear(5);
        Data.stamina.value = 5;
        SceneEvent.Open("");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        var cards = SceneObject.FindAll<ItemEventWorld>().ToList();
        Assert.Equal([444, 445, 333, 446], EventUtils.GetEventWorlds().ConvertAll(world => world.index));
        Assert.Equal([true, false, false, false], cards.ConvertAll(card => Shown("btnStartEvent", card.Object) is not null));

        var list = cards[0].Object.GetInParent<ScrollView>()!;
        list.JumpTo(cards[0].Object.Get<Rect>()!);
        var place = list.Scrolled;
        Assert.NotEqual(0, place.Y);
        cards[0].ClickPlay();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_STORY_MODE && !Scenes.IsChanging, 20);
        Assert.Equal((444, 0), (RunData.m_CurWorld, Data.stamina.value));
        RunData.Rules.GoHome();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT, 20);
        Assert.Equal(place, SceneObject.FindAll<ItemEventWorld>().First().Object.GetInParent<ScrollView>()!.Scrolled);
    }

    [Fact]
    public void AHeroWhoIsChosenHereCountsWithHisOwnPower()
    {
        OfflineLogic.Grant(new OfferData { heroes = new() { ["Witch"] = 1 } }, "test");
        GameDataManager.getInstance().LoadHeroData(calcPower: true);
        double power = Data.total_power;
        SceneEvent.Open("");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);

        var card = SceneObject.FindAll<ItemHero>().First(card => card.m_HeroData?.m_NameCode == "Witch");
        card.m_OnClickHeroAva!(card.m_HeroData!);
        Assert.Equal("Witch", DBHelper.GetCurrentHero()!.m_NameCode);
        Assert.NotEqual(power, Data.total_power);
        Assert.Equal(GameUtils.CalcHeroPower(DBHelper.GetCurrentHero()!.CalcStats()), Data.total_power);
    }

    [Fact]
    public void ByKeysThePageBeginsWithAPlayAndNeverWithTheHeroes()
    {
        Data.stamina.value = 100;
        Open();
        Assert.Equal("layoutBtnPlay", Focus.Selected?.Object.Name);
        Tap(Key.D);
        Assert.Equal("layoutBtnPlay", Focus.Selected?.Object.Name);

        while (EventUtils.CountTriesLeft(Dungeon) > 0) Assert.Equal(0, OfflineLogic.StartEvent(Dungeon).error_code);
        Open();
        Assert.True(Focus.Selected is { } marked && marked.Get<ItemHero>() is null);

        void Open()
        {
            SceneEvent.Open("");
            PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
            Seconds(1);
            Tap(Key.Right);
        }
    }

    [Fact]
    public void WhoeverIsChosenForADungeonStandsInTheHome()
    {
        OfflineLogic.Grant(new OfferData { heroes = new() { ["Ninja"] = 1 } }, "test");
        SceneEvent.Open("");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        Press(SceneObject.FindAll<ItemHero>().First(card => card.m_HeroData?.m_NameCode == "Ninja").Get<Button>());
        Escape();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging, 20);
        Assert.Same(Assets.Find<FigureData>("Ninja"), Hub.Object.GetAllInChildren<PosedFigure>().First().Get<Figure>()?.Data);
    }

    [Fact]
    public void APaidPrizeIsStillSeenInItsRoom()
    {
        EventUtils.CheckResetEvent();
        EventUtils.SetEventDiff(Dungeon, EventDifficult.Easy);
        OfflineLogic.FinishDungeon(Dungeon, EventDifficult.Easy, isWin: false, rooms: 3, new OfferData { gold = 5 });
        Assert.Equal(3, EventUtils.CheckEventAchievementSuccess(Dungeon).Count);
        SceneEvent.Open("");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        Seconds(2);

        Assert.Empty(EventUtils.CheckEventAchievementSuccess(Dungeon));
        var prizes = SceneObject.FindAll<EventAchievement>().ConvertAll(room => room.Prize.Object);
        Assert.NotEmpty(prizes);
        Assert.DoesNotContain(prizes, prize => prize.Get<Group>() is { Opacity: 0 });
    }

    [Fact]
    public void ClearedRoomsPayOnceWhenThePlayerComesBack()
    {
        Data.stamina.value = 10;
        GoHome();
        var dungeon = Dungeon;
        SceneEvent.StartEvent(dungeon, EventDifficult.Normal);
        SceneEvent.StartEvent(dungeon, EventDifficult.Normal);
        Assert.Equal((0, 1, true), (Data.stamina.value, EventUtils.GetAttemp(dungeon), RunData.IsDungeon));

        var rules = RunData.Rules;
        OfflineLogic.FinishDungeon(dungeon, EventDifficult.Normal, isWin: false, rooms: 2, new OfferData { gold = 5 });
        Assert.Equal("Ingame/rooms_pay_next", rules.HintTerm(isWin: false));
        int gold = (int)Data.gold;
        rules.GoHome();
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        Seconds(2);
        Assert.Equal((true, 0), (Data.gold > gold, EventUtils.CheckEventAchievementSuccess(dungeon).Count));

        gold = (int)Data.gold;
        KillAndStart();
        Assert.Equal((gold, 0), ((int)Data.gold, EventUtils.CheckEventAchievementSuccess(dungeon).Count));
    }
}
