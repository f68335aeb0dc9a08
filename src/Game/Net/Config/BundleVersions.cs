namespace Gildrun.Net;

/// <summary>A version of a bundle that the server offers.</summary>
public sealed class BundleVersion
{
    public string name = "";
    public int version;
    public long size;

    /// <summary>The SHA-256 of the file, in lower-case hexadecimal digits.</summary>
    public string sha256 = "";
}

/// <summary>Every version of every bundle that the server offers.</summary>
public sealed class BundleListResponse : DataResponse<List<BundleVersion>>
{
    public override bool IsVital(string path) => true;
}
