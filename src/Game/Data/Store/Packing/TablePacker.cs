using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Gildrun.Data;

/// <summary>Compiles the tables into the packaged database.</summary>
public static class TablePacker
{
    /// <summary>Checks the tables of a folder and, when nothing is wrong, writes the package. Answers the mistakes.</summary>
    public static List<string> Pack(string folder, string packagePath)
    {
        var source = new TableSource(folder);
        // A row that could not be read would be missed by all that name it.
        if (source.Mistakes.Count == 0) new TableRules(source).Check();
        if (source.Mistakes.Count == 0) Write(source, packagePath);
        return source.Mistakes;
    }

    static void Write(TableSource source, string packagePath)
    {
        string draft = packagePath + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(packagePath) ?? ".");
        File.Delete(draft);
        using (var package = new Database(draft))
        {
            package.Execute("pragma journal_mode = memory");
            package.Execute("pragma synchronous = off");
            package.Demand(() => Fill(package, source));
        }
        File.Move(draft, packagePath, overwrite: true);
    }

    static void Fill(Database package, TableSource source)
    {
        package.CreateDB();
        var whole = new StringBuilder().AppendJoin('\n', TableMap.All.Select(table => table.Create));
        foreach (var (table, rows) in source.Tables)
        {
            var content = new StringBuilder(table.Create).Append(VersionOf(table, source));
            foreach (var row in rows)
            {
                object?[] stored = Array.ConvertAll(table.Columns, column => Stored(column, row));
                package.Insert(table, stored);
                content.Append('\n').AppendJoin('\t', stored);
            }
            string fingerprint = Convert.ToHexString(Hash(content));
            package.Insert([new DBPackagedTable { name = table.Name, fingerprint = fingerprint }]);
            whole.Append(fingerprint);
        }
        // Never 0, which is the stamp of a file that has seen no package.
        package.Stamp = BitConverter.ToInt32(Hash(whole)) | 1;
    }

    /// <summary>
    /// JSON is stored as it was written, without the members at their default: a fraction of the size, and faster to read.
    /// </summary>
    static object? Stored(Column column, SourceRow row) =>
        column.IsJson
            ? row.Text.GetValue(column.MemberName, StringComparison.OrdinalIgnoreCase)?.ToString(Formatting.None)
            : column.Stored(row.Record);

    static int? VersionOf(TableMap table, TableSource source) =>
        source.Of<DBConfigVersion>().Select(version => version.Row).FirstOrDefault(version => version.name == table.RefreshedAs)?.version;

    static byte[] Hash(StringBuilder text) => SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString()));
}
