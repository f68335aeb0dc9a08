using Gildrun.Config;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>What a place in the arena brings, over days and weeks.</summary>
public sealed class ArenaPrizeTests : ArenaTest
{
    const string Day = nameof(PopupArenaClaimDailyReward), Season = nameof(PopupArenaClaimReward), League = nameof(PopupArenaGoToRank);

    static int Medal => Medals.All().Count(medal => medal.isUnlocked);

    [Fact]
    public void PlacesArePaidOnceAndTheLeagueFollowsThem()
    {
        // Without a match there is no place, and so no prize; the first place of a day is paid on that day.
        Assert.Equal([League], Visit());
        Assert.Equal([], Visit());
        Fight(matches: 40, isWin: true);
        Assert.Equal([Day], Visit());
        Assert.Equal([], Visit());
        Assert.True(GameConfigManager.ARENA_CURRENT_POINT > 1000);

        // A rise.
        State.list_arena_shop_purchase["arena_rune"] = 5;
        Assert.Equal([Day, Season, League], VisitAfter(days: 7, league: "bronze"));
        Assert.Contains("You fight in this league: Silver", LeagueNews);
        Assert.Equal((0, 0, 1), (GameConfigManager.ARENA_CURRENT_POINT, State.list_arena_shop_purchase.Count, Medal));
        Assert.Equal([], Visit());

        // A fall; the medal that was won there stays.
        Fight(matches: 1, isWin: true);
        Assert.Equal([], Visit());
        Assert.Equal(2, Medal);
        Assert.Equal([Day, Season, League], VisitAfter(days: 7, league: "silver"));
        Assert.Contains("You dropped to this league: Bronze", LeagueNews);
        Assert.Contains("Bronze League", Words(PopupManager.Top?.Object));
        Assert.Equal(2, Medal);

        // A season that was missed pays nothing, and the place of the one before it is gone.
        Fight(matches: 1, isWin: true);
        Visit();
        int coins = State.arena_token;
        Clock.Fake(Clock.UtcNow.AddDays(14));
        Assert.Equal([League], Visit());
        Assert.Equal(coins, State.arena_token);
    }

    [Fact]
    public void TheDoorsTellOfADaysPrizeUntilItIsTaken()
    {
        Visit();
        Fight(matches: 1, isWin: true);
        Visit();
        Assert.False(ArenaUtils.IsPrizeDue());

        Clock.Fake(Clock.UtcNow.AddDays(1));
        GoHome();
        TurnOffersAway();
        int waiting = Some(HomeDoors.Of(GameFeature.DailyEvent)).CountWaiting();
        Press("btnDailyEvent");
        Assert.Contains("!", Words(Shown("btnEnterArena")?.Object));
        Press("btnEnterArena");
        Seconds(3);
        SeeThrough(() => PopupManager.Top is PopupArenaRanking);
        Escape();
        Assert.DoesNotContain("!", Words(Shown("btnEnterArena")?.Object));
        Assert.Equal(waiting - 1, HomeDoors.Of(GameFeature.DailyEvent)?.CountWaiting());

        // The next season still pays the place, and the one after it does not.
        Clock.Fake(Clock.UtcNow.AddDays(7));
        Assert.True(ArenaUtils.IsPrizeDue());
        Clock.Fake(Clock.UtcNow.AddDays(7));
        Assert.False(ArenaUtils.IsPrizeDue());
    }

    [Fact]
    public void TheDoorsStillTellOfASeasonsPrizeWhenOnlyTheDaysWasTaken()
    {
        Visit();
        Fight(matches: 1, isWin: true);
        Visit();
        Clock.Fake(Clock.UtcNow.AddDays(7));
        PopupArenaRanking.getInstance().Hide();
        Seconds(1);
        PopupArenaRanking.Open();
        Seconds(2);
        Assert.IsType<PopupArenaClaimDailyReward>(PopupManager.Top);

        KillAndStart();
        GoHome();
        Assert.True(ArenaUtils.IsPrizeDue());
        Assert.Equal([Season, League], Visit());
        Assert.False(ArenaUtils.IsPrizeDue());
    }

    [Fact]
    public void AWindowClosedDuringThePresentationNeitherLosesNorDoublesAPrize()
    {
        Visit();
        Fight(matches: 1, isWin: true);
        int before = State.arena_token;
        PopupArenaRanking.getInstance().Hide();
        Seconds(1);
        PopupArenaRanking.Open();
        Seconds(2);
        Assert.IsType<PopupArenaClaimDailyReward>(PopupManager.Top);
        int paid = State.arena_token;
        Assert.True(paid > before);

        KillAndStart();
        GoHome();
        Assert.Equal([], Visit());
        Assert.Equal(paid, State.arena_token);
    }

    [Fact]
    public void ASeasonThatCannotBeSettledIsSettledAtTheNextVisit()
    {
        Visit();
        Fight(matches: 1, isWin: true);
        Clock.Fake(Clock.UtcNow.AddDays(7));
        int season = State.current_arena_season;
        Server.Switches.Fault = request => request.Path.Contains("check-latest") ? new Fault(FaultKind.Status500) : null;
        Assert.Equal([League], Visit());
        Assert.Equal(season, State.current_arena_season);

        Server.Switches.Fault = null;
        Assert.Equal([Day, Season, League], Visit());
        Assert.Equal(season + 1, State.current_arena_season);
    }

    [Fact]
    public void ARankingThatIsOpenWhenItsSeasonEndsAsksUntilTheServerHasTheNextOne()
    {
        var season = Some(Await(APIHelper.ArenaGetCurrentSeason()).response?.data);
        Clock.Fake(season.to.AddSeconds(-30));
        Visit();
        string Left() => PopupArenaRanking.instance!.Object.GetInChildren<TimeLeft>()!.Label.Text;
        Assert.NotEqual(ArenaUtils.SeasonEnded, Left());

        // Its clock is behind.
        var server = Http.Handler;
        HttpResponse? old = null;
        Http.Handler = request =>
            request.Url.Contains("/pvp/current-season") ? old ??= server(request with { Time = season.to.AddSeconds(-1) }) : server(request);
        Seconds(150);
        Assert.Equal(ArenaUtils.SeasonEnded, Left());

        Http.Handler = server;
        Seconds(65);
        Assert.NotEqual(ArenaUtils.SeasonEnded, Left());
    }

    [Fact]
    public void AClockThatIsSetBackBringsNoSeasonsPrizeTwice()
    {
        List<string> shown = [];
        for (int week = 0; week < 3; week++, Clock.Fake(Clock.UtcNow.AddDays(7)))
        {
            shown = Visit();
            Fight(matches: 1, isWin: true);
            Visit();
        }
        Assert.Contains(Season, shown);
        foreach (int weeks in new[] { -1, -1, 1 })
        {
            Clock.Fake(Clock.UtcNow.AddDays(7 * weeks));
            Assert.DoesNotContain(Season, Visit());
        }

        // The last one is still to come.
        Clock.Fake(Clock.UtcNow.AddDays(7));
        Assert.Contains(Season, Visit());
    }

    [Fact]
    public void TheServerStillTellsOfTheSeasonBeforeThisOne()
    {
        Fight(matches: 1, isWin: true);
        int fought = Some(Await(APIHelper.ArenaGetCurrentSeason()).response?.data).season_number;
        Clock.Fake(Clock.UtcNow.AddDays(7));
        string token = APIHelper.GetPlayerToken();

        var season = Await(APIService.Awaited<GetArenaSeasonResponse>(done => APIService.GetLatestSeason(token, done)));
        var ladder = Await(APIService.Awaited<ArenaListRankingResponse>(done => APIService.GetLatestRanking(token, "", done)));
        Assert.Equal(fought, season.response?.data?.season_number);
        Assert.Equal(30, ladder.response?.data?.playerRanking.FirstOrDefault()?.total_point);
    }

    [Fact]
    public void ARuleRefusesWhatHasBeenPaid()
    {
        State.current_arena_season = 7;
        var last = new CheckRankingData { ranking = "3", name_code = "gold" };
        Assert.Equal([1, 0], new[] { 1, 2 }.Select(_ => OfflineLogic.GetDailyArenaSeasonReward(3, "gold").success));
        Assert.Equal([1, 0], new[] { 1, 2 }.Select(_ => OfflineLogic.GetLastArenaSeasonReward(last, season: 8).success));
        foreach (string place in new[] { "0", "-1", "first", "" })
            Assert.Equal(0, OfflineLogic.GetLastArenaSeasonReward(new CheckRankingData { ranking = place, name_code = "gold" }, season: 9).success);
        Assert.Equal(8, State.current_arena_season);
    }

    /// <summary>Looks in after some days, and checks that day and season have been paid by the last place.</summary>
    List<string> VisitAfter(int days, string league)
    {
        Clock.Fake(Clock.UtcNow.AddDays(days));
        var last = Some(Await(APIHelper.ArenaCheckLatestRanking()).response?.data);
        Assert.Equal(league, last.name_code);
        int before = State.arena_token;
        var shown = Visit();
        ArenaRewardRow?[] due =
        [
            DBHelper.GetDBArenaDailyRewardOfTypeAndRank(league, last.GetRank()), DBHelper.GetDBArenaRewardOfTypeAndRank(league, last.GetRank()),
        ];
        Assert.Equal(before + due.Sum(row => ArenaUtils.RewardsOf(row).arena_token), State.arena_token);
        return shown;
    }
}
