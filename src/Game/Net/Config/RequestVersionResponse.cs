using Gildrun.Data.Store.Tables.Core;

namespace Gildrun.Net.Config;

/// <summary>The server's version of each configuration table.</summary>
public sealed class RequestVersionResponse : DataResponse<List<DBConfigVersion>>;
