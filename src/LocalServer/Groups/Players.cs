using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Registration, login, the player's own fields, the download of all progress, and feedback.</summary>
static class Players
{
    const int LongestFeedback = 20_000;

    public static Route[] Routes { get; } =
    [
        Route.Post("/v2/player/create_player", Create, Access.Anybody),
        Route.Get("/auth/login_device", Login),
        Route.Get("/v2/player/load_player_data", Download),
        Route.Post("/v2/player/clear_player_data", Clear),
        Route.Get("/v2/player/check_name", CheckName),
        Route.Post("/v2/player/update_player_data", Update),
        Route.Post("/v2/feedback/add_feedback", KeepFeedback),
    ];

    static Reply Create(Call call)
    {
        var accounts = call.Store.Accounts;
        string uid = call.Body.Text("uid");
        if (!Accounts.IsId(uid)) throw new BadRequestException("No player id");

        // A repeat after a lost reply gets the same account. Once its owner holds a token, the id alone opens nothing: others see it.
        bool isOwner = call.Session?.Uid == uid;
        var known = accounts.Find(uid);
        if (known is { IsClaimed: true } && !isOwner) return Reply.Refuse(Refusal.NotAllowed);

        var account = known ?? accounts.Create(uid, call.Now);
        if (known is null or { IsAdopted: true }) Register(call, account);
        return Reply.Ok(new JsonObject
        {
            ["player_uid"] = uid,
            ["token"] = isOwner ? call.Token : accounts.IssueToken(account),
            ["player"] = account.ToPlayer(),
            ["is_new_user"] = known is null,
            [SyncWrites.TakesTogether] = !call.Switches.TakesOneByOne,
        });
    }

    static void Register(Call call, Account account)
    {
        call.Store.Accounts.TryName(account, call.Body.Text("name"));
        account.Merge(call.Body);
        account.IsAdopted = false;
        Referrals.Enter(call.Store, account, call.Body.Text("ref_code"));
        call.Store.Accounts.Save(account);
    }

    static Reply Login(Call call)
    {
        Referrals.NoteDay(call);
        return Reply.Ok(new JsonObject
        {
            ["need_reload"] = call.Switches.NeedReload || call.Session is { IsBehind: true },
            ["need_upload"] = call.Account.IsAdopted,
            ["player"] = call.Account.ToPlayer(),
            ["game_data"] = call.Records.Get(SyncWrites.GameData),
            [SyncWrites.TakesTogether] = !call.Switches.TakesOneByOne,
        });
    }

    static Reply Download(Call call)
    {
        call.Store.Accounts.NoteDownload(call.Session);
        return Reply.Ok(ProgressOf(call.Store, call.Account));
    }

    /// <summary>All that is known of a player.</summary>
    public static JsonObject ProgressOf(Store store, Account account)
    {
        var progress = SyncWrites.Progress(store.ShelfOf(account.Uid));
        progress["player"] = account.ToPlayer();
        return progress;
    }

    static Reply Clear(Call call)
    {
        Bonds.End(call, call.Account);
        call.Records.Clear();
        call.Store.Entries.RemoveOf(call.Account.Uid);
        if (call.Store.Identities.OfPlayer(call.Account.Uid) is { } identity) call.Store.Identities.Remove(identity);
        call.Account.Wipe();
        call.Store.Accounts.Save(call.Account);
        call.Store.Accounts.ForgetSentAway(call.Account);
        call.Store.Accounts.NoteWrite(call.Session);
        return Download(call);
    }

    static Reply CheckName(Call call)
    {
        string name = SoundName(call.Request.Query("name"));
        if (call.Store.Accounts.IsNameTaken(name, call.Account)) return Reply.Refuse(Refusal.NameTaken);
        return Reply.Ok(new JsonObject { ["name"] = name });
    }

    static Reply Update(Call call)
    {
        if (call.Body.Text("username") is { Length: > 0 } wish && !call.Store.Accounts.TryName(call.Account, SoundName(wish)))
            return Reply.Refuse(Refusal.NameTaken);

        call.Account.Merge(call.Body);
        call.Store.Accounts.Save(call.Account);
        return Reply.Ok(new JsonObject { ["player"] = call.Account.ToPlayer() });
    }

    static string SoundName(string wish) => Accounts.IsName(wish.Trim()) ? wish.Trim() : throw new BadRequestException("No name");

    static Reply KeepFeedback(Call call)
    {
        if (call.Request.Body.Length > LongestFeedback) throw new BadRequestException("Too much feedback");
        call.Body["playerUid"] = call.Account.Uid;
        call.Store.Shared.Put("feedback", Accounts.Digest(call.Body.ToJsonString()), call.Body);
        return Reply.Ok();
    }
}
