/*
 * Plays the endless mode through the local server's endpoints and checks the JSON that comes back.
 * The constructor sets the clock Now, and the tests move it to cross from one 14-day season into
 * another, so what a request does depends on where Now stands when it is sent. Register gives the
 * token for later requests, Own reads the player's place in the current season, and Letters picks
 * the season's prizes out of the mail. AddRun alone writes to the store directly.
 */
using System.Text.Json.Nodes;
using Gildrun.LocalServer;
using Gildrun.LocalServer.Storage;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>Endless mode as the local server keeps it.</summary>
public sealed class EndlessServerTests : ServerTest
{
    const string Match = "/endless-mode/create-endless-mode-match";
    const string Ranking = "/endless-mode/current-ranking";

    static readonly object s_Team = new
    {
        team_formation = new[] { new { name_code = "Witch", level = 20, evolve = 2 } },
        weapon = new { name_code = "Crossbow", level = 12, rarity = 3 },
    };

    /// <summary>
    /// Three days into season 80. Adding 14 days lands in season 81, and adding 180 lands on day
    /// 183, just inside season 93, which starts on day 182.
    /// </summary>
    public EndlessServerTests() => Now = Calendar.SeasonOf(80, 14).Start.AddDays(3);

    [Fact]
    public void ASeasonHasRulesThatFollowFromItsNumber()
    {
        string ann = Register("ann");
        HashSet<string> rules = [];
        for (int season = 80; season < 110; season++, Now = Now.AddDays(14))
        {
            var info = Json.Read<EndlessSeasonInfoData>(Data("/endless-mode/current-season", ann).ToJsonString())!;
            var bans = info.data!.perk_ban.Split(',').Select(Enum.Parse<Gildrun.Data.PerkType>).ToList();
            Assert.Equal((season, DateTimeKind.Utc, 14), (info.season_number, info.end_date.Kind, (info.end_date - info.start_date).Days));
            Assert.InRange(bans.Distinct().Count(), 2, 4);
            Assert.InRange(info.data.perk_limit, 4, 6);
            rules.Add(info.data.perk_ban);
        }
        // Of the thirty ban lists, at most five may repeat an earlier one.
        Assert.InRange(rules.Count, 25, 30);
    }

    [Fact]
    public void OnlyTheOwnerChangesATeamAndOnlyTheBestRunCounts()
    {
        string ann = Register("ann");
        string bob = Register("bob");
        Assert.Null(Data("/endless-mode/detail", ann)["data"]);
        var first = Data("/endless-mode/create", ann, s_Team);
        Now = Now.AddHours(1);
        Assert.Equal(first.ToJsonString(), Data("/endless-mode/create", ann, s_Team).ToJsonString());

        string edit = $"/endless-mode/edit/{first["id"]}";
        // Somebody else's team gets the same answer as an id that does not exist, 2; the owner
        // gets 0.
        Assert.Equal([2, 2, 0], new[] { Code(edit, bob, s_Team), Code("/endless-mode/edit/-1", ann, s_Team), Code(edit, ann, s_Team) });
        Assert.Equal("0", (string?)Own(ann)?["ranking"]);
        Assert.Null(Own(bob));

        // The higher floor counts first, then the shorter time: 9 in 100 loses to 12 in 900.5, 12
        // in 1200 changes nothing, and 12 in 880 wins. Runs that do not improve the entry are
        // answered with 0 as well.
        foreach (var (floor, time) in ((int, double)[])[(12, 900.5), (9, 100), (12, 1200), (12, 880)])
            Assert.Equal(0, Code(Match, ann, new { floor, time_play = time }));
        Assert.Equal((12, 880), ((int?)Own(ann)?["floor"], (double?)Own(ann)?["time_play"]));
        Assert.Equal("Witch", (string?)Own(ann)?["team_formation"]?[0]?["name_code"]);
    }

    [Theory]
    [InlineData(Match, """{"floor":-1,"time_play":5}""")]
    [InlineData(Match, """{"floor":1e9,"time_play":5}""")]
    [InlineData(Match, """{"floor":5,"time_play":"NaN"}""")]
    [InlineData("/endless-mode/create", """{"team_formation":[{"name_code":"Witch","level":1e9,"evolve":1}]}""")]
    [InlineData("/endless-mode/create", """{"team_formation":[{"name_code":"","level":1,"evolve":1}]}""")]
    [InlineData("/endless-mode/create", """{"team_formation":[{},{},{},{},{}]}""")]
    public void WhatNoSoundGameSendsIsRefused(string path, string body)
    {
        string ann = Register("ann");
        Assert.Equal(400, Send(path, ann, body).Status);
        Assert.Null(Data("/endless-mode/detail", ann)["data"]);
    }

    [Fact]
    public void EachSeasonsPrizeComesOnceHoweverTheClockMoves()
    {
        string ann = Register("ann");
        Code(Match, ann, new { floor = 1000, time_play = 60 });
        Assert.Equal("1", (string?)Own(ann)?["ranking"]);
        Assert.Empty(Letters(ann));

        // Home again after half a year; the letter names the place in the season that was played.
        Now = Now.AddDays(180);
        // Asking for the mail is the only request since the clock moved, so that alone must bring
        // the prize. The seasons skipped in between bring none.
        Assert.Equal("endless_season_msg|1", (string?)Assert.Single(Letters(ann))?["content"]);
        Assert.Equal(500, (int?)Letters(ann)[0]?["gift"]?["ruby"]);
        Code(Match, ann, new { floor = 3, time_play = 60 });

        // The clock is set back into the first season, which stays closed.
        Now = Now.AddDays(-180);
        Code(Match, ann, new { floor = 999, time_play = 1 });
        Assert.Equal(60, (double?)Own(ann)?["time_play"]);
        Assert.Single(Letters(ann));

        // Day 3 plus 194 is day 197, one day into season 94. The run of 3 floors from season 93 is
        // paid now, and a second look at the mail must not pay it again.
        Now = Now.AddDays(194);
        Assert.Equal(2, Letters(ann).Count);
        Assert.Equal(2, Letters(ann).Count);
        Assert.NotEqual("endless_season_msg|1", (string?)Letters(ann)[1]?["content"]);
    }

    [Fact]
    public void ARunThatArrivesLateCountsForItsOwnSeason()
    {
        string ann = Register("ann");
        Code("/endless-mode/create", ann, s_Team);
        Now = Now.AddDays(14);
        Assert.Empty(Letters(ann));
        // Season 80 has just ended and still takes its run, while the 40 floors sent for season 5
        // do not show: the recent ranking holds 30, and only then is there a letter.
        Code(Match, ann, new { floor = 40, time_play = 60, season_id = 5 });
        Code(Match, ann, new { floor = 30, time_play = 60, season_id = 80 });
        Assert.Null(Own(ann));
        Assert.Equal(30, (int?)Data("/endless-mode/most-recent-ranking", ann)["user_ranking"]?["floor"]);
        Assert.Single(Letters(ann));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void AmongAThousandPlayersARankingIsThereWithinTenMilliseconds(int yearsLater)
    {
        Now = Now.AddYears(yearsLater);
        AddPlayers(1000, AddRun);
        string ann = Register("ann");
        // One floor is the lowest that AddRun gives, and the time is long, so Ann lands behind the
        // thousand and outside the hundred rows. Her place is therefore read from user_ranking.
        Code(Match, ann, new { floor = 1, time_play = 100_000 });

        var rows = Data(Ranking, ann)["season_ranking"]!.AsArray();
        Assert.Equal(100, rows.Count);
        Assert.Equal(Enumerable.Range(1, 100).Select(place => $"{place}"), rows.Select(row => (string?)row?["ranking"]));
        Assert.True(rows.Select(row => (int)row!["floor"]!).SequenceEqual(rows.Select(row => (int)row!["floor"]!).OrderDescending()));
        Assert.InRange(rows.Count(row => $"{row?["playerUid"]}".StartsWith("town-")), 10, 90);
        Assert.InRange(int.Parse($"{Own(ann)?["ranking"]}"), 1000, 2201);
        Assert.DoesNotContain("email", rows.ToJsonString());

        Assert.InRange(Milliseconds(() => Send(Ranking, ann, null)), 0, 10);
    }

    /// <summary>Each has run as high as some of the town.</summary>
    void AddRun(Store store, Account account, int number)
    {
        // This goes past the endpoints, so the key must be the one the server reads for the season
        // of Now, and Now has to be set before. Points run from 1 to 25: number 30 gets 6.
        var entry = store.Entries.FindOrNew($"endless {Calendar.SeasonAt(Now, 14).Number}", account.Uid, Now);
        (entry.Points, entry.Tie, entry.Details) = (1 + number % 25, number, Json.Write(s_Team));
        store.Entries.Save(entry);
    }

    JsonNode? Own(string token) => Data(Ranking, token)["user_ranking"];

    List<JsonNode?> Letters(string token) =>
        [.. Data("/mail/get_mail", token, new { }).AsArray().Where(letter => $"{letter?["title"]}" == "endless_season_title")];
}
