using System.Security.Cryptography;
using System.Text;
using Gildrun.LocalServer.People;
using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>The players, and the tokens that stand for them. A token is the player's id, a bar and a secret.</summary>
sealed class Accounts(SQLiteConnection file)
{
    const int LongestId = 64;
    const int LongestName = 40;
    const int SecretLength = 48;
    const int CodeLength = 8;

    /// <summary>Of those whom nobody plays any more, others see nothing.</summary>
    public const string IsPlayed = "IsReplaced is not 1 and IsLeft is not 1";

    public static string Digest(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Whether a player can have that id; those of the made-up people are theirs.</summary>
    public static bool IsId(string text) => text.Length is > 0 and <= LongestId && !text.Contains('|') && !Town.IsResident(text);

    public static bool IsName(string text) => text.Length is > 0 and <= LongestName && !text.Any(char.IsControl);

    public Account? Find(string uid) => file.Find<Account>(uid);

    public Account? FindByCode(string code) => file.Find<Account>(account => account.ReferCode == code);

    /// <summary>A game that has lost its place in an account keeps its name, which meanwhile only the account's own game can take.</summary>
    public bool IsNameTaken(string name, Account asker) => Names.Contains(name) || file.ExecuteScalar<int>(
        "select count(*) from Account where Name = ? and Uid <> ? and not (IsReplaced is 1 and json_extract(Fields, '$.auth_id') is ?)",
        name, asker.Uid, asker.OpenedBy) > 0;

    /// <summary>Gives the account a name that is sound and free, without saving it. With any other it keeps the one it has.</summary>
    public bool TryName(Account account, string wish)
    {
        string name = wish.Trim();
        if (name != account.Name && (!IsName(name) || IsNameTaken(name, account))) return false;

        account.HasLentName &= name == account.Name;
        account.Name = name;
        return true;
    }

    /// <summary>A game that has no name and no face of its own goes by those of the one whose place it takes.</summary>
    public void Lend(Account from, Account to)
    {
        if (to.Name != Account.GuestName || from.Name == Account.GuestName || !TryName(to, from.Name)) return;

        to.HasLentName = true;
        if (to.Avatar == "") to.Merge(new JsonObject { ["avatar"] = from.Avatar });
    }

    /// <summary>Others whose team can be fought: those who follow a player in the order of ids, round and round.</summary>
    public List<Account> NextWithTeam(string after, Account asker, int count) => file.Query<Account>(
        $"select * from Account where HasTeam = 1 and {IsPlayed} and Uid <> ? order by Uid <= ?, Uid limit ?", asker.Uid, after, count);

    /// <summary>Others by a part of their name, by their id, or by the id that players tell one another.</summary>
    public List<Account> Search(string text, Account asker, int count) => file.Query<Account>(
        $"select * from Account where Uid <> ?1 and {IsPlayed} and (instr(upper(Name), upper(?2)) > 0 or Uid = ?2 or GameId = ?2) "
        + "order by Name, Uid limit ?3", asker.Uid, text, count);

    /// <summary>Others who have come about as far.</summary>
    public List<Account> NearLevel(Account asker, int count) => file.Query<Account>(
        $"select * from Account where Uid <> ? and {IsPlayed} order by abs(Level - ?), Uid limit ?", asker.Uid, asker.Level, count);

    public int CountReferredBy(Account host) =>
        file.ExecuteScalar<int>("select count(*) from Account where ReferredBy = ?", host.ReferCode);

    public Account Create(string uid, DateTime now, bool isAdopted = false)
    {
        string code = Digest(uid)[..CodeLength];
        while (FindByCode(code) is not null) code = Digest(code + uid)[..CodeLength];

        var account = new Account { Uid = uid, ReferCode = code, Created = now, IsAdopted = isAdopted };
        file.Insert(account);
        return account;
    }

    public void Save(Account account) => file.Update(account);

    /// <summary>With its tokens. A device that still holds one is adopted when it comes back.</summary>
    public void Remove(Account account)
    {
        file.Execute("delete from Session where Uid = ?", account.Uid);
        file.Delete(account);
    }

    public string IssueToken(Account account)
    {
        string token = $"{account.Uid}|{RandomNumberGenerator.GetHexString(SecretLength, lowercase: true)}";
        Admit(account, token);
        return token;
    }

    /// <summary>
    /// The token's session, or null. A well-formed token of a player whom this server never saw is adopted: a refusal would make the
    /// device start anew, only because the server's file was lost or the player changed servers.
    /// </summary>
    public Session? Recognise(string token, DateTime now)
    {
        if (token.Split('|', 2) is not [var uid, { Length: > 0 }] || !IsId(uid)) return null;

        var session = file.Find<Session>(Digest(token));
        var account = Find(session?.Uid ?? uid);
        if (account is null) session = Admit(account = Create(uid, now, isAdopted: true), token);
        if (session is null || account.IsClaimed) return session;

        // Tokens from registrations whose replies were lost are in nobody's hands.
        file.Execute("delete from Session where Uid = ? and Digest <> ?", session.Uid, session.Digest);
        account.IsClaimed = true;
        Save(account);
        return session;
    }

    /// <summary>Whether the player of a token is there, though it may be unknown itself, as after the server's file came back from a copy.</summary>
    public bool PlaysOn(string token) => Find(token.Split('|')[0]) is { IsAdopted: false };

    /// <summary>
    /// Whether anything that a device sends is taken still. It is not after a sign-in elsewhere, nor once another game has taken its place.
    /// </summary>
    public bool IsWelcome(string digest) =>
        file.Find<Session>(digest) is { IsSentAway: false } session && Find(session.Uid) is { IsReplaced: false };

    /// <summary>After a sign-in, the account's other devices must sign in again.</summary>
    public void SendOthersAway(Account account, string token) =>
        file.Execute("update Session set IsSentAway = Digest <> ? where Uid = ?", Digest(token), account.Uid);

    /// <summary>For a game that others see again. Whoever was lent its name gives it back; should somebody else have it, it has none.</summary>
    public void BringBack(Account account)
    {
        const string GiveBack = "update Account set Name = ?, HasLentName = 0 where HasLentName is 1 and Name = ? and Uid <> ?";
        if (account is { IsReplaced: true, HasLentName: false }) file.Execute(GiveBack, Account.GuestName, account.Name, account.Uid);
        if (account.IsReplaced && IsNameTaken(account.Name, account)) (account.Name, account.HasLentName) = (Account.GuestName, false);
        account.IsReplaced = false;
    }

    /// <summary>Once an identity is no more, the games that had lost their place in it cannot come back.</summary>
    public void FreeNames(string identity) => file.Execute(
        "update Account set Name = ? where IsReplaced is 1 and json_extract(Fields, '$.auth_id') is ?", Account.GuestName, identity);

    /// <summary>For an account that is no more: the devices that were sent away have nowhere to come back to.</summary>
    public void ForgetSentAway(Account account) => file.Execute("delete from Session where Uid = ? and IsSentAway", account.Uid);

    /// <summary>Notes that a device wrote, so that the account's other devices download at their next login.</summary>
    public void NoteWrite(Session? writer) =>
        file.Execute("update Session set IsBehind = 1 where Uid = ? and Digest <> ?", writer?.Uid, writer?.Digest);

    public void NoteDownload(Session? reader) => file.Execute("update Session set IsBehind = 0 where Digest = ?", reader?.Digest);

    /// <summary>A device's token as it is since its game got another id. Only who holds the old one can have it.</summary>
    public string Readdress(string token, Session session)
    {
        string own = $"{session.Uid}|{token.Split('|', 2)[1]}";
        if (file.Find<Session>(Digest(own)) is null)
            file.Insert(new Session { Digest = Digest(own), Uid = session.Uid, IsSentAway = session.IsSentAway, IsBehind = session.IsBehind });
        return own;
    }

    /// <summary>The devices that have an account's game besides one, as far as this can be told.</summary>
    public List<Session> OthersOf(Session session, string token) => file.Query<Session>(
        "select * from Session where Uid = ? and Digest not in (?, ?)", session.Uid, session.Digest, Digest(token));

    /// <summary>
    /// Makes two games of one that several devices share, and gives the second to some of them: each goes its own way from now on. It has
    /// no name yet, since nobody shares his.
    /// </summary>
    /// <param name="identity">The account in which the second has lost its place; empty for a guest's.</param>
    public Account Part(Account account, IEnumerable<Session> devices, string identity, DateTime now)
    {
        var second = Create(Guid.NewGuid().ToString(), now);
        (second.Fields, second.Avatar, second.ReferredBy) = (account.Fields, account.Avatar, account.ReferredBy);
        (second.Level, second.BestWorld, second.Power) = (account.Level, account.BestWorld, account.Power);
        (second.League, second.HasTeam) = (account.League, account.HasTeam);
        (second.IsClaimed, second.IsReplaced) = (true, identity != "");
        second.OpenBy(identity);
        Save(second);
        new Shelf(file, account.Uid).CopyTo(second.Uid);
        foreach (var device in devices)
        {
            (device.Uid, device.IsSentAway) = (second.Uid, false);
            file.Update(device);
        }
        return second;
    }

    Session Admit(Account account, string token)
    {
        var session = new Session { Digest = Digest(token), Uid = account.Uid };
        file.Insert(session);
        return session;
    }
}
