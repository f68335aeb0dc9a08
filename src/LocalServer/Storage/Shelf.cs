using System.Text.Json;
using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>One owner's records: JSON texts, found by kind and key. A kind with one record has the empty key.</summary>
readonly struct Shelf(SQLiteConnection file, string owner)
{
    public const string Schema =
        "create table if not exists Record (Owner text, Kind text, Key text, Json text, primary key (Owner, Kind, Key))";

    /// <summary>The most letters of what one download carries. Clients accept an answer of 5 MB.</summary>
    const int LargestDownload = 4 << 20;

    public JsonNode? Get(string kind, string key = "") =>
        Read("select Json from Record where Owner = ? and Kind = ? and Key = ?", owner, kind, key).FirstOrDefault();

    /// <summary>Every record of a kind, in the order in which they first came.</summary>
    public IEnumerable<JsonNode?> All(string kind) =>
        Read("select Json from Record where Owner = ? and Kind = ? order by rowid", owner, kind);

    public void Put(string kind, string key, string json) =>
        file.Execute("insert into Record values (?, ?, ?, ?) on conflict do update set Json = excluded.Json", owner, kind, key, json);

    /// <summary>Stores a record, and answers by how many letters it is longer than the one that it replaces.</summary>
    public long Put(string kind, string key, JsonNode record)
    {
        // SQLite knows the bytes without reading the record, and the texts are written in ASCII.
        const string OldSize = "select octet_length(Json) from Record where Owner = ? and Kind = ? and Key = ?";
        string json = record.ToJsonString();
        long growth = json.Length - file.ExecuteScalar<long>(OldSize, owner, kind, key);
        Put(kind, key, json);
        return growth;
    }

    /// <summary>By how many letters the records of these kinds may grow, so that one download can still carry them.</summary>
    public long RoomIn(IEnumerable<string> kinds)
    {
        const string Size =
            "select sum(length(Key) + octet_length(Json)) from Record where Owner = ? and Kind in (select value from json_each(?))";
        return LargestDownload - file.ExecuteScalar<long>(Size, owner, JsonSerializer.Serialize(kinds));
    }

    /// <summary>The last number of a count that never repeats one.</summary>
    public long CountOf(string what) => Get("count", what).Number("last");

    public long Next(string what, int steps = 1)
    {
        long next = CountOf(what) + steps;
        Put("count", what, new JsonObject { ["last"] = next });
        return next;
    }

    public void Remove(string kind, string key) =>
        file.Execute("delete from Record where Owner = ? and Kind = ? and Key = ?", owner, kind, key);

    /// <summary>Removes all but the last records of a kind.</summary>
    public void KeepNewest(string kind, int count) => file.Execute(
        "delete from Record where rowid in (select rowid from Record where Owner = ? and Kind = ? order by rowid desc limit -1 offset ?)",
        owner, kind, count);

    /// <summary>Gives another owner the same records, but for some kinds.</summary>
    public void CopyTo(string other, IEnumerable<string> except) => file.Execute(
        "insert into Record select ?, Kind, Key, Json from Record "
        + "where Owner = ? and Kind not in (select value from json_each(?)) order by rowid",
        other, owner, JsonSerializer.Serialize(except));

    public void Clear() => file.Execute("delete from Record where Owner = ?", owner);

    IEnumerable<JsonNode?> Read(string query, params object[] values) =>
        file.QueryScalars<string>(query, values).Select(json => JsonNode.Parse(json));
}
