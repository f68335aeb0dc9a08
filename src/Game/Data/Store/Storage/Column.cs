using System.Reflection;

namespace Gildrun.Data;

/// <summary>How one member of a row is stored: numbers and texts as they are, a time as ticks, anything else as JSON under "db_".</summary>
sealed class Column
{
    static readonly Dictionary<Type, string> s_SqlTypes = new()
    {
        [typeof(int)] = "integer",
        [typeof(int?)] = "integer",
        [typeof(bool)] = "integer",
        [typeof(long)] = "bigint",
        [typeof(DateTime)] = "bigint",
        [typeof(float)] = "float",
        [typeof(string)] = "varchar",
    };

    readonly MemberInfo m_Member;

    public Column(MemberInfo member, Type type)
    {
        m_Member = member;
        Type = type;
        IsJson = !s_SqlTypes.ContainsKey(type);
        IsKey = member.IsDefined(typeof(KeyAttribute));
        IsNeverEmpty = member.IsDefined(typeof(NeverEmptyAttribute));
        Name = member.GetCustomAttribute<StoredAsAttribute>()?.Column ?? (IsJson ? "db_" + member.Name : member.Name);
    }

    public string Name { get; }
    public string MemberName => m_Member.Name;
    public Type Type { get; }
    public bool IsJson { get; }
    public bool IsKey { get; }
    public bool IsNeverEmpty { get; }
    public bool IsCounted => IsKey && Type == typeof(int?);

    /// <summary>The name for a statement, where "from", "to" and "index" would be words of its own.</summary>
    public string Quoted => $"\"{Name}\"";

    public string Declaration =>
        $"{Quoted} {s_SqlTypes.GetValueOrDefault(Type, "varchar")}"
        + (IsCounted ? " primary key autoincrement not null" : IsKey ? " primary key not null" : "");

    public object? Get(object row) => m_Member is FieldInfo field ? field.GetValue(row) : ((PropertyInfo)m_Member).GetValue(row);

    public void Set(object row, object? value)
    {
        if (m_Member is FieldInfo field) field.SetValue(row, value);
        else ((PropertyInfo)m_Member).SetValue(row, value);
    }

    /// <summary>What the database holds for this member of the row.</summary>
    public object? Stored(object row) => Get(row) switch
    {
        null => null,
        DateTime time => time.Ticks,
        var value => IsJson ? Json.Write(value) : value,
    };
}

/// <summary>A JSON column that was not read whole; <paramref name="Readable"/> is null when its text is empty, or no JSON at all.</summary>
sealed record DamagedColumn(TableMap Table, Column Column, object? Key, string Text, object? Readable, string Complaint);
