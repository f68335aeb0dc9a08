namespace Gildrun.Data.Store;

/// <summary>Marks the primary key of a table; one that is a nullable number is counted up by the database.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;
