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
}

/// <summary>Names a column that is not called after its member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAsAttribute(string column) : Attribute
{
    public string Column => column;
}
