namespace Gildrun.Data;

/// <summary>The version of a packaged table: a fingerprint of its columns and rows, which nobody has to remember to raise.</summary>
sealed class DBPackagedTable : CachableObject
{
    [Key] public string name = "";
    public string fingerprint = "";

    public string getId() => name;
}
