using SQLite;
using SQLitePCL;

namespace Gildrun.Data;

/// <summary>One open SQLite file: its statements and transactions, for one thread at a time.</summary>
sealed partial class Database : IDisposable
{
    const SQLiteOpenFlags ReadWrite = SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create;

    readonly SQLiteConnection m_Connection;
    readonly Dictionary<string, sqlite3_stmt> m_Statements = [];
    readonly Lock m_Lock = new();
    int m_Depth;
    bool m_Spoiled;

    public Database(string path, bool readOnly = false) =>
        m_Connection = new SQLiteConnection(path, readOnly ? SQLiteOpenFlags.ReadOnly : ReadWrite);

    public Action? Committed { get; set; }

    /// <summary>Told each statement before it runs.</summary>
    public Action<string>? Trace { get; set; }

    /// <summary>Tells which package the file's tables last came from.</summary>
    public int Stamp
    {
        get => int.Parse(Texts("pragma user_version")[0]);
        set => Execute($"pragma user_version = {value}");
    }

    public void Execute(string sql, params object?[] values) => Run(sql, values, null);

    /// <summary>The first column of each row that a statement answers.</summary>
    public List<string> Texts(string sql, params object?[] values)
    {
        List<string> texts = [];
        Run(sql, values, statement => texts.Add(SQLite3.ColumnString(statement, 0) ?? ""));
        return texts;
    }

    /// <summary>Throws unless the whole file can be read.</summary>
    public void Verify()
    {
        var findings = Texts("pragma quick_check");
        if (findings is not ["ok"]) throw SQLiteException.New(SQLite3.Result.Corrupt, string.Join("; ", findings));
    }

    /// <summary>All or nothing.</summary>
    /// <remarks>A failure spoils the outermost transaction even when somebody catches it on the way; that answers false.</remarks>
    public bool Transaction(Action writes)
    {
        lock (m_Lock)
        {
            bool outermost = m_Depth == 0;
            if (outermost) Execute("begin immediate");
            m_Spoiled &= !outermost;
            m_Depth++;
            try
            {
                writes();
                if (outermost && !m_Spoiled) Commit();
                return !m_Spoiled;
            }
            catch
            {
                m_Spoiled = true;
                throw;
            }
            finally
            {
                m_Depth--;
                // After some failures, such as a full disk, SQLite has rolled back by itself.
                if (outermost && raw.sqlite3_get_autocommit(m_Connection.Handle) == 0) Execute("rollback");
            }
        }
    }

    /// <summary>A transaction that throws unless it succeeds.</summary>
    public void Demand(Action writes)
    {
        lock (m_Lock)
        {
            bool hopeless = m_Depth > 0 && m_Spoiled;
            if (hopeless || !Transaction(writes))
                throw SQLiteException.New(SQLite3.Result.Abort, "An earlier write of the transaction failed.");
        }
    }

    public void Dispose()
    {
        lock (m_Lock)
        {
            foreach (var statement in m_Statements.Values) statement.Dispose();
            m_Statements.Clear();
            m_Connection.Dispose();
        }
    }

    void Commit()
    {
        Execute("commit");
        Committed?.Invoke();
    }

    void Run(string sql, object?[] values, Action<sqlite3_stmt>? readRow)
    {
        lock (m_Lock)
        {
            ObjectDisposedException.ThrowIf(m_Connection.Handle is null, this);
            Trace?.Invoke(sql);

            // Taken out while it runs: reading a row may lead to the same statement again.
            if (!m_Statements.Remove(sql, out var statement)) statement = SQLite3.Prepare2(m_Connection.Handle, sql);
            try
            {
                for (int index = 0; index < values.Length; index++) Bind(statement, index + 1, values[index]);
                while (Step(statement)) readRow?.Invoke(statement);
            }
            finally
            {
                SQLite3.Reset(statement);
                if (!m_Statements.TryAdd(sql, statement)) statement.Dispose();
            }
        }
    }

    bool Step(sqlite3_stmt statement) => SQLite3.Step(statement) switch
    {
        SQLite3.Result.Row => true,
        SQLite3.Result.Done => false,
        var failure => throw SQLiteException.New(failure, SQLite3.GetErrmsg(m_Connection.Handle)),
    };

    static void Bind(sqlite3_stmt statement, int place, object? value) => _ = value switch
    {
        null => raw.sqlite3_bind_null(statement, place),
        string text => raw.sqlite3_bind_text(statement, place, text),
        float number => raw.sqlite3_bind_double(statement, place, number),
        _ => raw.sqlite3_bind_int64(statement, place, Convert.ToInt64(value)),
    };
}
