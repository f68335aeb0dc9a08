namespace Gildrun.Data.Store;

/// <summary>Names a column that is not called after its member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAsAttribute(string column) : Attribute
{
    public string Column => column;
}
