using Gildrun.Data.Store.Tables.Core;

namespace Gildrun.Net.Config;

/// <summary>Configuration tables by the names under which they are refreshed, and beside them their new versions.</summary>
public sealed class UpdateData
{
    public List<DBConfigVersion> versions = [];

    /// <summary>Every other member: the rows of one table, still as JSON.</summary>
    [Newtonsoft.Json.JsonExtensionData]
    public Dictionary<string, object?> tables = [];
}
