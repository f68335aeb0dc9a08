using Gildrun.LocalServer.Identities;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Binds an identity to a player. Who somebody is follows from his ticket alone, never from what else he says.</summary>
static class SignIn
{
    /// <summary>What the player wants when the identity belongs to another player.</summary>
    enum Choice
    {
        KeepThisDevice = 1,
        TakeThatAccount = 2,
    }

    public static Route[] Routes { get; } =
    [
        Route.Post("/auth/login_firebase", Enter, Access.Anybody),
        Route.Post("/auth/login_firebase_first", EnterFirst, Access.Anybody),
        Route.Post("/auth/go_alone", GoAlone, Access.Anybody),
    ];

    static Identity? ProvenBy(Call call) => call.Store.Identities.ProvenBy(call.Body.Text("ftoken"), call.Now);

    /// <summary>For a device without a player: it can only take over what the identity has.</summary>
    static Reply EnterFirst(Call call)
    {
        if (ProvenBy(call) is not { } identity) return Reply.Refuse(Refusal.WrongIdentity);
        return call.Store.Accounts.Find(identity.Uid) is { } bound ? Bind(call, identity, bound) : Reply.Refuse(Refusal.UnknownIdentity);
    }

    static Reply Enter(Call call)
    {
        if (ProvenBy(call) is not { } identity) return Reply.Refuse(Refusal.WrongIdentity);

        var choice = (Choice)call.Body.Number("update_type");
        var own = call.Session is null ? null : call.Account;
        if (call.Store.Accounts.Find(identity.Uid) is not { } bound)
            return own is null ? Reply.Refuse(Refusal.NoPlayer) : Bind(call, identity, own);
        if (bound.Uid == own?.Uid || choice == Choice.TakeThatAccount) return Bind(call, identity, bound);
        if (choice != Choice.KeepThisDevice) return Reply.Refuse(Refusal.OnAnotherDevice, Summary(call, bound));
        if (own is null) return Reply.Refuse(Refusal.NoPlayer);

        // The device's rows carry its own player id, so the identity moves to them; the other player's devices go on without it.
        Bonds.HandOn(call, bound, own);
        bound.IsReplaced = true;
        call.Store.Accounts.Save(bound);
        return Bind(call, identity, own);
    }

    /// <summary>
    /// For a device whose game has lost its place in the account: it goes on as a guest's, by an id of its own, and sends all that it has.
    /// </summary>
    static Reply GoAlone(Call call)
    {
        var accounts = call.Store.Accounts;
        if (call.Session is null && !accounts.PlaysOn(call.Token)) return Reply.Refuse(Refusal.WrongToken);

        var guest = accounts.Create(Guid.NewGuid().ToString(), call.Now, isAdopted: true);
        if (call.Session is not null) HandOver(call, guest);

        // Others see his id, and must not be able to register it before his device is heard again.
        guest.IsClaimed = true;
        accounts.Save(guest);
        return Reply.Ok(new JsonObject { ["token"] = accounts.IssueToken(guest) });
    }

    /// <summary>What only the server has of a game, such as its letters and clan coins.</summary>
    static void HandOver(Call call, Account guest)
    {
        Mailbox.DeliverDue(call);
        call.Records.CopyTo(guest.Uid, except: SyncWrites.Downloaded);
        guest.ReferredBy = call.Account.ReferredBy;
        guest.League = call.Account.League;
    }

    static Reply Bind(Call call, Identity identity, Account account)
    {
        // A player has one identity; an earlier one stays without progress.
        if (call.Store.Identities.OfPlayer(account.Uid) is { } former && former.Id != identity.Id)
        {
            former.Uid = former.Avatar = "";
            call.Store.Identities.Save(former);
        }
        // The picture was chosen for the player who made the identity. Any other keeps his own.
        string avatar = identity.Uid == "" ? identity.Avatar : "";
        identity.Uid = account.Uid;
        call.Store.Identities.Save(identity);
        call.Store.Identities.Accept(call.Body.Text("ftoken"));

        account.Merge(new JsonObject { ["email"] = call.Body.Text("email"), ["avatar"] = avatar });
        account.OpenBy(identity.Id);
        account.IsClaimed = true;
        account.IsReplaced = false;
        call.Store.Accounts.Save(account);

        bool isOwn = call.Session is not null && Accounts.IdOf(call.Token) == account.Uid;
        if (!isOwn && call.Session is not null) LeaveBehind(call, account);
        string token = isOwn ? call.Token : call.Store.Accounts.IssueToken(account);
        call.Store.Accounts.SendOthersAway(account, token);
        return Reply.Ok(new JsonObject
        {
            ["need_reload"] = !isOwn,
            ["player_id"] = account.Uid,
            ["token"] = token,
            ["player"] = account.ToPlayer(),
            ["update_type"] = call.Body.Number("update_type"),
        });
    }

    /// <summary>
    /// The device's guest makes room for an account. One who was registered while the player was still about to sign in is nobody; another
    /// stays, unseen by others, for the device goes on with him if it never hears the answer.
    /// </summary>
    static void LeaveBehind(Call call, Account account)
    {
        var guest = call.Account;
        if (call.Store.Identities.OfPlayer(guest.Uid) is not null) return;

        Bonds.HandOn(call, guest, account);
        if (guest.Level > 1 || call.Records.Get(SyncWrites.GameData).Number("exp") > 0 || guest.ReferredBy != "")
        {
            guest.IsLeft = true;
            call.Store.Accounts.Save(guest);
            return;
        }
        call.Records.Clear();
        call.Store.Accounts.Remove(guest);
    }

    static JsonObject Summary(Call call, Account account)
    {
        var game = call.Store.ShelfOf(account.Uid).Get(SyncWrites.GameData);
        long level = Math.Max(1, game.Number("level"));
        return new JsonObject
        {
            ["slevel"] = level,
            ["sexp"] = game.Number("exp"),
            ["sruby"] = game.Number("ruby"),
            ["sname"] = account.Name,
            ["savatar"] = account.Avatar,
            ["sgold"] = game.Number("gold"),
            ["splayed_at"] = (game?["data"]).Number("played_at"),
            ["clans"] = Bonds.CountClans(call, account),
        };
    }
}
