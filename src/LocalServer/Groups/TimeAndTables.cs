using System.Net;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>The date, the country, and the configuration tables that were published to this server.</summary>
static class TimeAndTables
{
    const string Versions = "table_version";
    const string Rows = "table_rows";
    const string Festivals = "season_event_configs", Dragons = "clan_boss_battle";

    /// <summary>Clients take 5 MiB at most; tables that do not fit go out with the next request.</summary>
    const int LargestUpdate = 4 << 20;

    public static Route[] Routes { get; } =
    [
        Route.Get("/v2/info", Date, Access.Anybody),
        Route.Get("/country", Country, Access.Anybody),
        Route.Get("/server-config/request_version",
            call => Reply.Ok(Offered(call).Select(table => table.Version.DeepClone()).ToJsonArray()), Access.Anybody),
        Route.Get("/server-config/update_version", Update, Access.Anybody),
    ];

    public static void Publish(Store store, string table, int version, string rows)
    {
        string json = (JsonNode.Parse(rows) as JsonArray)?.ToJsonString() ?? throw new ArgumentException($"{table} is no list of rows");
        if (json.Length > LargestUpdate) throw new ArgumentException($"{table} is too large for one reply");

        // The rows go first: a version must never promise rows that are not there.
        store.Shared.Put(Rows, table, json);
        store.Shared.Put(Versions, table, VersionOf(table, version));
    }

    static Reply Date(Call call) =>
        Reply.Ok(new JsonObject { ["timestamp"] = ((call.Now - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond).ToString() });

    /// <summary>Its players sit at this machine, so their country is the machine's.</summary>
    static Reply Country(Call call) =>
        new((int)HttpStatusCode.OK, new JsonObject { ["countryCode"] = Region.Country }.ToJsonString());

    /// <summary>The festival that the clients are told of now: the calendar's, unless a table of that name was published.</summary>
    public static JsonNode? Festival(Call call) => (Offered(call).First(table => table.Name == Festivals).Rows() as JsonArray)?[0];

    static Reply Update(Call call)
    {
        var versions = new JsonArray();
        var update = new JsonObject { ["versions"] = versions };
        int room = LargestUpdate;
        foreach (var table in Offered(call))
        {
            if (call.Request.Query($"{table.Name}_version") == table.Version.Text("version")) continue;

            var rows = table.Rows();
            room -= rows?.ToJsonString().Length ?? 0;
            if (room < 0) break;
            update[table.Name] = rows;
            versions.Add(table.Version);
        }
        return Reply.Ok(update);
    }

    static List<Offer> Offered(Call call)
    {
        var published = call.Store.Shared.All(Versions)
            .Select(version => new Offer(version.Text("name"), version!, () => call.Store.Shared.Get(Rows, version.Text("name"))))
            .ToList();
        var festival = Calendar.FestivalOn(call.LocalNow);
        var expedition = Expedition.At(call.Now);
        Offer[] ofTheDay =
        [
            new(Festivals, VersionOf(Festivals, festival.Version), () => new JsonArray(festival.Row)),
            new(Dragons, VersionOf(Dragons, expedition.Number), () => new JsonArray(expedition.Dragon)),
        ];
        return [.. published, .. ofTheDay.ExceptBy(published.Select(table => table.Name), table => table.Name)];
    }

    static JsonObject VersionOf(string table, int version) =>
        new() { ["name"] = table, ["version"] = version, ["config_set_name"] = "main" };

    /// <summary>A table that clients can have, with its rows for those that lack them.</summary>
    sealed record Offer(string Name, JsonNode Version, Func<JsonNode?> Rows);
}
