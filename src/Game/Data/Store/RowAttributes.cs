namespace Gildrun.Data;

/// <summary>Marks the primary key of a table; one that is a nullable number is counted up by the database.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;

/// <summary>Marks a table as the player's own: new content never touches it, and deleting the player empties it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PlayerTableAttribute : Attribute;

/// <summary>The name under which the server sends a configuration table, and under which its version is kept.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RefreshedAsAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>False for a table whose rows may come without ids, or with equal ones: those are numbered as they come.</summary>
    public bool HasIds { get; set; } = true;
}

/// <summary>Marks a JSON column that is always written with members: NULL, null or {} in it is damage.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NeverEmptyAttribute : Attribute;

/// <summary>Names a column that is not called after its member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAsAttribute(string column) : Attribute
{
    public string Column => column;
}
