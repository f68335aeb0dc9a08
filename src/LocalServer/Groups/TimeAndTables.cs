using System.Net;
using System.Text.RegularExpressions;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>The date, the country, and the configuration tables that were published to this server.</summary>
static class TimeAndTables
{
    const string Versions = "table_version";
    const string Rows = "table_rows";

    /// <summary>Clients take 5 MiB at most; tables that do not fit go out with the next request.</summary>
    const int LargestUpdate = 4 << 20;

    public static Route[] Routes { get; } =
    [
        Route.Get("/v2/info", Date, Access.Anybody),
        Route.Get("/country", Country, Access.Anybody),
        Route.Get("/server-config/request_version", call => Reply.Ok(call.Store.Shared.All(Versions).ToJsonArray()), Access.Anybody),
        Route.Get("/server-config/update_version", Update, Access.Anybody),
    ];

    public static void Publish(Store store, string table, int version, string rows)
    {
        string json = (JsonNode.Parse(rows) as JsonArray)?.ToJsonString() ?? throw new ArgumentException($"{table} is no list of rows");
        if (json.Length > LargestUpdate) throw new ArgumentException($"{table} is too large for one reply");

        // The rows go first: a version must never promise rows that are not there.
        store.Shared.Put(Rows, table, json);
        store.Shared.Put(Versions, table, new JsonObject { ["name"] = table, ["version"] = version, ["config_set_name"] = "main" });
    }

    static Reply Date(Call call) =>
        Reply.Ok(new JsonObject { ["timestamp"] = ((call.Now - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond).ToString() });

    /// <summary>Its players sit at this machine, so their country is that of the machine's locale.</summary>
    static Reply Country(Call call)
    {
        string code = Regex.Match(Environment.GetEnvironmentVariable("LANG") ?? "", "_([A-Z]{2})").Groups[1].Value;
        return new Reply((int)HttpStatusCode.OK, new JsonObject { ["countryCode"] = code }.ToJsonString());
    }

    static Reply Update(Call call)
    {
        var versions = new JsonArray();
        var update = new JsonObject { ["versions"] = versions };
        int room = LargestUpdate;
        foreach (var version in call.Store.Shared.All(Versions))
        {
            string table = version.Text("name");
            if (call.Request.Query($"{table}_version") == version.Text("version")) continue;

            var rows = call.Store.Shared.Get(Rows, table);
            room -= rows?.ToJsonString().Length ?? 0;
            if (room < 0) break;
            update[table] = rows;
            versions.Add(version);
        }
        return Reply.Ok(update);
    }
}
