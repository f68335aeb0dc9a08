namespace Gildrun.Data;

/// <summary>The text of one of the server's error codes.</summary>
public sealed class DBErrorCode : ConfigRow
{
    public int error_code;
    public string msg = "";
    public string msg_vn = "";
    [StoredAs("db_data")] public Dictionary<string, string>? languages;
}
