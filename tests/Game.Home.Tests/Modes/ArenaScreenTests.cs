using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The arena's rivals, formation, tickets and shop.</summary>
public sealed class ArenaScreenTests : ArenaTest
{
    static List<string> Rivals =>
        [.. PopupArenaMatching.getInstance().Object.GetAllInChildren<ArenaOpponentItem>()
            .Where(row => row.IsLive).Select(row => Words(row.Object)[0])];

    [Fact]
    public void TheDaysNewRivalsComeThoughTheRankingHasBegunTheDay()
    {
        Visit();
        PopupArenaMatching.Open();
        Seconds(2);
        var first = Rivals;
        Assert.Equal(5, first.Count);
        Reopen();
        Assert.Equal(first, Rivals);

        State.arena_ticket = 2;
        State.arena_refresh_ads_count = 5;
        Clock.Fake(Clock.UtcNow.AddDays(1));
        Visit();
        KillAndStart();
        GoHome();
        PopupArenaMatching.Open();
        Seconds(2);
        Assert.NotEqual(first, Rivals);
        Assert.Equal((5, 0), (State.arena_ticket, State.arena_refresh_ads_count));
    }

    [Fact]
    public void WhoPressesOnWhereTheLeaguesPageLedToItsRivalsPaysNothing()
    {
        Data.ruby = 5000;
        Visit();
        var place = Some(Shown("btnEnter")).Rect.CanvasCenter;
        for (int burst = 0; burst < 5; burst++)
        {
            for (int press = 0; press < 4; press++)
            {
                Controls.Click(place);
                Seconds(0.15f);
            }
            Seconds(1.5f);
        }
        Assert.Equal(5000, Data.ruby);
    }

    [Fact]
    public void WhoLacksRubiesForNewRivalsComesBackToTheOldOnes()
    {
        Visit();
        PopupArenaMatching.Open();
        Seconds(2);
        Data.ruby = 0;
        Press("m_BtnRefreshRuby");
        Press(PopupBuyRuby.getInstance().Object.GetInChildren<ItemHowToGet>()?.Object.GetInChildren<Button>());
        Assert.Equal(SceneHome.HomeSubScreen.Challenge, Hub.m_CurHomeSubScreen);

        Escape();
        Assert.IsType<PopupArenaMatching>(PopupManager.Top);
        Escape();
        Assert.IsType<PopupArenaRanking>(PopupManager.Top);
    }

    [Fact]
    public void WhereTheWayOnFromAMatchWasLiesNothingThatTakesATicketOrRubies()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        var buttons = PopupArenaMatching.getInstance().Object.GetAllInChildren<Button>().Where(button => button.IsLive).ToList();
        var wayOn = Assert.Single(UIArenaMatchComplete.getInstance().Object.GetAllInChildren<Button>(includeHidden: true),
            button => button.Object.Name == "btnContinue");
        Assert.NotEqual(0, wayOn.Rect.CanvasArea.Size.X);
        Assert.Equal(
            [], buttons.Where(button => button.Rect.CanvasArea.Overlaps(wayOn.Rect.CanvasArea)).Select(button => button.Object.Name)
                .Intersect(["m_BtnFight", "m_BtnRefreshRuby", "m_AdRefreshBtn"]));
        Assert.Equal(5, buttons.Count(button => button.Object.Name == "m_BtnFight"));
    }

    [Fact]
    public void AnEnterForEachPageAfterAPrizeTakesNoTicketUntilFightIsChosen()
    {
        Fight(matches: 1, isWin: true);
        PopupArenaRanking.Open();
        Seconds(3);
        Hammer(presses: 8, every: 1.5f);
        Assert.Equal((DBHelper.GetDailyArenaTicketConfig(), true), (State.arena_ticket, PopupArenaMatching.IsOpen));

        Escape();
        Seconds(1);
        Tap(Key.Right);
        Assert.Equal("m_BtnFight", Focus.Selected?.Object.Name);
    }

    [Fact]
    public void TheMarkBeginsWithTheRivalWhoIsMostEven()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        var rivals = Some(Await(APIHelper.ArenaGetListCompetitor()).response).data;

        // Nearly always he is not the first.
        var even = Some(rivals.MinBy(rival => rival.total_power));
        Data.total_power = (long)even.total_power;
        PopupArenaMatching.Dismiss();
        PopupArenaMatching.Open();
        Seconds(2);
        Controls.Tap(Key.Down);
        Seconds(0.1f);
        Assert.Equal(Texts.PlayerName(even.username), Words(Some(Focus.Selected).Object.GetInParent<ArenaOpponentItem>()?.Object)[0]);
    }

    [Fact]
    public void WhoReadsARivalsPageByKeysAsksForAFriendshipOnlyByChoosingIt()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        Tap(Key.Down);
        Tap(Key.Enter);
        Seconds(2);
        Tap(Key.E);
        Hammer(presses: 5, every: 1.1f);
        Assert.NotNull(Shown("m_AddFriendBtn"));

        Tap(Key.Up);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Null(Shown("m_AddFriendBtn"));
    }

    [Fact]
    public void ARivalOfWhomTheServerDoesNotTellWhetherHeIsAFriendIsNotOfferedAsOne()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        Server.Switches.Fault = request => request.Path == "/friend/detail" ? new Fault(FaultKind.Status500) : null;
        Press(PopupManager.Top?.Object.GetInChildren<ArenaOpponentItem>()?.Get<Button>());
        Assert.IsType<PopupArenaOpponentInfo>(PopupManager.Top);
        Seconds(30);
        Assert.Null(Shown("m_AddFriendBtn"));
    }

    [Theory]
    [InlineData(FaultKind.Silence)]
    [InlineData(FaultKind.LostReply)]
    [InlineData(FaultKind.Status500)]
    public void NewRivalsArePaidWhenTheyHaveComeAndOnce(FaultKind kind)
    {
        PopupArenaMatching.Open();
        Seconds(2);
        var before = Rivals;
        Data.ruby = 50;
        Server.Switches.Fault = _ => new Fault(kind);
        Press("m_BtnRefreshRuby");
        PlayUntil(() => !PopupLoading.IsBlocking, 90);
        Assert.Equal(50, Data.ruby);

        Server.Switches.Fault = null;
        while (PopupManager.Top is not null and not PopupArenaMatching) Escape();
        if (!PopupArenaMatching.IsOpen) PopupArenaMatching.Open();
        Seconds(2);
        Press("m_BtnRefreshRuby");
        Seconds(2);
        Assert.Equal(30, Data.ruby);
        Assert.NotEqual(before, Rivals);

        // Too few: no request, and the way to more, which no toast covers.
        Data.ruby = 10;
        Press("m_BtnRefreshRuby");
        Seconds(0.5f);
        var toast = Toast.getInstance().Object.FindBelow("mainTextHolder")!.Get<Rect>()!.CanvasArea;
        var words = Assert.IsType<PopupBuyRuby>(PopupManager.Top).Object.GetAllInChildren<Label>();
        Assert.DoesNotContain(words, label => label.Rect.CanvasArea.Overlaps(toast));
        Assert.Equal(10, Data.ruby);
    }

    [Fact]
    public void WhoHasBeatenAllFiveGetsFiveOthers()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        var beaten = Rivals;
        foreach (var rival in Some(Await(APIHelper.ArenaGetListCompetitor()).response).data)
            Await(APIHelper.ArenaSavePVPMatch(Json.Write(new { rival.competitor_uid, point = 1, is_win = 1, request_id = PlayerRow.NewUid() })));
        Reopen();
        Assert.Equal(beaten, Rivals);
        Assert.Null(Shown("m_BtnFight"));

        Seconds(3);
        Assert.Empty(beaten.Intersect(Rivals));
    }

    [Fact]
    public void TheFormationHasThreePlacesAndIsKeptWhenItIsSaved()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        string[] heroes = [.. DBHelper.GetArenaFormation().OrderBy(slot => slot.Key).Select(slot => slot.Value)];
        Assert.Equal(3, heroes.Length);
        string fourth = Assert.Single(DBHelper.GetListPlayerHeros(), hero => !heroes.Contains(hero.hero_name_code)).hero_name_code;

        Press("btnAdjustTeam");
        Choose(fourth);
        Choose(heroes[1]);
        Choose(fourth);
        Escape();
        Assert.Equal(heroes[1], State.list_hero_arena_deploy[1]);

        Press("btnAdjustTeam");
        Choose(heroes[1]);
        Choose(fourth);
        Press("m_BtnSave");
        Assert.Equal([heroes[0], fourth, heroes[2]], State.list_hero_arena_deploy.OrderBy(slot => slot.Key).Select(slot => slot.Value));
        Assert.Contains(TaskConstant.TASK_UPDATE_PLAYER_DATA_PVP, Queued());
        Assert.IsType<PopupArenaMatching>(PopupManager.Top);
    }

    [Fact]
    public void AMatchTakesOneTicketHoweverOftenFightIsPressed()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        int tickets = State.arena_ticket;
        var fight = Some(Shown("m_BtnFight"));
        for (int press = 0; press < 3; press++) fight.Press();
        Assert.Equal((tickets - 1, 1, 1), (State.arena_ticket, State.play_arena_count, State.GetGamePlayCountArena().m_PlayCount));
        Assert.Equal((GameMode.Arena, Rivals[0]), (RunData.m_GameMode, RunData.m_ArenaOpponentData?.username));
        PlayUntil(() => InGameManager.Battle is SceneArenaMode);
    }

    [Fact]
    public void TicketsCostMoreEachTimeAndEveryLimitHoldsAgainAtTheGrant()
    {
        Data.ruby = 119;
        PopupArenaMatching.Open();
        Seconds(2);
        State.arena_ticket = 0;
        BuyTicket();
        SeeThrough(() => PopupManager.Top is PopupArenaMatching);
        Assert.Equal((79, 1), (Data.ruby, State.arena_ticket));

        BuyTicket();
        Assert.IsType<PopupBuyRuby>(PopupManager.Top);
        Assert.Equal((79, 1), (Data.ruby, State.arena_ticket));
        Assert.Equal(ErrorCode.EVENT_NOT_ENOUGH_RUBY, OfflineLogic.BuyArenaTicket(3, 50).error_code);
        Assert.Equal([1, 1, 1, 1, 1, 0], Enumerable.Range(0, 6).Select(_ => OfflineLogic.GetArenaTicketByAd().success));

        var ware = DBHelper.GetListDBArenaShopItem().First(row => row.max_buy == 3);
        State.arena_token = ware.price * 5;
        Assert.Equal([1, 1, 1, 0], Enumerable.Range(0, 4).Select(_ => OfflineLogic.BuyArenaShopItem(ware).success));
        Assert.Equal(ware.price * 2, State.arena_token);
    }

    [Fact]
    public void AWareThatIsNamedByItsGradeIsOfThatGrade()
    {
        var wares = DBHelper.GetListDBArenaShopItem().Select(row => (Name: $"Arena/{row.item_id}", Goods: row.item_data))
            .Concat(DBHelper.GetListDBClanShopItem().Select(row => (Name: $"Clan/{row.item_id}", Goods: row.item_data)));
        var graded = wares.Where(ware => ware.Goods.Any(item => item.rarity > 0)).ToList();
        Assert.True(graded.Count > 3);
        Assert.All(graded, ware => Assert.Contains(Texts.Of($"ItemRarity/{(ItemRarity)ware.Goods[0].rarity}"), Texts.Of(ware.Name)));
    }

    [Fact]
    public void TheQuickPackBringsItsBoxAndItsTicketsOnce()
    {
        PopupArenaMatching.Open();
        Seconds(2);
        int tickets = State.arena_ticket;
        long rubies = Data.ruby;
        Press("BtnPlus");
        Press("m_BtnBuy", PopupBuyArenaTicket.getInstance().Object.FindBelow("m_ResourceOffer"));
        Press("BtnBuy");
        SeeThrough(() => PopupManager.Top is PopupArenaMatching);
        Assert.Equal((tickets + 5, rubies + 100), (State.arena_ticket, Data.ruby));
        Assert.Contains($"{tickets + 5}/5", Words(PopupManager.Top?.Object));
    }

    [Fact]
    public void WithoutAServerTheCardKnowsNothingAndTheWayInSaysWhy()
    {
        ArenaUtils.CheckNewDay();
        int tickets = State.arena_ticket;
        Server.Switches.Fault = _ => new Fault(FaultKind.Silence);
        PopupDailyEvent.Open();
        Seconds(2);
        var card = Some(PopupDailyEvent.getInstance().Object.GetInChildren<ArenaMode>()).Object;
        Assert.Equal(3, Words(card).Count(word => word == "-"));

        Press("btnEnterArena", card);
        PlayUntil(() => PopupMessage.IsOpen, 90);
        Seconds(1);
        Escape();
        Assert.IsType<PopupDailyEvent>(PopupManager.Top);
        Assert.Equal(tickets, State.arena_ticket);
    }

    [Theory]
    [InlineData("base_price * 1.5 - 0.1", 59)]
    [InlineData("no formula", 40)]
    [InlineData("0 - base_price", 40)]
    [InlineData("base_price / (time - time)", int.MaxValue)]
    public void ATicketsPriceIsNeverBelowOne(string formula, int price)
    {
        var row = DBHelper.GetList<DBGameConfig>().Single(config => config.name == "arena_ticket_ruby_func");
        row.value = formula;
        DBHelper.SaveConfigs([.. DBHelper.GetList<DBGameConfig>().Where(config => config.name != row.name), row]);
        Assert.Equal(price, ArenaTicketUtils.RubyPrice);
    }

    static void BuyTicket()
    {
        PopupBuyArenaTicket.Open();
        Seconds(1);
        Press("m_BtnBuy", PopupBuyArenaTicket.getInstance().Object.FindBelow("m_BuyTicketRubyItem"));
    }

    static void Choose(string hero) => Press($"ItemHero{hero}", PopupArenaFormation.getInstance().Object.FindBelow("m_SelectHeroAdapter"));

    static void Reopen()
    {
        PopupArenaMatching.getInstance().Hide();
        Seconds(1);
        PopupArenaMatching.Open();
        Seconds(2);
    }
}
