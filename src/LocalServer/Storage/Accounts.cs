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

    /// <summary>The player whose device holds a token. An older file may know that device's game by another id.</summary>
    public static string IdOf(string token) => token.Split('|')[0];

    public static bool IsName(string text) => text.Length is > 0 and <= LongestName && !text.Any(char.IsControl);

    public Account? Find(string uid) => file.Find<Account>(uid);

    public Account? FindByCode(string code) => file.Find<Account>(account => account.ReferCode == code);

    public bool IsNameTaken(string name, Account asker) => Names.Contains(name)
        || file.ExecuteScalar<int>($"select count(*) from Account where Name = ? and Uid <> ? and {IsPlayed}", name, asker.Uid) > 0;

    /// <summary>Gives the account a name that is sound and free, without saving it. With any other it keeps the one it has.</summary>
    public bool TryName(Account account, string wish)
    {
        string name = wish.Trim();
        if (name != account.Name && (!IsName(name) || IsNameTaken(name, account))) return false;

        account.Name = name;
        return true;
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

    /// <summary>
    /// Whether the player of a token has not been deleted, which leaves him both adopted and left. The token itself may be unknown, as after the
    /// server's file came back from a copy.
    /// </summary>
    public bool PlaysOn(string token) => Find(IdOf(token)) is { IsAdopted: false } or { IsLeft: false };

    /// <summary>
    /// Whether anything that a device sends is taken still. It is not after a sign-in elsewhere, nor once another game has taken its place.
    /// </summary>
    public bool IsWelcome(string digest) =>
        file.Find<Session>(digest) is { IsSentAway: false } session && Find(session.Uid) is { IsReplaced: false };

    /// <summary>After a sign-in, the account's other devices must sign in again.</summary>
    public void SendOthersAway(Account account, string token) =>
        file.Execute("update Session set IsSentAway = Digest <> ? where Uid = ?", Digest(token), account.Uid);

    /// <summary>For an account that is no more: the devices that were sent away have nowhere to come back to.</summary>
    public void ForgetSentAway(Account account) => file.Execute("delete from Session where Uid = ? and IsSentAway", account.Uid);

    /// <summary>Notes that a device wrote, so that the account's other devices download at their next login.</summary>
    public void NoteWrite(Session? writer) =>
        file.Execute("update Session set IsBehind = 1 where Uid = ? and Digest <> ?", writer?.Uid, writer?.Digest);

    public void NoteDownload(Session? reader) => file.Execute("update Session set IsBehind = 0 where Digest = ?", reader?.Digest);

    Session Admit(Account account, string token)
    {
        var session = new Session { Digest = Digest(token), Uid = account.Uid };
        file.Insert(session);
        return session;
    }
}
