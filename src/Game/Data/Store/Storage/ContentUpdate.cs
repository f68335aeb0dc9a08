/*
 * Compares the fingerprints in the package with those in the player's file and replaces the
 * content tables that differ. Apply attaches the package to the player's connection and calls
 * Replace per table in one transaction, so a failure leaves the old rows, fingerprints and stamp
 * together.
 */
namespace Gildrun.Data;

/// <summary>Brings the content of a newer package into a player's file.</summary>
static class ContentUpdate
{
    /// <summary>Replaces each table that the package has changed, all in one transaction. The player's own tables stay.</summary>
    public static void Apply(Database database, string packagePath)
    {
        using var package = new Database(packagePath, readOnly: true);
        package.Verify();
        var held = database.Select<DBPackagedTable>().ToDictionary(table => table.name, table => table.fingerprint);
        // A table without a held fingerprint yields null, which differs, so it counts as changed.
        var changed = package.Select<DBPackagedTable>().FindAll(table => held.GetValueOrDefault(table.name) != table.fingerprint);

        database.Execute("attach ? as package", packagePath);
        try
        {
            database.Demand(() =>
            {
                foreach (var table in TableMap.All.Where(table => !table.IsPlayers && changed.Exists(one => one.name == table.Name)))
                    Replace(table, database, package);
                // Covers tables that Replace skipped too, so the same fingerprint does not bring
                // them up again.
                database.Insert(changed, replace: true);
                database.Stamp = package.Stamp;
            });
        }
        finally
        {
            database.Execute("detach package");
        }
    }

    static void Replace(TableMap table, Database database, Database package)
    {
        // Each version goes along with its own table.
        if (table.Type == typeof(DBConfigVersion)) return;

        var packaged = Version(package, table);
        // Held 7 against packaged 5 keeps the rows; 5 against 5, or no held version, replaces
        // them.
        bool serverSentNewer = Version(database, table)?.version > (packaged?.version ?? 0);
        if (serverSentNewer) return;

        database.Clear(table);
        database.Execute($"insert into main.{table.Name} ({table.ColumnList}) select {table.ColumnList} from package.{table.Name}");
        if (packaged is not null) database.Insert([packaged], replace: true);
    }

    static DBConfigVersion? Version(Database database, TableMap table) =>
        database.Select<DBConfigVersion>("name = ?", table.RefreshedAs).FirstOrDefault();
}
