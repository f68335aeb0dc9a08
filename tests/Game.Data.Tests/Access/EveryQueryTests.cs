/*
 * Calls the public static queries of DBHelper by reflection with blank arguments, once on the
 * packaged tables and once with the tables that are not the player's emptied. A query that throws
 * fails the test, whatever it returns.
 */
using System.Reflection;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class EveryQueryTests : PlayerTest
{
    // Most queries wait for screens that ask them, and a server can empty any table.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoQueryThrowsForANamelessThingOrOnEmptyTables(bool areTablesEmpty)
    {
        if (areTablesEmpty)
        {
            using var file = new Database(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
            foreach (var table in TableMap.All.Except(TableMap.OfPlayer)) file.Clear(table);
            // Rows read earlier would otherwise still be served from the cache.
            DBHelper.ClearCache();
        }
        var queries = typeof(DBHelper).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Where(method => method.ReturnType != typeof(void) && !method.IsGenericMethod)
            .Where(method => method.GetParameters().All(IsPlain))
            .ToList();

        // Guards against a filter that matches too little and lets the test pass on nothing.
        Assert.True(queries.Count > 200);
        Assert.All(queries, query => query.Invoke(null, [.. query.GetParameters().Select(Blank)]));
    }

    static bool IsPlain(ParameterInfo parameter) =>
        parameter.IsOptional || parameter.ParameterType.IsValueType || parameter.ParameterType == typeof(string);

    /// <summary>
    /// Reflection turns null into the default of a value type, so numbers become 0 and flags false.
    /// </summary>
    static object? Blank(ParameterInfo parameter) => parameter.ParameterType == typeof(string) ? "" : null;
}
