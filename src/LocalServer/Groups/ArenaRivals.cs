using Gildrun.LocalServer.People;

namespace Gildrun.LocalServer.Groups;

/// <summary>The five whom a player may fight, until he asks for others.</summary>
static class ArenaRivals
{
    const string Kind = "arena_rivals";
    const int Count = 5, MostPlayers = 2;

    /// <summary>Of the people who would do, one is drawn among so many who are nearest in power.</summary>
    const int Choice = 20;

    /// <summary>By how strong a rival is, beside the player: the three rewards of a match go by the same bounds.</summary>
    static readonly (double Least, int Count)[] s_Kinds = [(0, 1), (0.9, 3), (1.2, 1)];
    const int Near = 1;

    public static JsonArray Current(Call call) => Describe(call, Rivals(call.Records.Get(Kind)));

    /// <summary>Replaces the list. Real players come in turn, whatever their strength; the town fills up what is missing.</summary>
    public static JsonArray Draw(Call call)
    {
        var old = call.Records.Get(Kind);
        long number = old.Number("number") + 1;
        double own = Math.Max(call.Account.Power, 1);
        var players = call.Store.Accounts.NextWithTeam(old.Text("last_player"), call.Account, MostPlayers);

        var drawn = players.Select(player => (player.Uid, Share: player.Power / own)).ToList();
        int[] free = [.. s_Kinds.Select(kind => kind.Count)];
        foreach (var (_, share) in drawn) free[free[KindOf(share)] > 0 ? KindOf(share) : Near]--;

        var lot = new Lot(call.Account.Uid).Of("rivals", number);
        var town = ArenaSeason.At(call.Now).RivalsAt(call.Now)
            .Where(person => !Rivals(old).ContainsKey(person.Uid))
            .Select(person => (person.Uid, Share: person.Power / own))
            .OrderBy(person => Math.Abs(Math.Log(person.Share))).ToList();
        for (int kind = 0; kind < free.Length; kind++) Add(town.Where(person => KindOf(person.Share) == kind), free[kind]);
        Add(town.Except(drawn), Count - drawn.Count);

        var rivals = new JsonObject();
        foreach (var (uid, _) in drawn.OrderByDescending(rival => rival.Share)) rivals[uid] = 0;
        call.Records.Put(Kind, "", new JsonObject
        {
            ["number"] = number,
            ["last_player"] = players.LastOrDefault()?.Uid,
            ["rivals"] = rivals,
        });
        return Describe(call, rivals);

        void Add(IEnumerable<(string Uid, double)> people, int count) =>
            drawn.AddRange(people.Take(Choice).OrderBy(person => lot.Of(person.Uid).Share).Take(count).ToList());
    }

    /// <summary>Whether a match against that one counts: he is on the list, and was not beaten yet.</summary>
    public static bool Fight(Call call, string uid, bool isWin)
    {
        var list = call.Records.Get(Kind);
        if (!Rivals(list).ContainsKey(uid) || Rivals(list).Number(uid) > 0) return false;

        if (isWin)
        {
            list!["rivals"]![uid] = 1;
            call.Records.Put(Kind, "", list);
        }
        return true;
    }

    static JsonObject Rivals(JsonNode? list) => list?["rivals"] as JsonObject ?? [];

    static int KindOf(double share) => Array.FindLastIndex(s_Kinds, kind => share >= kind.Least);

    static JsonArray Describe(Call call, JsonObject rivals)
    {
        var season = ArenaSeason.At(call.Now);
        return rivals.Select(rival => Describe(call, season, rival.Key, rivals.Number(rival.Key))).OfType<JsonNode>().ToJsonArray();
    }

    // A real one whose newest team cannot be fought is left out.
    static JsonObject? Describe(Call call, ArenaSeason season, string uid, long isBeaten)
    {
        var person = Town.Find(uid, call.Now);
        var account = person is null ? call.Store.Accounts.Find(uid) : null;
        if (person is null && account is not { HasTeam: true }) return null;

        var rival = person is not null
            ? ArenaTeam.Describe(PublicView.Of(person), person.Team.ToSnapshot(person.Level))
            : ArenaTeam.Describe(PublicView.Of(account!), call.Store.ShelfOf(uid).Get(SyncWrites.Snapshot));
        rival["total_point"] = person is not null ? season.PointsOf(person) : season.Find(call.Store.Entries, uid).Entry?.Points ?? 0;
        rival["is_fought"] = isBeaten;
        return rival;
    }
}
