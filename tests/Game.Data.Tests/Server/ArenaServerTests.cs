/*
 * Drives the local server's arena through its request paths: drawing rivals, reporting matches,
 * rankings, league changes, season prizes and attacks by the town. Enter creates a player with an
 * uploaded team; Draw must come before Fight, because a result counts just against a rival on the
 * player's current list. Small helpers turn the JSON answers into places, leagues and letters.
 * Tests move the shared Now forward, seven days to a season, and the next request then shows what
 * the change of season brought.
 */
using System.Text.Json.Nodes;
using Gildrun.LocalServer;
using Gildrun.LocalServer.People;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>The arena as the local server keeps it.</summary>
public sealed class ArenaServerTests : ServerTest
{
    const string Match = "/pvp/save-pvp-match", Ranking = "/pvp/current-ranking?type=current", Last = "/pvp/check-latest-ranking";
    /// <summary>
    /// New draws a list and stores it; List returns the stored one without drawing.
    /// </summary>
    const string List = "/pvp/get-list-competitor", New = "/pvp/get-random", History = "/pvp/match-history";
    const int Power = 250_000;

    /// <summary>
    /// Nine hours into a season, so a few days' steps stay inside it and seven days land at the
    /// same point of the next.
    /// </summary>
    public ArenaServerTests() => Now = Calendar.SeasonOf(130, 7).Start.AddHours(9);

    [Fact]
    public void TwoPlayersFightEachOtherAndReadItInTheirRecords()
    {
        string ann = Enter("ann"), bob = Enter("bob");
        // Nothing is on the list until the player draws.
        Assert.Empty(Rivals(ann));
        var rival = Draw(ann).Single(one => one.competitor_uid == "bob");
        Assert.Equal((Power, 0, 0), ((int)rival.total_power, rival.total_point, rival.is_fought));
        Assert.Equal("Knight", (string?)JsonNode.Parse(rival.arena_heros)?[0]?["name_code"]);
        Assert.Equal(("[1]", "[2]"), (rival.hero_bonuses, rival.player_upgrade));

        // The same result twice, a second one against a beaten rival, and one against nobody on the list.
        var won = new { competitor_uid = "bob", point = -999, is_win = 1, request_id = "run1" };
        // The order matters: the repeat carries the same request_id and is answered with 0 like
        // the first, while Fight sends no id and so counts as a new match against a rival already
        // beaten.
        Assert.Equal([0, 0, 2003, 2003], new[]
        {
            Code(Match, ann, won), Code(Match, ann, won), Fight(ann, "bob", isWin: true), Fight(ann, "town-0-0", isWin: true),
        });
        Assert.Equal(1, Rivals(ann).Single(one => one.competitor_uid == "bob").is_fought);
        // The repeat added nothing, and the -999 sent with the win was not used: the total is 30.
        Assert.Equal((30, 1), (Own(ann)?.total_point, Json.Read<GetArenaRecordData>(Data(History, ann).ToJsonString())!.list_attack.Count));
        // Being attacked does not enter a player in the ranking; he has to fight himself.
        Assert.Null(Own(bob));

        var attack = Data(History, ann)["list_attack"]!.AsArray().Single()!;
        var defence = Data(History, bob)["list_defense"]!.AsArray().Single()!;
        Assert.Equal((1, 30), ((int?)attack["is_win"], (int?)attack["point"]));
        // The defender sees the match from his side: lost, but at no cost in points, and with the
        // attacker's power.
        Assert.Equal((0, 0, Power), ((int?)defence["is_win"], (int?)defence["point"], (int?)defence["total_power"]));

        // The beaten one strikes back and loses: his total stays at 0, and he is ranked.
        Draw(bob);
        Assert.Equal(0, Fight(bob, "ann", isWin: false));
        Assert.Equal(0, Own(bob)?.total_point);
        Assert.Equal(0, (int?)Data(History, bob)["list_attack"]!.AsArray().Single()!["point"]);
        // A higher number is a lower place: 0 points rank behind 30.
        Assert.True(int.Parse(Own(bob)!.ranking) > int.Parse(Own(ann)!.ranking));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(56_000)]
    [InlineData(90_000)]
    [InlineData(600_000)]
    [InlineData(9_000_000)]
    public void AmongFiveRivalsAreAStrongerAndAWeakerOneAsFarAsThereAre(int power)
    {
        string ann = Enter("ann", power);
        HashSet<string> met = [];
        for (int turn = 0; turn < 10; turn++)
        {
            var rivals = Draw(ann);
            Assert.Equal(5, rivals.Select(rival => rival.competitor_uid).Distinct().Count());
            Assert.Equal(Json.Write(rivals), Json.Write(Rivals(ann)));
            met.UnionWith(rivals.Select(rival => rival.competitor_uid));
            // At the two extremes a stronger or a weaker rival may not exist, so the spread is not
            // checked there.
            if (power is 1 or 9_000_000) continue;

            var shares = rivals.Select(rival => rival.total_power / power).ToList();
            // Exactly one rival has at least 1.2 times the player's power and exactly one less
            // than 0.9, which leaves three close to equal.
            Assert.Equal((1, 1), (shares.Count(share => share >= 1.2), shares.Count(share => share < 0.9)));
        }
        // Ten draws of five give at most 50 names; more than 15 different ones show that the lists
        // change.
        Assert.True(met.Count > 15);
    }

    [Fact]
    public void RealPlayersTakeTurnsAndOnlyThoseWithAUsableTeam()
    {
        string ann = Enter("ann");
        foreach (string name in (string[])["bob", "cid", "dan"]) Enter(name);
        // Teams that cannot be used: no text, no JSON, no heroes, no list, a hero without a name,
        // and one with a doubled key. Their owners must not be drawn, and reading them must not
        // break the draw.
        string[] broken = ["", "no list", "[]", "{}", "[{}]", "[{\"name_code\":5,\"name_code\":6}]"];
        for (int number = 0; number < broken.Length; number++) Upload(Register($"eve{number}"), Power, broken[number]);

        var met = Enumerable.Range(0, 3).SelectMany(_ => Draw(ann)).Select(rival => rival.competitor_uid).Where(uid => !Town.IsResident(uid));
        // Three draws hold six real players in all, so each of the three comes exactly twice and
        // no eve appears.
        Assert.Equal(["bob", "bob", "cid", "cid", "dan", "dan"], met.Order());
    }

    [Fact]
    public void NobodyWhoHasLeftTheGameComesAsANewRival()
    {
        string ann = Enter("ann");
        Now = Now.AddDays(6);
        var met = Enumerable.Range(0, 30).SelectMany(_ => Draw(ann)).Select(rival => Town.Find(rival.competitor_uid, Now)).ToList();
        // The pattern also matches null, so a rival the town does not know fails as well as a
        // retired one.
        Assert.DoesNotContain(met, person => person is not { IsRetired: false });
    }

    [Fact]
    public void ThreeWeeksBringARiseAFallAndASeasonMissed()
    {
        string ann = Enter("ann");
        // Place 0 means there is no result from the season before.
        Assert.Equal(("gold", 0), Result(ann));

        // Five tickets a day, mostly won.
        for (int day = 0; day < 7; day++, Now = Now.AddDays(1))
        {
            // Moves the daily defeat to a different one of the five rivals, so no position on the
            // list is always won.
            int lost = day % 5;
            foreach (var (number, rival) in Draw(ann).Index())
                Fight(ann, rival.competitor_uid, isWin: number != lost, point: number == lost ? 10 : 20);
            Assert.InRange(int.Parse(Own(ann)!.ranking), 1, 20);
        }
        // The loop has stepped seven days, so this already asks about the next season: up from
        // gold to diamond.
        Assert.Equal("diamond", League(ann));
        // The new season starts without an entry until the first match.
        Assert.Null(Own(ann));
        Assert.Equal("gold", Result(ann).League);
        Assert.InRange(Result(ann).Place, 1, 20);

        // One match lost is the end of the list.
        Fight(ann, Draw(ann)[0].competitor_uid, isWin: false);
        Now = Now.AddDays(7);
        Assert.Equal("gold", League(ann));
        Assert.Equal("diamond", Result(ann).League);
        // A single defeat ends near the bottom, which costs the league just gained.
        Assert.InRange(Result(ann).Place, 80, 101);

        Now = Now.AddDays(7);
        // The season in between was missed, so there is no result, but the league stays.
        Assert.Equal(("gold", 0), Result(ann));
        Assert.Equal("gold", League(ann));
    }

    /// <summary>
    /// After one season the arena itself still shows the result, so no letter comes. From the
    /// second season on it no longer does, and one letter brings the prize, even after half a year.
    /// </summary>
    [Theory]
    [InlineData(7, true, 0)]
    [InlineData(7, false, 0)]
    [InlineData(14, false, 1)]
    [InlineData(180, false, 1)]
    public void ASeasonsPrizeComesByLetterOnceTheArenaNoLongerPaysIt(int daysAway, bool looksIn, int letters)
    {
        string ann = Enter("ann");
        Fight(ann, Draw(ann)[0].competitor_uid, isWin: true);
        int place = int.Parse(Own(ann)!.ranking);
        Assert.Empty(Letters(ann));

        Now = Now.AddDays(daysAway);
        // Letters are counted before Result is read, because reading the result settles the prize.
        Assert.Equal(letters, Letters(ann).Count);
        Assert.Equal(daysAway == 7, Result(ann).Place > 0);
        Assert.All(Letters(ann), letter => Assert.True(letter!["rewards"]!.AsArray().Count > 0 && place > 0));
        if (!looksIn) return;

        // The result was read a season ago, so the prize counts as received and no letter may
        // follow.
        Now = Now.AddDays(7);
        Assert.Empty(Letters(ann));
    }

    [Fact]
    public void WhoOnlySeesHisNewLeagueStillGetsTheLastSeasonsLetter()
    {
        string ann = Enter("ann");
        Fight(ann, Draw(ann)[0].competitor_uid, isWin: true);
        Now = Now.AddDays(7);
        // Looking at the ranking is not the same as reading the last result, so the prize stays
        // open and arrives a week later.
        League(ann);
        Assert.Empty(Letters(ann));

        Now = Now.AddDays(7);
        League(ann);
        Assert.Single(Letters(ann));
    }

    [Fact]
    public void APlayerBeginsEachSeasonAmongHisEquals()
    {
        Assert.Equal(["bronze", "bronze", "master", "master"],
            new[] { 60_000, 130_000, 700_000, 90_000_000 }.Select(power => League(Enter($"{power}", power))));

        string ann = Enter("ann", 90_000);
        Fight(ann, Draw(ann)[0].competitor_uid, isWin: true);
        // Power grown in mid-season leaves the league as it is; the next season places her by the
        // new power.
        Grow(ann, "ann", 700_000);
        Assert.Equal("bronze", League(ann));
        Now = Now.AddDays(7);
        Assert.Equal("master", League(ann));
        double[] best = [.. Json.Read<ArenaListRankingData>(Data(Ranking, ann).ToJsonString())!.serverRanking
            .Take(3).Select(one => (double)one.total_power)];
        // The leaders of the new league lie between half and double her 700,000.
        Assert.All(best, power => Assert.InRange(power, 350_000, 1_400_000));
    }

    [Fact]
    public void TheTownAttacksWhoTakesPart()
    {
        string ann = Enter("ann"), bob = Enter("bob");
        Draw(ann);
        // Bob is left out as the target, since her attack would otherwise show up among his
        // defences.
        Fight(ann, Rivals(ann).First(rival => rival.competitor_uid != "bob").competitor_uid, isWin: false);
        Assert.Empty(Defences(bob));
        var start = Now;
        // Reads the history once a day, as a player looking in daily would.
        for (int day = 0; day < 6; day++, Now = Now.AddDays(1)) Defences(ann);
        Assert.InRange(Defences(ann).Count, 10, 26);
        Assert.Empty(Defences(bob));
        Assert.All(Defences(ann), match => Assert.InRange((DateTime)match!["createdAt"]!, start, Now));
        // The bounds require victories as well as defeats among the defences.
        Assert.InRange(Defences(ann).Count(match => (int)match!["is_win"]! == 1), 2, 23);

        string before = Data(History, ann).ToJsonString();
        // Setting the clock back and reading again must neither remove recorded attacks nor add
        // new ones.
        Now = start.AddHours(1);
        Data(History, ann);
        Now = start.AddDays(3);
        Assert.Equal(before, Data(History, ann).ToJsonString());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void AmongAThousandPlayersTheArenaAnswersWithinTenMilliseconds(int yearsLater)
    {
        Now = Now.AddYears(yearsLater);
        // Worked out again after the jump in years, because the entries below are stored under the
        // season's number and her league.
        int season = Calendar.SeasonAt(Now, 7).Number;
        string ann = Enter("ann"), league = League(ann);
        AddPlayers(1000, (store, account, number) =>
        {
            (account.HasTeam, account.Power) = (true, Power);
            store.ShelfOf(account.Uid).Put("player_equipment_data", "", Snapshot(Power, """[{"name_code":"Knight"}]"""));
            var entry = store.Entries.FindOrNew($"arena {season} {league}", account.Uid, Now);
            (entry.Points, entry.Tie) = (number, number);
            store.Entries.Save(entry);
        });
        Fight(ann, Draw(ann)[0].competitor_uid, isWin: true);
        var rows = Data(Ranking, ann)["serverRanking"]!.AsArray();
        Assert.Equal(Enumerable.Range(1, 100).Select(place => $"{place}"), rows.Select(row => (string?)row?["ranking"]));
        // One win leaves her far below the hundred rows listed, yet her own place is still given.
        Assert.InRange(int.Parse(Own(ann)!.ranking), 900, 1100);

        foreach (string path in (string[])[Ranking, Last, List, New, History]) Assert.InRange(Milliseconds(() => Send(path, ann, null)), 0, 10);
    }

    /// <summary>
    /// Power is sent twice, once as game data and once with the team, because the server takes it
    /// through two separate requests.
    /// </summary>
    string Enter(string uid, int power = Power)
    {
        string token = Register(uid);
        Grow(token, uid, power);
        Upload(token, power, """[{"name_code":"Knight","level":9,"rarity":2}]""");
        return token;
    }

    void Grow(string token, string uid, int power) =>
        Code("/v2/game_data/update_game_data", token, new { uid, total_power = power, level = 30 });

    void Upload(string token, int power, string heroes) => Send("/v2/equip/update_data", token, Snapshot(power, heroes).ToJsonString());

    /// <summary>
    /// The heroes travel as text inside the JSON, which lets a test upload a team that cannot be
    /// parsed. The bonus and upgrade values differ, so a mix-up of the two would show.
    /// </summary>
    static JsonObject Snapshot(int power, string heroes) => new()
    {
        ["level"] = 30,
        ["total_power"] = power,
        ["arena_heros"] = heroes,
        ["hero_bonus"] = "[1]",
        ["player_upgrades"] = "[2]",
    };

    int Fight(string token, string rival, bool isWin, int point = 30) =>
        Code(Match, token, new { competitor_uid = rival, point, is_win = isWin ? 1 : 0 });

    List<ArenaCompetitorData> Draw(string token) => Json.Read<List<ArenaCompetitorData>>(Data(New, token).ToJsonString())!;

    List<ArenaCompetitorData> Rivals(string token) => Json.Read<List<ArenaCompetitorData>>(Data(List, token).ToJsonString())!;

    /// <summary>
    /// Null means that the player has no entry this season; more than one entry would throw.
    /// </summary>
    ArenaPlayerRankingData? Own(string token) =>
        Json.Read<ArenaListRankingData>(Data(Ranking, token).ToJsonString())!.playerRanking.SingleOrDefault();

    /// <summary>
    /// Filters by title so that other mail does not disturb the count.
    /// </summary>
    List<JsonNode?> Letters(string token) =>
        [.. Data("/mail/get_mail", token, new { }).AsArray().Where(letter => $"{letter?["title"]}" == "arena_season_title")];

    /// <summary>
    /// Gives an empty text instead of failing when the ranking names no league.
    /// </summary>
    string League(string token) => $"{Data(Ranking, token)["ranking"]?[0]?["name_code"]}";

    (string League, int Place) Result(string token)
    {
        var result = Json.Read<CheckRankingData>(Data(Last, token).ToJsonString())!;
        return (result.name_code, result.GetRank());
    }

    JsonArray Defences(string token) => Data(History, token)["list_defense"]!.AsArray();
}
