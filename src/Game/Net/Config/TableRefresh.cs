using System.Reflection;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>Writes the tables that the server sent: those whose row class says <see cref="RefreshedAsAttribute"/>, and no others.</summary>
static class TableRefresh
{
    static readonly MethodInfo s_Write = new Func<object, Task<bool>>(Write<DBGameConfig>).Method.GetGenericMethodDefinition();

    static IEnumerable<(string Name, Type Row)> Tables =>
        from table in TableMap.All where table.RefreshedAs is not null select (table.RefreshedAs, table.Type);

    /// <summary>The query fields that name each version on this device; a table without one has version 0.</summary>
    public static IEnumerable<(string, object)> HeldVersions()
    {
        var held = DBService.getInstance().GetConfigVersions().ToDictionary(row => row.name, row => row.version);
        foreach (var (name, _) in Tables) held.TryAdd(name, 0);
        return held.Select(table => ($"{table.Key}_version", (object)table.Value));
    }

    /// <summary>Writes one table a frame. A version follows its table, so that whatever was not written is asked for again.</summary>
    /// <returns>False when a table that came could not be written.</returns>
    public static async Task<bool> Apply(UpdateData update)
    {
        bool isWhole = true;
        foreach (var (name, row) in Tables)
        {
            if (update.tables.GetValueOrDefault(name) is { } json && !await Writer(row)(json)) isWhole = false;
            else if (update.versions.Find(version => version.name == name) is { } version) DBHelper.AddNewItem(version);
        }
        return isWhole;
    }

    static void NumberIfNeeded(List<ConfigRow> rows)
    {
        if (rows.DistinctBy(row => row.id).Count() == rows.Count) return;
        for (int index = 0; index < rows.Count; index++) rows[index].id = index + 1;
    }

    static Func<object, Task<bool>> Writer(Type row) => s_Write.MakeGenericMethod(row).CreateDelegate<Func<object, Task<bool>>>();

    static async Task<bool> Write<T>(object json) where T : class, CachableObject
    {
        try
        {
            var rows = await Workers.Run(() => Json.Read<List<T>>(Json.Write(json)));
            await Later.NextFrame();
            if (rows is null) return false;

            if (typeof(T).GetCustomAttribute<RefreshedAsAttribute>() is { HasIds: false }) NumberIfNeeded([.. rows.OfType<ConfigRow>()]);
            DBHelper.SaveConfigs(rows);
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"Refreshing {typeof(T).Name}", failure);
            return false;
        }
    }
}
