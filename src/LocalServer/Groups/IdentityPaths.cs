using Gildrun.LocalServer.Identities;

namespace Gildrun.LocalServer.Groups;

/// <summary>Makes identities and proves them. What it gives for a right answer opens the two sign-in paths.</summary>
static class IdentityPaths
{
    const int ShortestName = 3, LongestName = 24, ShortestPassword = 8, LongestPassword = 128, LongestPicture = 200, DigestLetters = 64;

    public static Route[] Routes { get; } =
    [
        Secret("/identity/create", Create, PrepareNew),
        Secret(
            "/identity/enter", call => Enter(call, identity => identity.Password),
            body => Known(body, body.Text("password"), identity => identity.PasswordSalt)),
        Route.Post("/identity/challenge", Challenge, Access.Anybody),
        Secret("/identity/recover", Recover, body => Known(body, Vault.CodeOf(body.Text("code")), identity => identity.CodeSalt)),
        Secret("/identity/renew", Renew, PrepareRenewal),
        Route.Post("/identity/progress", ShowProgress, Access.Anybody),
        Route.Post("/identity/leave", Leave, Access.Anybody),
    ];

    /// <summary>What was computed before the request had its turn.</summary>
    sealed record Stretched(byte[] Salt, byte[] Hash, string Code = "", byte[]? CodeSalt = null, byte[]? CodeHash = null);

    static Route Secret(string path, Func<Call, Reply> handle, Func<JsonObject, Preparation> prepare) =>
        Route.Post(path, handle, Access.Anybody) with { Prepare = prepare };

    static Preparation PrepareNew(JsonObject body)
    {
        string name = body.Text("name").Trim(), password = body.Text("password");
        return new Preparation((store, _) => store.Identities.Named(name)?.PasswordSalt ?? Vault.NewSalt(), salt =>
        {
            string code = Vault.NewRecoveryCode();
            byte[] codeSalt = Vault.NewSalt();
            return new Stretched(salt, Vault.Stretch(password, salt), code, codeSalt, Vault.Stretch(code, codeSalt));
        });
    }

    static Preparation PrepareRenewal(JsonObject body)
    {
        string ticket = body.Text("ftoken"), password = body.Text("password");
        return new Preparation(
            (store, now) => store.Identities.RecoveredBy(ticket, now) is null ? null : Vault.NewSalt(),
            salt => new Stretched(salt, Vault.Stretch(password, salt)));
    }

    // A name that nobody has takes as long.
    static Preparation Known(JsonObject body, string secret, Func<Identity, byte[]> saltOf)
    {
        string name = body.Text("name").Trim();
        return new Preparation(
            (store, now) => store.Identities.MustWait(name, now) ? null
                : store.Identities.Named(name) is { } identity ? saltOf(identity) : Vault.NewSalt(),
            salt => new Stretched(salt, Vault.Stretch(secret, salt)));
    }

    static Reply Create(Call call)
    {
        string name = call.Body.Text("name").Trim();
        if (name.Length is < ShortestName or > LongestName || !name.All(letter => char.IsLetterOrDigit(letter) || letter is ' ' or '-' or '_' or '.'))
            return Reply.Refuse(Refusal.OddIdentityName);
        if (HasOddPassword(call)) return Reply.Refuse(Refusal.OddPassword);

        var secrets = (Stretched)call.Prepared!;
        if (call.Store.Identities.Named(name) is { } known)
        {
            if (!IsRepeat(call, known, secrets)) return Reply.Refuse(Refusal.NameTaken);
            call.Store.Identities.Remove(known);
        }
        var identity = new Identity
        {
            Id = Guid.NewGuid().ToString("N"),
            Name = name,
            Avatar = call.Body.Text("avatar") is { Length: > 0 and <= LongestPicture } avatar ? avatar : "",
            PasswordSalt = secrets.Salt,
            Password = secrets.Hash,
            CodeSalt = secrets.CodeSalt!,
            Code = secrets.CodeHash!,
        };
        call.Store.Identities.Add(identity);
        var answer = Proof(call, identity);
        answer["recovery_code"] = secrets.Code;
        return Reply.Ok(answer);
    }

    static bool HasOddPassword(Call call) => call.Body.Text("password").Length is < ShortestPassword or > LongestPassword;

    /// <summary>Whether the same name was made before and never used, as after a lost reply: nobody has seen its recovery code.</summary>
    static bool IsRepeat(Call call, Identity known, Stretched secrets)
    {
        var identities = call.Store.Identities;
        if (known.Uid != "" || identities.MustWait(known.Name, call.Now)) return false;
        if (Vault.Fits(secrets.Hash, known.Password)) return true;

        identities.NoteWrongTry(known.Name, call.Now);
        return false;
    }

    static Reply Enter(Call call, Func<Identity, byte[]> stored, bool isRecovery = false)
    {
        var identities = call.Store.Identities;
        string name = call.Body.Text("name").Trim();
        if (call.Prepared is not Stretched secret || identities.MustWait(name, call.Now)) return Reply.Refuse(Refusal.TooManyTries);

        var identity = identities.Named(name);
        if (identity is null || !Vault.Fits(secret.Hash, stored(identity)))
        {
            identities.NoteWrongTry(name, call.Now);
            return Reply.Refuse(Refusal.WrongSecret);
        }
        identities.ForgetTries(name);
        return Reply.Ok(Proof(call, identity, isRecovery));
    }

    static Reply Challenge(Call call)
    {
        string digest = call.Body.Text("nonce");
        if (digest.Length != DigestLetters || !digest.All(char.IsAsciiHexDigitLower)) throw new BadRequestException("No digest");

        call.Store.Identities.Challenge(digest, call.Now);
        return Reply.Ok();
    }

    static Reply Recover(Call call) => call.Store.Identities.Answers(call.Body.Text("nonce"), call.Now)
        ? Enter(call, identity => identity.Code, isRecovery: true)
        : Reply.Refuse(Refusal.WrongIdentity);

    /// <summary>
    /// A new password for whoever has just shown the recovery code. A device that is signed in proves only that somebody sits there.
    /// </summary>
    static Reply Renew(Call call)
    {
        if (HasOddPassword(call)) return Reply.Refuse(Refusal.OddPassword);
        if (call.Prepared is not Stretched secret || call.Store.Identities.RecoveredBy(call.Body.Text("ftoken"), call.Now) is not { } identity)
            return Reply.Refuse(Refusal.WrongIdentity);

        (identity.PasswordSalt, identity.Password) = (secret.Salt, secret.Hash);
        call.Store.Identities.Save(identity);
        return Reply.Ok();
    }

    /// <summary>For a device whose progress is about to take its place, so that a copy can be kept there.</summary>
    static Reply ShowProgress(Call call)
    {
        if (call.Store.Identities.ProvenBy(call.Body.Text("ftoken"), call.Now) is not { } identity) return Reply.Refuse(Refusal.WrongIdentity);
        if (call.Store.Accounts.Find(identity.Uid) is not { } account) return Reply.Refuse(Refusal.UnknownIdentity);

        return Reply.Ok(Players.ProgressOf(call.Store, account));
    }

    /// <summary>Signing out takes this device's proof away; others keep theirs.</summary>
    static Reply Leave(Call call)
    {
        call.Store.Identities.TakeBack(call.Body.Text("ftoken"));
        return Reply.Ok();
    }

    static JsonObject Proof(Call call, Identity identity, bool isRecovery = false) => new()
    {
        ["ftoken"] = call.Store.Identities.IssueTicket(identity, call.Now, isRecovery),
        ["f_user_id"] = identity.Id,
        ["username"] = identity.Name,
        ["avatar_url"] = identity.Avatar,
    };
}
