using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>Configuration tables by the names under which they are refreshed, and beside them their new versions.</summary>
public sealed class UpdateData
{
    public List<DBConfigVersion> versions = [];

    /// <summary>Every other member: the rows of one table, still as JSON.</summary>
    [Newtonsoft.Json.JsonExtensionData]
    public Dictionary<string, object?> tables = [];
}

/// <summary>The configuration tables that the server holds in another version than the device.</summary>
public sealed class UpdateVersionResponse : DataResponse<UpdateData>;

/// <summary>The server's version of each configuration table.</summary>
public sealed class RequestVersionResponse : DataResponse<List<DBConfigVersion>>;
