using System.Collections;
using SQLite;
using SQLitePCL;

namespace Gildrun.Data;

sealed partial class Database
{
    /// <summary>Asked for what can be saved of a JSON column that was not read whole.</summary>
    public Func<DamagedColumn, object?>? Mend { get; set; }

    /// <summary>Makes the tables and columns that the file lacks. Nothing is ever dropped.</summary>
    public void CreateDB() => Demand(() =>
    {
        foreach (var table in TableMap.All)
        {
            Execute(table.Create);
            var present = ColumnNames(table);
            foreach (var column in table.Columns.Where(column => !present.Contains(column.Name)))
                Execute($"alter table {table.Name} add column {column.Declaration}");
        }
        // The outbox grows for as long as there is no server, and is searched for twins at every change.
        Execute("create index if not exists pending_tasks on DBUpdateTask (status, name_code, data)");
    });

    /// <summary>Throws when one of the player's tables, or a column of it, is gone: to SQLite such a file is sound.</summary>
    public void VerifyPlayerTables()
    {
        foreach (var table in TableMap.OfPlayer)
        {
            var present = ColumnNames(table);
            if (Array.Find(table.Columns, column => !present.Contains(column.Name)) is { } lost)
                throw SQLiteException.New(SQLite3.Result.Corrupt, $"{table.Name}.{lost.Name} is gone");
        }
    }

    public List<T> Select<T>(string? where = null, params object?[] values) => [.. Select(TableMap.Of<T>(), where, values).Cast<T>()];

    public List<object> Select(TableMap table, string? where = null, params object?[] values)
    {
        List<object> rows = [];
        Run($"{table.Select} where {where ?? "true"} order by rowid", values, statement => rows.Add(ReadRow(table, statement)));
        return rows;
    }

    /// <summary>Hands over the rows one by one, so that those before a damaged page are not lost with it.</summary>
    public void Walk(TableMap table, bool backwards, Action<object> take) =>
        Run($"{table.Select} order by rowid{(backwards ? " desc" : "")}", [], statement => take(ReadRow(table, statement)));

    public void Insert(IEnumerable<object> rows, bool replace = false)
    {
        foreach (object row in rows)
        {
            var table = TableMap.Of(row.GetType());
            Insert(table, table.Stored(row), replace);
            if (table.Key.IsCounted) table.Key.Set(row, (int)SQLite3.LastInsertRowid(m_Connection.Handle));
        }
    }

    public void Insert(TableMap table, object?[] stored, bool replace = false) =>
        Execute((replace ? "insert or replace " : "insert ") + table.Into, stored);

    public void Update(object row)
    {
        var table = TableMap.Of(row.GetType());
        string columns = string.Join(", ", table.Columns.Select(column => column.Quoted + " = ?"));
        Execute($"update {table.Name} set {columns} where {table.Key.Quoted} = ?", [.. table.Stored(row), table.Key.Stored(row)]);
    }

    public void Delete(TableMap table, IEnumerable keys)
    {
        foreach (object key in keys) Execute($"delete from {table.Name} where {table.Key.Quoted} = ?", key);
    }

    public void Clear(TableMap table) => Execute($"delete from main.{table.Name}");

    HashSet<string> ColumnNames(TableMap table) =>
        new(Texts("select name from pragma_table_info(?, 'main')", table.Name), StringComparer.OrdinalIgnoreCase);

    object ReadRow(TableMap table, sqlite3_stmt statement)
    {
        object row = Activator.CreateInstance(table.Type) ?? throw new InvalidOperationException($"{table.Name} is no row class.");
        for (int index = 0; index < table.Columns.Length; index++)
        {
            // Null, as in a column that an older file gained, leaves the member at its default.
            var column = table.Columns[index];
            if (SQLite3.ColumnType(statement, index) == SQLite3.ColType.Null && !column.IsNeverEmpty) continue;

            object? value = column.IsJson
                ? ReadJson(table, column, row, SQLite3.ColumnString(statement, index) ?? "")
                : ReadPlain(column.Type, statement, index);
            if (value is not null) column.Set(row, value);
        }
        return row;
    }

    object? ReadJson(TableMap table, Column column, object row, string text)
    {
        bool isEmpty = column.IsNeverEmpty ? !text.Contains('"') : string.IsNullOrWhiteSpace(text);
        string? complaint = isEmpty ? "It is empty." : null;
        object? value = isEmpty ? null : Json.Read(column.Type, text, skipped => complaint ??= skipped);
        if (complaint is null || Mend is null) return value;

        return Mend(new DamagedColumn(table, column, table.Key.Get(row), text, value, complaint));
    }

    static object ReadPlain(Type type, sqlite3_stmt statement, int index)
    {
        if (type == typeof(string)) return SQLite3.ColumnString(statement, index);
        if (type == typeof(float)) return (float)SQLite3.ColumnDouble(statement, index);

        long number = SQLite3.ColumnInt64(statement, index);
        if (type == typeof(long)) return number;
        if (type == typeof(bool)) return number != 0;
        if (type == typeof(DateTime)) return new DateTime(Math.Clamp(number, 0, DateTime.MaxValue.Ticks));
        return Amounts.Clamp(number);
    }
}
