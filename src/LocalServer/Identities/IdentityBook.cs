using Gildrun.LocalServer.Storage;
using SQLite;

namespace Gildrun.LocalServer.Identities;

/// <summary>The identities that players have made, and the tickets that prove them.</summary>
sealed class IdentityBook(SQLiteConnection file)
{
    const int MostTries = 5;

    static readonly TimeSpan s_Pause = TimeSpan.FromMinutes(1), s_Lapse = TimeSpan.FromMinutes(10);

    public Identity? Named(string name) => file.FindWithQuery<Identity>("select * from Identity where NameKey = ?", KeyOf(name));

    public Identity? OfPlayer(string uid) => file.FindWithQuery<Identity>("select * from Identity where Uid = ?", uid);

    public void Add(Identity identity)
    {
        identity.NameKey = KeyOf(identity.Name);
        file.Insert(identity);
    }

    public void Save(Identity identity) => file.Update(identity);

    /// <summary>With all that proves it, on every device.</summary>
    public void Remove(Identity identity)
    {
        file.Execute("delete from Ticket where Identity = ?", identity.Id);
        file.Delete(identity);
    }

    public bool MustWait(string name, DateTime now) =>
        file.Find<Tries>(KeyOf(name)) is { Count: >= MostTries } tries && (now - tries.Last).Duration() < s_Pause;

    public void NoteWrongTry(string name, DateTime now)
    {
        var tries = file.Find<Tries>(KeyOf(name));
        bool isFresh = tries is null || (now - tries.Last).Duration() >= s_Pause;
        file.InsertOrReplace(new Tries { NameKey = KeyOf(name), Count = isFresh ? 1 : tries!.Count + 1, Last = now });
    }

    public void ForgetTries(string name) => file.Delete<Tries>(KeyOf(name));

    public string IssueTicket(Identity identity, DateTime now, bool isRecovery)
    {
        file.Execute("delete from Ticket where IsAccepted = 0 and Given < ?", now - s_Lapse);
        string ticket = Vault.NewTicket();
        file.Insert(new Ticket { Digest = Accounts.Digest(ticket), Identity = identity.Id, Given = now, IsRecovery = isRecovery });
        return ticket;
    }

    /// <summary>The identity that a ticket proves; one that was never used lapses.</summary>
    public Identity? ProvenBy(string ticket, DateTime now) =>
        file.Find<Ticket>(Accounts.Digest(ticket)) is { } known && (known.IsAccepted || (now - known.Given).Duration() < s_Lapse)
            ? file.Find<Identity>(known.Identity)
            : null;

    /// <summary>The identity whose recovery code has just been shown for this ticket, until the sign-in is through.</summary>
    public Identity? RecoveredBy(string ticket, DateTime now) =>
        file.Find<Ticket>(Accounts.Digest(ticket)) is { IsRecovery: true, IsAccepted: false } ? ProvenBy(ticket, now) : null;

    public void Accept(string ticket) => file.Execute("update Ticket set IsAccepted = 1 where Digest = ?", Accounts.Digest(ticket));

    public void TakeBack(string ticket) => file.Execute("delete from Ticket where Digest = ?", Accounts.Digest(ticket));

    public void Challenge(string digest, DateTime now)
    {
        file.Execute("delete from Challenge where Given < ?", now - s_Lapse);
        file.InsertOrReplace(new Challenge { Digest = digest, Given = now });
    }

    /// <summary>Whether the nonce's digest was sent before. It serves once.</summary>
    public bool Answers(string nonce, DateTime now)
    {
        string digest = Accounts.Digest(nonce).ToLowerInvariant();
        bool isFresh = file.Find<Challenge>(digest) is { } challenge && (now - challenge.Given).Duration() < s_Lapse;
        file.Delete<Challenge>(digest);
        return isFresh;
    }

    // SQLite itself folds only the letters of English.
    static string KeyOf(string name) => name.ToUpperInvariant();
}
