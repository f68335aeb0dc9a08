using System.Globalization;
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>
/// The boards of the small games and of the season events. A player's total is what his game last posted; how fast the town gathers
/// stands in content/server/boards.json.
/// </summary>
static class Rankings
{
    const int GameDays = 7, LongestEvent = 60, LongestName = 40;
    const string Day = "yyyy-MM-dd";
    const string Digging = "graveyard";
    const string ByToken = "rank_by_token", ByCoin = "rank_by_coin";

    public static Route[] Routes { get; } =
    [
        Route.Get("/ranking-event/ranking-mini-event", RankGame),
        Route.Post("/ranking-event/update-ranking-mini-event", KeepGameTotal),
        Route.Get("/ranking-event/ranking-season-event", RankEvent),
        Route.Post("/ranking-event/update-ranking-season-event", KeepEventTotal),
    ];

    static Reply RankGame(Call call)
    {
        var week = Calendar.SeasonAt(call.Now, GameDays);
        string type = GameType(call.Request.Query("type"));
        var ranking = RankingOf(call, BoardOf(type, week), type, week.Start, week.End);
        var own = call.Store.Entries.Find(BoardOf(type, week), call.Account.Uid);
        return Reply.Ok(new JsonObject
        {
            ["rank_server"] = ranking.First().Select(place => Row(place, type, "total")).ToJsonArray(),
            ["rank_user"] = OwnRows(call, ranking, own, type, row => row["total"] = own?.Points),
            ["ends_at"] = week.End,
        });
    }

    static Reply KeepGameTotal(Call call)
    {
        string type = GameType(call.Body.Text("type"));
        var week = Calendar.SeasonAt(call.Now, GameDays);
        Keep(call, BoardOf(type, week), "total", before: type == Digging ? TotalBefore(call, week) : 0);
        return Reply.Ok();
    }

    /// <summary>The digging board reports all that its player ever dug; a week counts from what he had before it.</summary>
    static long TotalBefore(Call call, Season week)
    {
        var (entries, uid) = (call.Store.Entries, call.Account.Uid);
        string board = $"{Digging} before {week.Number}";
        var ever = entries.FindOrNew($"{Digging} ever", uid, call.Now);
        bool isFirst = entries.Find(board, uid) is null;
        var start = entries.FindOrNew(board, uid, call.Now);
        if (isFirst)
        {
            start.Points = ever.Points;
            entries.Save(start);
        }
        (ever.Points, ever.Created) = ((long)call.Body.Within("total", 0, int.MaxValue), call.Now);
        entries.Save(ever);
        return start.Points;
    }

    static Reply RankEvent(Call call)
    {
        var festival = Festival.Read(call.Request.Query);
        var ranking = RankingOf(call, festival.Board(festival.Type), festival.Type, festival.From, festival.To.AddDays(1));
        var tokens = call.Store.Entries.Find(festival.Board(ByToken), call.Account.Uid);
        var coins = call.Store.Entries.Find(festival.Board(ByCoin), call.Account.Uid);
        var list = ranking.First().Select(place => Row(place, festival.Type, AmountOf(festival.Type))).ToJsonArray();
        return Reply.Ok(new JsonObject
        {
            ["rankByToken"] = festival.Type == ByToken ? list : new JsonArray(),
            ["rankByCoin"] = festival.Type == ByCoin ? list : new JsonArray(),
            ["rankByUser"] = OwnRows(call, ranking, festival.Type == ByToken ? tokens : coins, festival.Type, row =>
            {
                row["amount_token"] = tokens?.Points ?? 0;
                row["amount_coin"] = coins?.Points ?? 0;
            }),
        });
    }

    static Reply KeepEventTotal(Call call)
    {
        var festival = Festival.Read(call.Body.Text);
        if (!festival.IsThat(TimeAndTables.Festival(call))) throw new BadRequestException("No festival has these dates now");

        _ = call.Body.Words("season_name", LongestName);
        Keep(call, festival.Board(festival.Type), AmountOf(festival.Type));
        return Reply.Ok();
    }

    /// <summary>Whoever reached a total first stands before those who reach the same one later.</summary>
    static void Keep(Call call, string board, string member, long before = 0)
    {
        long total = Math.Max(0, (long)call.Body.Within(member, 0, int.MaxValue) - before);
        var entry = call.Store.Entries.FindOrNew(board, call.Account.Uid, call.Now);
        if (entry.Points == total) return;

        (entry.Points, entry.Tie, entry.Changed) = (total, call.Now.Ticks, call.Now);
        call.Store.Entries.Save(entry);
    }

    static Ranking RankingOf(Call call, string board, string type, DateTime start, DateTime end)
    {
        double measure = Boards.First(row => row.Text("type") == type).Amount("a_day");
        var people = Town.At(call.Now < end ? call.Now : end.AddTicks(-1));
        var results = people.Select(person => new Result(person, (long)(person.WorkSince(start) * measure), Tie: 0));
        return new Ranking(call.Store.Entries, board, results);
    }

    static JsonArray OwnRows(Call call, Ranking ranking, Entry? own, string type, Action<JsonObject> addTotals)
    {
        if (ranking.NumberOf(own) is not (> 0 and var place)) return [];

        var row = Row(place, PublicView.Of(call.Account), type);
        addTotals(row);
        return [row];
    }

    static JsonObject Row(Place place, string type, string amount)
    {
        var row = Row(place.Number, place.Player is { } player ? PublicView.Of(player) : PublicView.Of(place.Town!.Person), type);
        row[amount] = place.Player?.Points ?? place.Town!.Points;
        return row;
    }

    static JsonObject Row(int place, JsonObject player, string type) => new()
    {
        ["rank_number"] = $"{place}",
        ["username"] = player["username"]?.DeepClone(),
        ["playerUid"] = player["uid"]?.DeepClone(),
        ["game_id"] = player["game_id"]?.DeepClone(),
        ["avatar"] = player["avatar"]?.DeepClone(),
        ["type"] = type,
    };

    static JsonArray Boards => JsonReading.Content("boards");

    static string AmountOf(string type) => type == ByToken ? "amount_token" : "amount_coin";

    static string BoardOf(string type, Season week) => $"{type} {week.Number}";

    static string GameType(string type)
    {
        bool isGame = type is not (ByToken or ByCoin) && Boards.Any(row => row.Text("type") == type);
        return isGame ? type : throw new BadRequestException("No such game");
    }

    /// <summary>One season event, by what is counted and by its dates.</summary>
    readonly record struct Festival(string Type, DateTime From, DateTime To)
    {
        public static Festival Read(Func<string, string> member)
        {
            var festival = new Festival(member("type"), ReadDay(member("from")), ReadDay(member("to")));
            bool isSound = festival.Type is ByToken or ByCoin && (festival.To - festival.From).TotalDays is >= 0 and <= LongestEvent;
            return isSound ? festival : throw new BadRequestException("No such event");
        }

        /// <summary>Whether it has the dates of a festival's row.</summary>
        public bool IsThat(JsonNode? row) => row.Text("start_date").StartsWith($"{From:yyyy-MM-dd}", StringComparison.Ordinal)
            && row.Text("end_date").StartsWith($"{To:yyyy-MM-dd}", StringComparison.Ordinal);

        public string Board(string type) => $"{type} {From:yyyyMMdd} {To:yyyyMMdd}";

        static DateTime ReadDay(string text) => DateOnly.TryParseExact(text, Day, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? day.ToDateTime(default, DateTimeKind.Utc)
            : throw new BadRequestException("No day");
    }
}
