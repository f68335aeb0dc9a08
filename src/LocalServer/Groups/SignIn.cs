using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>
/// Binds social identities to accounts. With no provider to ask, an identity is proven by the token that it first came with.
/// </summary>
static class SignIn
{
    const string Identities = "identity";

    /// <summary>What the player wants when the identity belongs to another account.</summary>
    enum Choice
    {
        KeepThisDevice = 1,
        TakeThatAccount = 2,
    }

    public static Route[] Routes { get; } =
    [
        Route.Post("/auth/login_firebase", call => Enter(call, (Choice)call.Body.Number("update_type")), Access.Anybody),
        Route.Post("/auth/login_firebase_first", call => Enter(call, Choice.TakeThatAccount), Access.Anybody),
    ];

    static Reply Enter(Call call, Choice choice)
    {
        if (call.Body.Text("f_user_id").Length == 0 || call.Body.Text("ftoken").Length == 0) return Reply.Refuse(Refusal.WrongIdentity);

        var accounts = call.Store.Accounts;
        var identity = call.Store.Shared.Get(Identities, call.Body.Text("f_user_id"));
        if (identity is not null && identity.Text("proof") != Proof(call)) return Reply.Refuse(Refusal.WrongIdentity);

        var own = call.Session is null ? null : call.Account;
        if (accounts.Find(identity.Text("uid")) is not { } bound)
            return Bind(call, own ?? accounts.Create(Guid.NewGuid().ToString(), call.Now));
        if (bound.Uid == own?.Uid || choice == Choice.TakeThatAccount) return Bind(call, bound);
        if (choice != Choice.KeepThisDevice) return Reply.Refuse(Refusal.OnAnotherDevice, Summary(call.Store.ShelfOf(bound.Uid)));
        if (own is null) return Reply.Refuse(Refusal.NoPlayer);

        // The device's rows carry its own player id, so the identity moves to them; the other account's devices are told to sign in again.
        bound.IsReplaced = true;
        accounts.Save(bound);
        return Bind(call, own);
    }

    static Reply Bind(Call call, Account account)
    {
        string id = call.Body.Text("f_user_id");
        call.Store.Shared.Put(Identities, id, new JsonObject { ["uid"] = account.Uid, ["proof"] = Proof(call) });

        account.Merge(new JsonObject
        {
            ["auth_id"] = id,
            ["email"] = call.Body.Text("email"),
            ["avatar"] = call.Body.Text("avatar_url"),
        });
        if (account.Name == Account.GuestName) call.Store.Accounts.TryName(account, call.Body.Text("username"));
        account.IsClaimed = true;
        account.IsReplaced = false;
        call.Store.Accounts.Save(account);

        bool isOwn = call.Session?.Uid == account.Uid;
        return Reply.Ok(new JsonObject
        {
            ["need_reload"] = !isOwn,
            ["player_id"] = account.Uid,
            ["token"] = isOwn ? call.Token : call.Store.Accounts.IssueToken(account),
            ["player"] = account.ToPlayer(),
            ["update_type"] = call.Body.Number("update_type"),
        });
    }

    static string Proof(Call call) => Accounts.Digest(call.Body.Text("ftoken"));

    static JsonObject Summary(Shelf records)
    {
        var game = records.Get(SyncWrites.GameData);
        long level = Math.Max(1, game.Number("level"));
        return new JsonObject { ["slevel"] = level, ["sexp"] = game.Number("exp"), ["sruby"] = game.Number("ruby") };
    }
}
