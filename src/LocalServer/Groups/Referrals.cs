using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Who joined by whose code. Those of content/server/referral-codes.json belong to no player and are always good.</summary>
static class Referrals
{
    public static Route[] Routes { get; } =
    [
        Route.Get("/v2/number-of-referred-success", Count),
        Route.Post("/v2/enter-referral-code", EnterOwn),
    ];

    /// <summary>Notes who invited a player, which is possible once, and not with the player's own code.</summary>
    public static bool Enter(Store store, Account guest, string entered)
    {
        string code = entered.Trim().ToUpperInvariant();
        bool isKnown = store.Accounts.FindByCode(code) is not null
            || JsonReading.Content("referral-codes").Any(open => (string?)open == code);
        if (!isKnown || code == guest.ReferCode || guest.ReferredBy.Length > 0) return false;

        guest.ReferredBy = code;
        store.Accounts.Save(guest);
        return true;
    }

    static Reply EnterOwn(Call call) =>
        Enter(call.Store, call.Account, call.Body.Text("refer_code")) ? Reply.Ok() : Reply.Refuse(Refusal.NotAllowed);

    static Reply Count(Call call) =>
        Reply.Ok(new JsonObject { ["number"] = call.Store.Accounts.CountReferredBy(call.Account) + call.Switches.ExtraReferrals });
}
