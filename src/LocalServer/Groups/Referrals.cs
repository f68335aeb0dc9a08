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
    /// Notes who invited a player, which is possible once, and not with the player's own code. The noted code is good again, for a game
    /// that never got the answer.
    /// </summary>
    public static bool Enter(Store store, Account guest, string entered)
    {
        string code = entered.Trim().ToUpperInvariant();
        if (code.Length > 0 && code == guest.ReferredBy) return true;

        bool isKnown = store.Accounts.FindByCode(code) is not null
            || JsonReading.Content("referral-codes").Any(open => (string?)open == code);
        if (!isKnown || code == guest.ReferCode || guest.ReferredBy.Length > 0) return false;

        guest.ReferredBy = code;
        store.Accounts.Save(guest);
        return true;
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
        Enter(call.Store, call.Account, call.Body.Text("refer_code")) ? Reply.Ok() : Reply.Refuse(Refusal.NotAllowed);

    static Reply Count(Call call)
    {
        int guests = Math.Clamp((NoteDay(call) - FirstGuest + DaysBetween) / DaysBetween, 0, MostGuests);
        return Reply.Ok(new JsonObject { ["number"] = call.Store.Accounts.CountReferredBy(call.Account) + guests + call.Switches.ExtraReferrals });
    }
}
