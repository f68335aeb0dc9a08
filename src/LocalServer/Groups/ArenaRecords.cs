using Gildrun.LocalServer.People;

namespace Gildrun.LocalServer.Groups;

/// <summary>Each player's last matches: those that he began, and those in which his team was attacked.</summary>
static class ArenaRecords
{
    const string Kind = "arena_records", Attacks = "list_attack", Defences = "list_defense";
    const int MostKept = 30;
    const int FewestAttacks = 2, MostAttacks = 4;

    /// <summary>The people attack somebody who is about as strong as they are.</summary>
    const int Choice = 40;

    /// <summary>How much power decides: with a quarter more of it, one wins 7 matches of 10.</summary>
    const double Weight = 4;

    public static JsonNode Of(Call call)
    {
        LetTownAttack(call);
        return Read(call, call.Account.Uid);
    }

    /// <summary>Notes a match for its player, and for the rival if he is a real one.</summary>
    public static void Add(Call call, string rival, long points, bool isWin)
    {
        var (uid, now) = (call.Account.Uid, call.Now);
        if (Town.Find(rival, now) is { } person)
        {
            Add(call, uid, Attacks, Row(PublicView.Of(person), person.Power, isWin, points, now));
        }
        else if (call.Store.Accounts.Find(rival) is { } account)
        {
            Add(call, uid, Attacks, Row(PublicView.Of(account), account.Power, isWin, points, now));
            Add(call, rival, Defences, Row(PublicView.Of(call.Account), call.Account.Power, !isWin, 0, now));
        }
    }

    /// <summary>Works out who of the town has attacked the player since he last asked. Before his first match of a season nobody does.</summary>
    public static void LetTownAttack(Call call)
    {
        var (from, to) = Doings.Due(call.Records, "duels", call.Now);
        var attacks = AttacksBetween(new Lot(call.Account.Uid), from, to)
            .Where(attack => Calendar.HasEntered(call.Records, ArenaSeason.Contest, Calendar.SeasonAt(attack.Moment, ArenaSeason.Days)))
            .ToList();
        if (attacks.Count == 0) return;

        double own = Math.Max(call.Account.Power, 1);
        Person[] near = [.. ArenaSeason.At(call.Now).People.OrderBy(person => Math.Abs(Math.Log(person.Power / own))).Take(Choice)];
        foreach (var (moment, lot) in attacks)
        {
            var attacker = lot.Of("who").Pick(near).At(moment);
            bool isRepelled = lot.Of("result").Share < 1 / (1 + Math.Pow(attacker.Power / own, Weight));
            Add(call, call.Account.Uid, Defences, Row(PublicView.Of(attacker), attacker.Power, isRepelled, 0, moment));
        }
    }

    static IEnumerable<(DateTime Moment, Lot Lot)> AttacksBetween(Lot player, DateTime from, DateTime to)
    {
        const int DaysSeconds = 24 * 60 * 60;
        var days = player.Of("attacked on day");
        for (var day = from.Date; day <= to; day = day.AddDays(1))
        {
            var today = days.At(day.Ticks / TimeSpan.TicksPerDay);
            int count = FewestAttacks + today.Of("how often").Below(MostAttacks - FewestAttacks + 1);
            for (int number = 0; number < count; number++)
            {
                var attack = today.Of("attack", number);
                var moment = day.AddSeconds(attack.Of("when").Below(DaysSeconds));
                if (moment > from && moment <= to) yield return (moment, attack);
            }
        }
    }

    static void Add(Call call, string uid, string list, JsonObject match)
    {
        var records = Read(call, uid);
        var matches = records[list]!.AsArray().Select(old => old!.DeepClone()).Append(match);

        // A clock that was set back brings the same moments again.
        records[list] = matches.DistinctBy(old => (old.Text("createdAt"), old.Text("username")))
            .OrderBy(old => old.Text("createdAt"), StringComparer.Ordinal).TakeLast(MostKept).ToJsonArray();
        call.Store.Shared.Put(Kind, uid, records);
    }

    // Others write into them too, so they do not stand among the player's own records.
    static JsonNode Read(Call call, string uid) =>
        call.Store.Shared.Get(Kind, uid) ?? new JsonObject { [Attacks] = new JsonArray(), [Defences] = new JsonArray() };

    static JsonObject Row(JsonObject player, long power, bool isWin, long points, DateTime moment) => new()
    {
        ["avatar"] = player.Text("avatar"),
        ["username"] = player.Text("username"),
        ["is_win"] = isWin ? 1 : 0,
        ["total_power"] = power,
        ["point"] = points,
        ["createdAt"] = $"{moment:O}",
    };
}
