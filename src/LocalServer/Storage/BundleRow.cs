using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>A published version of a bundle. Its content lies in a file that is called by its digest.</summary>
[Table("Bundle")]
public sealed class BundleRow
{
    [PrimaryKey] public string Key { get; set; } = "";
    public string Name { get; set; } = "";
    public int Version { get; set; }
    public long Size { get; set; }

    /// <summary>The SHA-256 of the content, in lower-case hexadecimal digits.</summary>
    public string Sha256 { get; set; } = "";
}
