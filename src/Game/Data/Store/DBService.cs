using System.Collections;
using System.Diagnostics.CodeAnalysis;
using SQLite;

namespace Gildrun.Data;

/// <summary>The local database.</summary>
/// <remarks>A failed read throws, so that "no row" always means no row; a failed write is logged and answers false.</remarks>
public sealed partial class DBService
{
    public const string DB_FILE_NAME = "tqe_database.db";

    static readonly Lock s_Opening = new();
    static DBService? s_Instance;

    readonly DatabaseFile m_File;
    readonly Database m_Database;

    DBService(string path, string packagePath)
    {
        m_File = new DatabaseFile(path, packagePath);
        m_Database = m_File.Open();
    }

    /// <summary>Whether anybody has asked for the store yet.</summary>
    public static bool IsOpen => s_Instance is not null;

    /// <summary>The one store, opened by the first call.</summary>
    public static DBService getInstance()
    {
        lock (s_Opening)
        {
            return s_Instance ??= new DBService(Path.Combine(Folders.Data, DB_FILE_NAME), Path.Combine(Folders.Assets, DB_FILE_NAME));
        }
    }

    /// <summary>Closes the file; the next <see cref="getInstance"/> opens it again.</summary>
    public void Close()
    {
        lock (s_Opening)
        {
            if (s_Instance == this) s_Instance = null;
        }
        m_File.Close(m_Database);
    }

    /// <summary>Has a worker fold the log into the file. A log can be lost without a trace, and then takes the last commits along.</summary>
    public Task FoldLog() => m_File.FoldLog();

    /// <summary>
    /// Stores all that <paramref name="writes"/> writes, or none of it. Transactions nest, and other threads wait for their end.
    /// False when a write failed; an exception also undoes everything, and goes on to the caller.
    /// </summary>
    public bool Transaction(Action writes) => m_Database.Transaction(writes);

    /// <summary>Every row: by key where that is a number, else in the order of writing.</summary>
    public List<T> GetList<T>() where T : class, CachableObject => m_Database.Select<T>();

    /// <summary>Stores a row, in place of the one with the same key.</summary>
    public bool AddNewItem<T>(T? item) where T : class, CachableObject => AddNewItems<T>([item]);

    public bool AddNewItems<T>(IEnumerable<T?>? list) where T : class, CachableObject =>
        Write<T>(() => m_Database.Insert(Present(list), replace: true));

    /// <summary>Adds a row; fails when its key is taken.</summary>
    public bool InsertNew<T>(T? item) where T : class, CachableObject => Write<T>(() => AddOfflineItem(item));

    /// <summary>Adds a row and gives it its key, where the database counts them. A failure goes to the caller.</summary>
    [return: NotNullIfNotNull(nameof(item))]
    public T? AddOfflineItem<T>(T? item) where T : class, CachableObject
    {
        AddOfflineItems<T>([item]);
        return item;
    }

    /// <summary>Adds all rows or none. A failure goes to the caller.</summary>
    public void AddOfflineItems<T>(IEnumerable<T?> list) where T : class, CachableObject =>
        m_Database.Demand(() => m_Database.Insert(Present(list)));

    /// <summary>Rewrites the row with the same key, if there is one.</summary>
    public bool UpdateItem<T>(T? item) where T : class, CachableObject => item is null || Write<T>(() => m_Database.Update(item));

    /// <summary>Deletes the rows with these primary keys; keys without a row are passed over.</summary>
    public bool DeleteMultiple<T>(IEnumerable? keys) where T : class, CachableObject =>
        keys is null || Write<T>(() => m_Database.Delete(TableMap.Of<T>(), keys));

    /// <summary>Makes the list the whole table.</summary>
    public bool ReplaceItems<T>(IEnumerable<T?>? list) where T : class, CachableObject => Write<T>(() => SaveConfigs(list ?? []));

    /// <summary>Makes the list the whole table, unless there is no list. A failure keeps the old rows and goes to the caller.</summary>
    public void SaveConfigs<T>(IEnumerable<T?>? list) where T : class, CachableObject
    {
        if (list is null) return;

        m_Database.Demand(() =>
        {
            m_Database.Clear(TableMap.Of<T>());
            m_Database.Insert(Present(list));
        });
    }

    /// <summary>The statements that run during <paramref name="work"/>: what it costs, whatever the machine.</summary>
    internal List<string> StatementsOf(Action work)
    {
        List<string> statements = [];
        m_Database.Trace = statements.Add;
        try
        {
            work();
            return statements;
        }
        finally
        {
            m_Database.Trace = null;
        }
    }

    static IEnumerable<T> Present<T>(IEnumerable<T?>? rows) where T : class => rows?.OfType<T>() ?? [];

    bool Write<T>(Action writes)
    {
        try
        {
            m_Database.Demand(writes);
            return true;
        }
        catch (SQLiteException failure)
        {
            Log.Error($"Writing {typeof(T).Name}", failure);
            return false;
        }
    }

    [OnReset]
    static void Reset() => s_Instance?.Close();
}
