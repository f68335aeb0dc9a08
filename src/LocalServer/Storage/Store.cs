using Gildrun.LocalServer.Identities;
using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>The server's file: accounts, and shelves of JSON records.</summary>
sealed class Store : IDisposable
{
    static readonly TimeSpan s_WaitForOtherProcess = TimeSpan.FromSeconds(3);

    readonly SQLiteConnection m_File;

    Store(SQLiteConnection file, string path)
    {
        m_File = file;
        Accounts = new Accounts(file);
        Entries = new Entries(file);
        Clans = new ClanBook(file);
        Chat = new ChatBook(file);
        Friends = new FriendBook(file);
        Expeditions = new ExpeditionBook(file);
        Identities = new IdentityBook(file);
        Bundles = new BundleBook(file, path + ".bundles");
    }

    public Accounts Accounts { get; }
    public Entries Entries { get; }
    public ClanBook Clans { get; }
    public ChatBook Chat { get; }
    public FriendBook Friends { get; }
    public ExpeditionBook Expeditions { get; }
    public IdentityBook Identities { get; }
    public BundleBook Bundles { get; }

    /// <summary>The records that belong to no player.</summary>
    public Shelf Shared => ShelfOf("");

    /// <summary>Opens or makes the file. A damaged one is put aside, and returning players are adopted by their tokens.</summary>
    public static Store Open(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path)) ?? ".");
        try
        {
            return new Store(Connect(path), path);
        }
        catch (SQLiteException failure) when (IsDamage(failure))
        {
            PutAside(path);
            return new Store(Connect(path), path);
        }
    }

    public static bool IsDamage(Exception failure) =>
        failure is SQLiteException { Result: SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile };

    public Shelf ShelfOf(string owner) => new(m_File, owner);

    /// <summary>All of the work is kept, or none of it.</summary>
    public T InTransaction<T>(Func<T> work, bool commit) => Write(m_File, work, commit);

    /// <summary>Within a transaction: takes back what was written before the rules refused the rest.</summary>
    public Reply Try(Func<Reply> work)
    {
        m_File.Execute("savepoint attempt");
        Reply reply;
        try
        {
            reply = work();
        }
        catch (RefusedException refused)
        {
            m_File.Execute("rollback to attempt");
            reply = Reply.Refuse(refused.Code);
        }
        m_File.Execute("release attempt");
        return reply;
    }

    public void Dispose() => m_File.Dispose();

    // One that only began to write after it had read would not wait for another process, but fail.
    static T Write<T>(SQLiteConnection file, Func<T> work, bool commit)
    {
        file.Execute("begin immediate");
        bool isKept = false;
        try
        {
            var result = work();
            if (commit) file.Execute("commit");
            isKept = commit;
            return result;
        }
        finally
        {
            if (!isKept) file.Execute("rollback");
        }
    }

    // With its log, which would else be played into the new file.
    static void PutAside(string path)
    {
        string aside = $"{path}.damaged-{File.GetLastWriteTimeUtc(path):yyyyMMdd-HHmmss}";
        foreach (string ending in (string[])["-wal", "-shm", ""])
        {
            if (File.Exists(path + ending)) File.Move(path + ending, aside + ending, overwrite: true);
        }
    }

    // SQLite checks its pages, but not what stands in a text.
    static void Verify(SQLiteConnection file)
    {
        const string BrokenTexts =
            "select 1 from Record where not json_valid(Json) union all select 1 from Account where not json_valid(Fields)";
        if (file.ExecuteScalar<string>("pragma integrity_check") != "ok" || file.ExecuteScalar<int>(BrokenTexts) > 0)
            throw SQLiteException.New(SQLite3.Result.Corrupt, "The server's file is damaged");
    }

    static SQLiteConnection Connect(string path)
    {
        var file = new SQLiteConnection(path) { BusyTimeout = s_WaitForOtherProcess };
        try
        {
            file.Execute(Shelf.Schema);
            file.EnableWriteAheadLogging();
            Write(file, commit: true, work: () =>
            {
                file.CreateTable<Account>();
                file.CreateTable<Session>();
                file.CreateTable<Entry>();
                file.CreateTable<ClanRow>();
                file.CreateTable<MemberRow>();
                file.CreateTable<JoinRequest>();
                file.CreateTable<ChatLine>();
                file.CreateTable<FriendRow>();
                file.CreateTable<GiftRow>();
                file.CreateTable<ClanSeason>();
                file.CreateTable<Fighter>();
                file.CreateTable<Identity>();
                file.CreateTable<Tries>();
                file.CreateTable<Ticket>();
                file.CreateTable<Challenge>();
                return file.CreateTable<BundleRow>();
            });
            Verify(file);
            return file;
        }
        catch (SQLiteException)
        {
            file.Dispose();
            throw;
        }
    }
}
