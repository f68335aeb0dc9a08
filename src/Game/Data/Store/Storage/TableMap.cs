using System.Collections.Concurrent;
using System.Reflection;

namespace Gildrun.Data;

/// <summary>The table of a row class: its columns, and the statements that name them.</summary>
sealed class TableMap
{
    const BindingFlags OwnMembers = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, TableMap> s_Maps = [];

    TableMap(Type type)
    {
        Type = type;
        Columns = [.. ColumnsOf(type)];
        Key = Columns.Single(column => column.IsKey);
        ColumnList = string.Join(", ", Columns.Select(column => column.Quoted));
        Select = $"select {ColumnList} from {Name}";
        Into = $"into {Name} ({ColumnList}) values ({string.Join(", ", Columns.Select(_ => "?"))})";
    }

    /// <summary>Every table of the game.</summary>
    public static IReadOnlyList<TableMap> All => field ??= [.. RowTypes.Select(Of)];

    /// <summary>The player's own tables. Most starts need no others, and mapping them all takes a while.</summary>
    public static IReadOnlyList<TableMap> OfPlayer => field ??= [.. RowTypes.Where(IsPlayersRow).Select(Of)];

    public Type Type { get; }
    public string Name => Type.Name;
    public Column[] Columns { get; }
    public Column Key { get; }
    public string ColumnList { get; }
    public string Select { get; }

    /// <summary>An insert from its second word on. It names its columns, since those that an older file gained stand last.</summary>
    public string Into { get; }

    public string Create => $"create table if not exists {Name} ({string.Join(", ", Columns.Select(column => column.Declaration))})";
    public bool IsPlayers => IsPlayersRow(Type);
    public string? RefreshedAs => Type.GetCustomAttribute<RefreshedAsAttribute>()?.Name;

    static IEnumerable<Type> RowTypes => typeof(TableMap).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(CachableObject)))
        .OrderBy(type => type.Name, StringComparer.Ordinal);

    public static TableMap Of<T>() => Of(typeof(T));

    public static TableMap Of(Type type) => s_Maps.GetOrAdd(type, static type => new TableMap(type));

    public object?[] Stored(object row) => Array.ConvertAll(Columns, column => column.Stored(row));

    static bool IsPlayersRow(Type type) => type.IsDefined(typeof(PlayerTableAttribute));

    static IEnumerable<Column> ColumnsOf(Type type) =>
    [
        .. type.BaseType is { } parent ? ColumnsOf(parent) : [],
        .. type.GetFields(OwnMembers).Select(field => new Column(field, field.FieldType)),
        .. type.GetProperties(OwnMembers).Where(member => member.CanWrite).Select(member => new Column(member, member.PropertyType)),
    ];
}
