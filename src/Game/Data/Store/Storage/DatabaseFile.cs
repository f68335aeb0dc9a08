using System.Buffers.Binary;
using SQLite;

namespace Gildrun.Data;

/// <summary>Looks after the player's database file: its first copy, new content, the backup, and the way back from damage.</summary>
sealed class DatabaseFile(string path, string packagePath)
{
    const int StampPlace = 60;
    const int CommitsPerFold = 200;

    /// <summary>The log's file keeps at most so many bytes once it has been folded; a long day's would stay on the disk.</summary>
    const int LongestKeptLog = 4 << 20;

    static readonly string[] s_Companions = ["-wal", "-shm", "-journal"];

    readonly Salvage m_Salvage = new(path + ".backup", Path.Combine(Path.GetDirectoryName(path) ?? "", "kept"));
    Task m_Chore = Task.CompletedTask;
    int m_Commits;

    public bool IsRestored => m_Salvage.IsRestored;

    string BackupPath => m_Salvage.BackupPath;

    public Database Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path) ?? ".");
        Database database;
        try
        {
            database = OpenSound();
        }
        catch (SQLiteException failure) when (failure.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            Log.Error("Opening the database", failure);
            m_Salvage.MarkRestored();
            string damaged = MoveAside();
            database = OpenSound();
            m_Salvage.RescuePlayer(damaged, database);
        }
        database.Mend = m_Salvage.Mend;
        database.Committed = FoldLogWhenDue;
        Attempt("Backing up the database", () => BackUp(database));
        return database;
    }

    public void Close(Database database)
    {
        m_Chore.Wait();
        database.Dispose();
    }

    public Task FoldLog() => Workers.Run(FoldLogNow);

    public bool KeepCopy(Database database, string reason) =>
        Attempt("Keeping a copy of the database", () => database.Execute("vacuum into ?", m_Salvage.NewKeptPath(reason, ".db")));

    public void KeepText(string reason, string json) => File.WriteAllText(m_Salvage.NewKeptPath(reason, ".json"), json);

    public void MarkOlder() => m_Salvage.MarkOlder();

    public DateTime? TakeRestoredTime() => m_Salvage.TakeRestoredTime();

    public void ClearRestored() => m_Salvage.ClearMark();

    public T? ReadBackup<T>(Func<Database, T?> read) where T : class => m_Salvage.ReadBackup(read);

    Database OpenSound()
    {
        if (!File.Exists(path) || new FileInfo(path).Length == 0) Restore();

        var database = new Database(path);
        try
        {
            database.Verify();
            // A commit is then one write to the log, without a wait for the disk, and still outlives a crash of the game.
            database.Execute("pragma journal_mode = wal");
            database.Execute("pragma synchronous = normal");
            database.Execute("pragma wal_autocheckpoint = 0");
            database.Execute($"pragma journal_size_limit = {LongestKeptLog}");
            CatchUp(database);
            database.VerifyPlayerTables();
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>Without a sound backup or package the game starts on empty tables, and takes the content once there is some.</summary>
    void Restore()
    {
        // A log without its file would be played into the new one.
        foreach (string companion in s_Companions) File.Delete(path + companion);

        if (File.Exists(BackupPath) && Attempt("Restoring the backup", RestoreBackup)) return;
        Attempt("Copying the packaged database", () => CopyVerified(packagePath));
    }

    void RestoreBackup()
    {
        m_Salvage.MarkRestored();
        CopyVerified(BackupPath);
        Log.Warning($"The save was restored from its backup of {File.GetLastWriteTime(BackupPath):yyyy-MM-dd HH:mm}");
    }

    /// <summary>The copy gets its name only when it is whole.</summary>
    void CopyVerified(string source)
    {
        string copy = path + ".new";
        using (var from = File.OpenRead(source))
        using (var to = File.Create(copy))
        {
            from.CopyTo(to);
            to.Flush(flushToDisk: true);
        }
        using (var database = new Database(copy)) database.Verify();
        File.Move(copy, path, overwrite: true);
    }

    void CatchUp(Database database)
    {
        if (database.Stamp != 0 && database.Stamp == PackageStamp()) return;

        database.CreateDB();
        if (File.Exists(packagePath)) Attempt("Taking the new content", () => ContentUpdate.Apply(database, packagePath));
    }

    /// <summary>Read from the file's header, which spares nearly every start a second connection.</summary>
    int PackageStamp()
    {
        if (!File.Exists(packagePath)) return 0;

        using var package = File.OpenHandle(packagePath);
        Span<byte> stamp = stackalloc byte[sizeof(int)];
        return RandomAccess.Read(package, stamp, StampPlace) == stamp.Length ? BinaryPrimitives.ReadInt32BigEndian(stamp) : 0;
    }

    /// <summary>
    /// Copies the file beside the start, unless the state in it is damaged or empty: then the older backup is the better one.
    /// </summary>
    void BackUp(Database database)
    {
        var states = database.Texts("select iif(json_valid(db_data), json(db_data) like '{\"%', 0) from DBGameData");
        if (states.Count == 0 || states.Exists(valid => valid != "1")) return;

        m_Chore = Task.Run(() => WorkAside("Backing up the database", second =>
        {
            string copy = BackupPath + ".new";
            File.Delete(copy);
            second.Execute("vacuum into ?", copy);
            File.Move(copy, BackupPath, overwrite: true);
        }));
    }

    /// <summary>Folding the log into the file waits for the disk. Left to SQLite, that would happen in the middle of a frame.</summary>
    void FoldLogWhenDue()
    {
        if (++m_Commits % CommitsPerFold != 0 || !m_Chore.IsCompleted) return;

        m_Chore = Task.Run(FoldLogNow);
    }

    void FoldLogNow() => WorkAside("Folding the database's log", second => second.Execute("pragma wal_checkpoint(passive)"));

    /// <summary>For another thread: with a connection of its own, so that the game's never waits.</summary>
    void WorkAside(string doing, Action<Database> work) => Attempt(doing, () =>
    {
        using var second = new Database(path);
        work(second);
    });

    string MoveAside()
    {
        string kept = m_Salvage.NewKeptPath("damaged", ".db");
        foreach (string companion in s_Companions.Where(companion => File.Exists(path + companion)))
            File.Move(path + companion, kept + companion);
        File.Move(path, kept);
        return kept;
    }

    internal static bool Attempt(string doing, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception failure) when (failure is SQLiteException || Files.IsFailure(failure))
        {
            Log.Error(doing, failure);
            return false;
        }
    }
}
