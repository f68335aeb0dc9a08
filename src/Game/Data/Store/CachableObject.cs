namespace Gildrun.Data;

/// <summary>A row: each class that implements this is a table of that name, and each of its public fields a column.</summary>
public interface CachableObject
{
    /// <summary>The key in the row cache, which need not be the table's primary key.</summary>
    string getId();
}
