using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Who joined by whose code. Those of content/server/referral-codes.json belong to no player and are always good.</summary>
static class Referrals
{
    const string Days = "days_played";

    /// <summary>One of the town joins by a player's code on the second day on which he plays, and on every fourth after it.</summary>
    const int FirstGuest = 2, DaysBetween = 4, MostGuests = 20;

    public static Route[] Routes { get; } =
    [
        Route.Get("/v2/number-of-referred-success", Count),
        Route.Post("/v2/enter-referral-code", EnterOwn),
    ];

    /// <summary>
    /// Notes who invited a player, which is possible once, and neither with the player's own code nor with that of anybody who came by
    /// him. The noted code is good again, for a game that never got the answer.
    /// </summary>
    /// <returns>Why it is refused, or null.</returns>
    public static Refusal? Enter(Store store, Account guest, string entered)
    {
        string code = entered.Trim().ToUpperInvariant();
        if (code.Length > 0 && code == guest.ReferredBy) return null;

        var host = store.Accounts.FindByCode(code);
        bool isKnown = host is not null || JsonReading.Content("referral-codes").Any(open => (string?)open == code);
        if (!isKnown || guest.ReferredBy.Length > 0) return Refusal.NotAllowed;
        if (host?.Uid == guest.Uid) return Refusal.Oneself;
        if (CameBy(store, host, guest)) return Refusal.OwnGuest;

        guest.ReferredBy = code;
        store.Accounts.Save(guest);
        return null;
    }

    /// <summary>Whether somebody is that player, or was invited by him, or by one whom he has invited, and so on.</summary>
    static bool CameBy(Store store, Account? guest, Account host)
    {
        HashSet<string> seen = [];
        for (var at = guest; at is not null && seen.Add(at.Uid); at = store.Accounts.FindByCode(at.ReferredBy))
        {
            if (at.Uid == host.Uid) return true;
        }
        return false;
    }

    /// <summary>Counts the days, by the player's own calendar, on which he plays.</summary>
    public static int NoteDay(Call call)
    {
        var noted = call.Records.Get(Days);
        int count = (int)noted.Number("count");
        string today = $"{call.LocalNow:yyyy-MM-dd}";
        if (string.CompareOrdinal(today, noted.Text("last")) <= 0) return count;

        call.Records.Put(Days, "", new JsonObject { ["count"] = ++count, ["last"] = today });
        return count;
    }

    static Reply EnterOwn(Call call) =>
        Enter(call.Store, call.Account, call.Body.Text("refer_code")) is { } refusal ? Reply.Refuse(refusal) : Reply.Ok();

    static Reply Count(Call call)
    {
        int guests = Math.Clamp((NoteDay(call) - FirstGuest + DaysBetween) / DaysBetween, 0, MostGuests);
        return Reply.Ok(new JsonObject { ["number"] = call.Store.Accounts.CountReferredBy(call.Account) + guests + call.Switches.ExtraReferrals });
    }
}
