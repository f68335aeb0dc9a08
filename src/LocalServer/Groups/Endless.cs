using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Endless mode: a season's rules, the players' teams, the best run of each, the ranking and its prizes.</summary>
static class Endless
{
    const int LargestTeam = 4, HighestLevel = 1000, HighestFloor = 1000, LongestName = 40;
    const double LongestRun = 1_000_000;

    /// <summary>After so many more seasons, a run that waited on a device is forgotten.</summary>
    const int LatestRun = 6;

    // Each contest's letters have numbers of their own, above those of the gifts that follow purchases.
    const int FirstLetterId = 2_000_000_000;

    public static Route[] Routes { get; } =
    [
        Route.Get("/endless-mode/current-season", call => Reply.Ok(EndlessAnswers.Describe(EndlessSeason.At(call.Now)))),
        Route.Get("/endless-mode/detail", Detail),
        Route.Post("/endless-mode/create", Create, Access.Hashed),
        Route.Post($"/endless-mode/edit/{Route.Id}", Edit, Access.Hashed),
        SyncWrites.Write("/endless-mode/create-endless-mode-match", KeepMatch),
        SyncWrites.Write("/v2/endless/record_endless", KeepMatch),
        Route.Get("/endless-mode/current-ranking", call => Rank(call, EndlessSeason.At(call.Now))),
        Route.Get("/endless-mode/most-recent-ranking", RankLastSeason),
        Route.Get("/v2/endless/get_rank", TellPlace),
    ];

    /// <summary>Sends the prizes of the seasons that have ended since the player took part.</summary>
    public static void DeliverPrizes(Call call) => Calendar.Settle(
        call.Records, EndlessSeason.Contest, EndlessSeason.Days, call.Now, season => SendPrize(call, new EndlessSeason(season)));

    static void SendPrize(Call call, EndlessSeason season)
    {
        int place = season.RankingAt(call.Now, call.Store.Entries).NumberOf(call.Store.Entries.Find(season.Board, call.Account.Uid));
        if (place == 0) return;

        var prize = Prizes.For(EndlessSeason.Contest, place);
        Mailbox.DeliverGift(
            call.Records, FirstLetterId + season.Number, "endless_season_title", $"endless_season_msg|{place}", prize, call.Now);
    }

    static Reply Detail(Call call)
    {
        DeliverPrizes(call);
        var season = EndlessSeason.At(call.Now);
        var entry = call.Store.Entries.Find(season.Board, call.Account.Uid);
        return Reply.Ok(new JsonObject { ["data"] = entry is null ? null : EndlessAnswers.Describe(season, entry) });
    }

    /// <summary>Whoever opens the mode enters the running season. Again, he gets the same entry, with the team that he has now.</summary>
    static Reply Create(Call call)
    {
        DeliverPrizes(call);
        var season = EndlessSeason.At(call.Now);
        var entry = call.Store.Entries.FindOrNew(season.Board, call.Account.Uid, call.Now);
        KeepTeam(call, season, entry);
        return Reply.Ok(EndlessAnswers.Describe(season, entry));
    }

    static Reply Edit(Call call)
    {
        var season = EndlessSeason.At(call.Now);
        var entry = call.Store.Entries.Find(season.Board, call.Account.Uid);
        if (entry is null || call.Id != $"{EndlessAnswers.IdOf(entry)}") return Reply.Refuse(Refusal.NotAllowed);

        KeepTeam(call, season, entry);
        return Reply.Ok();
    }

    static void KeepTeam(Call call, EndlessSeason season, Entry entry)
    {
        string team = ReadTeam(call.Body).ToJsonString();
        if (Calendar.IsSettled(call.Records, EndlessSeason.Contest, season.Span)) return;

        if (entry.Details != team) entry.Changed = call.Now;
        entry.Details = team;
        call.Store.Entries.Save(entry);
    }

    static JsonObject ReadTeam(JsonObject body)
    {
        var heroes = body["team_formation"] as JsonArray ?? [];
        if (heroes.Count > LargestTeam) throw new BadRequestException("The team is too large");

        return new JsonObject
        {
            ["team_formation"] = heroes.Select(hero => Thing(hero, "evolve")).ToJsonArray(),
            ["weapon"] = body["weapon"] is JsonObject { Count: > 0 } weapon ? Thing(weapon, "rarity") : null,
        };

        static JsonObject Thing(JsonNode? thing, string grade) => new()
        {
            ["name_code"] = thing.Words("name_code", LongestName),
            ["level"] = (int)thing.Within("level", 0, HighestLevel),
            [grade] = (int)thing.Within(grade, 0, HighestLevel),
        };
    }

    /// <summary>
    /// Only the best run of a season counts: the highest floor, then the least time. One that waited on the device names its season. With
    /// the first run he takes part: a season settled before would leave a run that is still on its way without a prize.
    /// </summary>
    static void KeepMatch(Call call)
    {
        int floor = (int)call.Body.Within("floor", 0, HighestFloor);
        long time = (long)(call.Body.Within("time_play", 0, LongestRun) * 1000);
        var season = EndlessSeason.At(call.Now);
        if (call.Body.Number("season_id") is > 0 and var named && named < season.Number) season = EndlessSeason.Of((int)named);
        if (EndlessSeason.At(call.Now).Number - season.Number > LatestRun) return;

        var entry = call.Store.Entries.FindOrNew(season.Board, call.Account.Uid, call.Now);
        bool isBetter = floor > entry.Points || floor == entry.Points && time < entry.Tie;
        if (!isBetter || !Calendar.Enter(call.Records, EndlessSeason.Contest, season.Span)) return;

        (entry.Points, entry.Tie, entry.Changed) = (floor, time, call.Now);
        call.Store.Entries.Save(entry);
    }

    static Reply RankLastSeason(Call call)
    {
        int last = EndlessSeason.At(call.Now).Number - 1;
        return Rank(call, EndlessSeason.Of(Math.Max(last, 1)));
    }

    static Reply Rank(Call call, EndlessSeason season)
    {
        DeliverPrizes(call);
        var ranking = season.RankingAt(call.Now, call.Store.Entries);
        var own = call.Store.Entries.Find(season.Board, call.Account.Uid);
        return Reply.Ok(new JsonObject
        {
            ["season_number"] = season.Number,
            ["season_ranking"] = ranking.First().Select(place => EndlessAnswers.Row(season, place)).ToJsonArray(),
            ["user_ranking"] = own is null ? null : EndlessAnswers.Row(season, ranking.NumberOf(own), own, PublicView.Of(call.Account)),
        });
    }

    static Reply TellPlace(Call call)
    {
        var season = EndlessSeason.At(call.Now);
        var own = call.Store.Entries.Find(season.Board, call.Account.Uid);
        return Reply.Ok(new JsonObject { ["rank"] = season.RankingAt(call.Now, call.Store.Entries).NumberOf(own) });
    }
}
