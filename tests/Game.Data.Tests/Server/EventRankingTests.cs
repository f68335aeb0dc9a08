/*
 * Reports results to the ranking-event endpoints and reads the boards back, by the week for small
 * games and by kind and dates for season events. The tests of the boards set Now first, because it
 * decides which week a report falls into. The player's own row comes apart from the board's
 * hundred rows, so it is there even when she is not among them.
 */
using Gildrun.LocalServer;

namespace Gildrun.Tests;

/// <summary>The boards of the small games and of the season events.</summary>
public sealed class EventRankingTests : ServerTest
{
    const string Game = "/ranking-event/ranking-mini-event?type=whackamole";
    const string KeepGame = "/ranking-event/update-ranking-mini-event";
    const string KeepEvent = "/ranking-event/update-ranking-season-event";

    static readonly DateTime s_Monday = Calendar.SeasonOf(160, 7).Start;

    [Fact]
    public void ASmallGamesBoardStartsAnewEachMonday()
    {
        string ann = Register("ann");
        Now = s_Monday.AddDays(6);
        Assert.Empty(Data(Game, ann)["rank_user"]!.AsArray());
        Assert.Equal(100, Data(Game, ann)["rank_server"]!.AsArray().Count);

        // Reports do not add up: 1 and then 4 leave one row with 4, not 5.
        Assert.Equal(0, Code(KeepGame, ann, new { type = "whackamole", total = 1 }));
        Assert.Equal(0, Code(KeepGame, ann, new { type = "whackamole", total = 4 }));
        var own = Assert.Single(Data(Game, ann)["rank_user"]!.AsArray());
        Assert.Equal(4, (int?)own?["total"]);
        Assert.InRange(int.Parse($"{own?["rank_number"]}"), 101, 1200);
        int best = (int)Data(Game, ann)["rank_server"]![0]!["total"]!;

        Now = s_Monday.AddDays(7).AddHours(1);
        Assert.Empty(Data(Game, ann)["rank_user"]!.AsArray());
        // Totals grow as the week goes on: one hour into Monday no row may exceed a tenth of what
        // led on Sunday.
        Assert.All(Data(Game, ann)["rank_server"]!.AsArray(), row => Assert.InRange((int)row!["total"]!, 1, best / 10));
    }

    [Fact]
    public void TheDiggersWeekCountsFromWhatHeHadBeforeIt()
    {
        const string Digging = "/ranking-event/ranking-mini-event?type=graveyard";
        string ann = Register("ann");
        (int Day, int Ever, int OfTheWeek)[] reports = [(1, 40, 40), (6, 90, 90), (8, 130, 40), (13, 150, 60), (29, 155, 5)];
        // The reports carry the lifetime total, and the board shows what exceeds the last report
        // before the week. Nothing came before the first week, so 90 counts whole. On day 13 it is
        // 150 - 90 = 60, not 150 - 130. On day 29, after two weeks without a report, it is 155 -
        // 150 = 5.
        foreach (var (day, ever, ofTheWeek) in reports)
        {
            Now = s_Monday.AddDays(day);
            Assert.Equal(0, Code(KeepGame, ann, new { type = "graveyard", total = ever }));
            Assert.Equal(ofTheWeek, (int?)Data(Digging, ann)["rank_user"]![0]!["total"]);
        }
    }

    [Fact]
    public void ASeasonEventsBoardsAreKeptByKindAndDates()
    {
        string ann = Register("ann");
        var start = new DateTime(2026, 12, 21, 0, 0, 0, DateTimeKind.Utc);
        Now = start.AddDays(4);
        string from = $"{start:yyyy-MM-dd}", to = $"{start.AddDays(13):yyyy-MM-dd}", nextTo = $"{start.AddDays(14):yyyy-MM-dd}";
        string Board(string type, string until) => $"/ranking-event/ranking-season-event?type={type}&from={from}&to={until}";
        Code(KeepEvent, ann, new { type = "rank_by_token", from, to, season_name = "Regatta", amount_token = 100_000 });
        Code(KeepEvent, ann, new { type = "rank_by_coin", from, to, amount_coin = 7, season_name = "Regatta" });
        Assert.Equal(400, Send(KeepEvent, ann, Json.Write(new { type = "rank_by_coin", from, to = nextTo, amount_coin = 9 })).Status);

        var byToken = Data(Board("rank_by_token", to), ann);
        var own = Assert.Single(byToken["rankByUser"]!.AsArray());
        Assert.Equal("1 100000 7", $"{own?["rank_number"]} {own?["amount_token"]} {own?["amount_coin"]}");
        Assert.Equal("ann", (string?)byToken["rankByToken"]?[0]?["playerUid"]);
        Assert.Equal(100, byToken["rankByToken"]!.AsArray().Count);
        Assert.Empty(byToken["rankByCoin"]!.AsArray());
        // The end date is part of what tells boards apart: one day later is another board, without
        // Ann.
        Assert.Empty(Data(Board("rank_by_token", nextTo), ann)["rankByUser"]!.AsArray());
    }

    /// <summary>
    /// The bodies hold, in turn, an unknown kind, a total below zero, one beyond int's 2147483647,
    /// an end before its start, and dates that are no dates.
    /// </summary>
    [Theory]
    [InlineData(KeepGame, """{"type":"chess","total":5}""")]
    [InlineData(KeepGame, """{"type":"whackamole","total":-5}""")]
    [InlineData(KeepGame, """{"type":"whackamole","total":99999999999}""")]
    [InlineData(KeepEvent, """{"type":"rank_by_token","from":"2026-12-01","to":"2020-12-01","season_name":"x","amount_token":5}""")]
    [InlineData(KeepEvent, """{"type":"rank_by_token","from":"soon","to":"later","season_name":"x","amount_token":5}""")]
    public void WhatNoSoundGameSendsIsRefused(string path, string body) => Assert.Equal(400, Send(path, Register("ann"), body).Status);
}
