using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>The arena: its weeks and leagues, the rivals, the matches and their records.</summary>
static class Arena
{
    /// <summary>So many rise from a league at a season's end, and so many fall.</summary>
    const int Movers = 20;

    const int FirstLetterId = 2_013_000_000;

    /// <summary>Of the seasons that are over, those whose prize the game has not asked for.</summary>
    const string Unpaid = "arena prize";

    public static Route[] Routes { get; } =
    [
        Route.Get("/pvp/current-season", call => Reply.Ok(Describe(ArenaSeason.At(call.Now), isRunning: true))),
        Route.Get("/pvp/get-last-season", call => Reply.Ok(Describe(ArenaSeason.Before(call.Now), isRunning: false))),
        Route.Get("/pvp/current-ranking", call => Rank(call, ArenaSeason.At(call.Now))),
        Route.Get("/pvp/lastest-ranking", call => Rank(call, ArenaSeason.Before(call.Now))),
        Route.Get("/pvp/check-latest-ranking", TellLastPlace),
        Route.Get("/pvp/get-list-competitor", call => Reply.Ok(ArenaRivals.Current(call))),
        Route.Get("/pvp/get-random", call => Reply.Ok(ArenaRivals.Draw(call))),
        Route.Get("/pvp/match-history", call => Reply.Ok(ArenaRecords.Of(call))),
        Route.Post("/pvp/save-pvp-match", KeepMatch, Access.Hashed),
    ];

    /// <summary>
    /// Sends the prizes of the seasons before the last. That one's the game takes by itself, if its player looks into the arena before the
    /// next ends.
    /// </summary>
    public static void DeliverPrizes(Call call)
    {
        Calendar.Settle(call.Records, ArenaSeason.Contest, ArenaSeason.Days, call.Now, ended =>
        {
            RiseOrFall(call, new ArenaSeason(ended));
            Calendar.Enter(call.Records, Unpaid, ended);
        });
        Calendar.Settle(
            call.Records, Unpaid, ArenaSeason.Days, ArenaSeason.Before(call.Now).Span.Start, ended => SendPrize(call, new ArenaSeason(ended)));
    }

    static void SendPrize(Call call, ArenaSeason season)
    {
        if (StandingIn(call, season) is not var (league, place, _) || GameTables.ArenaPrize(league, place) is not { } prize) return;

        Mailbox.DeliverRewards(
            call.Records, FirstLetterId + season.Span.Number, "arena_season_title", $"arena_season_msg|{place}",
            prize.DeepClone().AsArray(), call.Now);
    }

    /// <summary>
    /// The player's league, after those seasons that have ended since he fought in them. Whoever belongs two leagues higher by his power
    /// begins the new one there, but nobody begins as a legend.
    /// </summary>
    static int LeagueOf(Call call)
    {
        DeliverPrizes(call);
        var season = ArenaSeason.At(call.Now);
        if (Calendar.HasEntered(call.Records, ArenaSeason.Contest, season.Span)) return call.Account.League;

        int equals = Math.Min(season.LeagueFor(call.Account.Power), GameTables.Leagues.Count - 2);
        if (equals > call.Account.League + 1) MoveTo(call, equals);
        return call.Account.League;
    }

    static void MoveTo(Call call, int league)
    {
        call.Account.League = Math.Clamp(league, 0, GameTables.Leagues.Count - 1);
        call.Store.Accounts.Save(call.Account);
    }

    static void RiseOrFall(Call call, ArenaSeason season)
    {
        if (StandingIn(call, season) is not var (league, place, players)) return;

        int step = place <= Movers ? 1 : place > players - Movers ? -1 : 0;
        MoveTo(call, league + step);
    }

    /// <returns>Where he stood in the end, and among how many; null for who did not fight.</returns>
    static (int League, int Place, int Players)? StandingIn(Call call, ArenaSeason season)
    {
        if (season.Find(call.Store.Entries, call.Account.Uid) is not (var league, { } entry)) return null;

        var ranking = season.RankingAt(call.Now, league, call.Store.Entries);
        return (league, ranking.NumberOf(entry), ranking.Count);
    }

    static Reply KeepMatch(Call call)
    {
        string rival = call.Body.Text("competitor_uid");
        bool isWin = call.Body.Number("is_win") > 0;
        long points = Math.Abs(Math.Clamp(call.Body.Number("point"), -GameTables.MostArenaPoints, GameTables.MostArenaPoints));
        if (!ArenaRivals.Fight(call, rival, isWin)) return Reply.Refuse(Refusal.NoRival);

        ArenaRecords.LetTownAttack(call);
        ArenaRecords.Add(call, rival, Math.Abs(Count(call, isWin ? points : -points)), isWin);
        return Reply.Ok();
    }

    /// <summary>Who reaches a total first stands before those who reach the same one later.</summary>
    /// <returns>By how much the total has changed, for nobody has less than nothing.</returns>
    static long Count(Call call, long points)
    {
        var season = ArenaSeason.At(call.Now);
        int league = LeagueOf(call);
        if (!Calendar.Enter(call.Records, ArenaSeason.Contest, season.Span)) return 0;

        var entry = call.Store.Entries.FindOrNew(season.Board(league), call.Account.Uid, call.Now);
        long total = Math.Max(0, entry.Points + points), change = total - entry.Points;
        if (entry.Tie == 0 || change != 0) (entry.Points, entry.Tie, entry.Changed) = (total, call.Now.Ticks, call.Now);
        call.Store.Entries.Save(entry);
        return change;
    }

    static Reply Rank(Call call, ArenaSeason season)
    {
        int current = LeagueOf(call);
        var (league, own) = season.Find(call.Store.Entries, call.Account.Uid);
        if (own is null) league = current;

        var ranking = season.RankingAt(call.Now, league, call.Store.Entries);
        var places = ranking.First().Select(place => Row(season, place)).ToJsonArray();
        return Reply.Ok(new JsonObject
        {
            ["playerRanking"] = OwnRows(call, season, ranking, own),
            ["ranking"] = new JsonArray(DescribeLeague(league)),
            ["page"] = 1,
            ["pageSize"] = Ranking.Length,
            ["totalItems"] = places.Count,
            ["totalPages"] = 1,
            ["serverRanking"] = places,
        });
    }

    /// <summary>The game asks for it to pay its prize, which then needs no letter.</summary>
    static Reply TellLastPlace(Call call)
    {
        int current = LeagueOf(call);
        Calendar.Settle(call.Records, Unpaid, ArenaSeason.Days, call.Now, _ => { });
        var season = ArenaSeason.Before(call.Now);
        var (league, own) = season.Find(call.Store.Entries, call.Account.Uid);
        var result = DescribeLeague(own is null ? current : league);
        result["playerUid"] = call.Account.Uid;
        foreach (string bound in (string[])["rank_min", "rank_max"]) result[bound] = result.Text(bound);
        result["ranking"] = $"{(own is null ? 0 : season.RankingAt(call.Now, league, call.Store.Entries).NumberOf(own))}";
        return Reply.Ok(result);
    }

    static JsonObject Describe(ArenaSeason season, bool isRunning) => new()
    {
        ["id"] = season.Span.Number,
        ["season_number"] = season.Span.Number,
        ["is_actived"] = isRunning ? 1 : 0,
        ["is_send_reward"] = isRunning ? 0 : 1,
        ["from"] = season.Span.Start,
        ["to"] = season.Span.End,
    };

    static JsonObject DescribeLeague(int league) => new()
    {
        ["id"] = league + 1,
        ["rank_name"] = GameTables.Leagues[league],
        ["name_code"] = GameTables.Leagues[league],
        ["is_actived"] = 1,
        ["rank_min"] = 1,
        ["rank_max"] = Ranking.Length,
    };

    static JsonArray OwnRows(Call call, ArenaSeason season, Ranking ranking, Entry? own) => own is null
        ? []
        : [Row(season, ranking.NumberOf(own), own.Points, PublicView.Of(call.Account), call.Account.Level, call.Account.Power)];

    static JsonObject Row(ArenaSeason season, Place place)
    {
        if (place.Player is { } player)
            return Row(season, place.Number, player.Points, PublicView.Of(player), player.Level, player.Power);

        var (person, points, _) = place.Town!;
        return Row(season, place.Number, points, PublicView.Of(person), person.Level, person.Power);
    }

    static JsonObject Row(ArenaSeason season, int place, long points, JsonObject player, int level, long power) => new()
    {
        ["id"] = place,
        ["pvp_season_id"] = season.Span.Number,
        ["playerUid"] = player.Text("uid"),
        ["game_id"] = player.Text("game_id"),
        ["total_point"] = points,
        ["username"] = player.Text("username"),
        ["level"] = level,
        ["total_power"] = power,
        ["ranking"] = $"{place}",
        ["avatar"] = player.Text("avatar"),
    };
}
