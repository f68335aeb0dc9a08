using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using SQLite;

namespace Gildrun.Data;

/// <summary>
/// Saves what can be saved of damaged data, fills the gaps from the backup, and keeps the damaged thing for a person to see.
/// </summary>
sealed class Salvage(string backupPath, string keptFolder)
{
    /// <summary>Of each kind, so that one that comes often never pushes out a rare one.</summary>
    const int MostKept = 5;

    readonly HashSet<string> m_Reported = [];

    public string BackupPath => backupPath;

    /// <summary>Whether the save may have gone back in time. The mark is a file, so that it outlives a start without a server.</summary>
    public bool IsRestored => File.Exists(MarkPath);

    string MarkPath => Path.ChangeExtension(backupPath, ".restored");

    /// <summary>To be called before the backup takes its place. The mark holds the backup's time until somebody asks for it.</summary>
    public void MarkRestored() => File.WriteAllText(MarkPath, File.Exists(backupPath) ? $"{File.GetLastWriteTimeUtc(backupPath):O}" : "");

    /// <summary>For a save that went back without a backup.</summary>
    public void MarkOlder()
    {
        if (!IsRestored) File.WriteAllText(MarkPath, "");
    }

    public DateTime? TakeRestoredTime()
    {
        if (!IsRestored) return null;
        if (!DateTime.TryParse(File.ReadAllText(MarkPath), null, DateTimeStyles.RoundtripKind, out var time)) return null;

        File.WriteAllText(MarkPath, "");
        return time;
    }

    public void ClearMark() => File.Delete(MarkPath);

    /// <summary>A free name in the folder of what is kept. The oldest things of that kind make room.</summary>
    public string NewKeptPath(string what, string extension)
    {
        Directory.CreateDirectory(keptFolder);
        DatabaseFile.Attempt("Clearing out what was kept", () => MakeRoom(what));
        return Enumerable.Range(1, int.MaxValue)
            .Select(number => Path.Combine(keptFolder, $"{Clock.Now:yyyy-MM-dd}-{what}-{number}{extension}"))
            .First(path => !File.Exists(path));
    }

    void MakeRoom(string what)
    {
        var name = new Regex($@"^.{{10}}-{Regex.Escape(what)}-\d+\.\w+$");
        var things = new DirectoryInfo(keptFolder).GetFiles().Where(file => name.IsMatch(file.Name));
        foreach (var outdated in things.OrderByDescending(file => file.LastWriteTimeUtc).Skip(MostKept - 1))
        {
            // A damaged database lies there with its log.
            foreach (string part in Directory.GetFiles(keptFolder, $"{outdated.Name}*")) File.Delete(part);
        }
    }

    /// <summary>Null also when there is no backup, or none that can be read.</summary>
    public T? ReadBackup<T>(Func<Database, T?> read) where T : class
    {
        if (!File.Exists(backupPath)) return null;

        T? found = null;
        DatabaseFile.Attempt("Reading the backup", () =>
        {
            using var backup = new Database(backupPath, readOnly: true);
            found = read(backup);
        });
        return found;
    }

    /// <summary>The best value for a column.</summary>
    /// <remarks>Of a text that breaks off, the members before the break count, and the backup's after it.</remarks>
    public object? Mend(DamagedColumn damage)
    {
        Report(damage);
        if (damage.Readable is not null || !damage.Table.IsPlayers) return damage.Readable;

        DatabaseFile.Attempt("Marking the save as restored", MarkRestored);
        var members = WholeMembers(BackedUp(damage));
        var newer = WholeMembers(damage.Text);

        foreach (var member in newer.Properties()) members[member.Name] = member.Value;
        return members.Count == 0 ? null : Json.Read(damage.Column.Type, members.ToString(), Log.Warning);
    }

    /// <summary>Brings the player's rows of a damaged file into a sound one, which holds the backup's rows or none.</summary>
    public void RescuePlayer(string damagedPath, Database sound) => DatabaseFile.Attempt("Saving the player's rows", () =>
    {
        using var damaged = new Database(damagedPath) { Mend = Mend };
        // Lets SQLite read a file that is shorter than its header says.
        damaged.Execute("pragma writable_schema = on");
        sound.Demand(() =>
        {
            foreach (var table in TableMap.OfPlayer) Rescue(table, damaged, sound);
        });
    });

    static void Rescue(TableMap table, Database damaged, Database sound)
    {
        List<object> rows = [];
        if (Walk(backwards: false)) sound.Clear(table);
        else Walk(backwards: true);
        sound.Insert(rows, replace: true);

        bool Walk(bool backwards)
        {
            try
            {
                damaged.Walk(table, backwards, rows.Add);
                return true;
            }
            catch (SQLiteException failure)
            {
                Log.Warning($"Only {rows.Count} rows of {table.Name} could be read: {failure.Message}");
                return false;
            }
        }
    }

    void Report(DamagedColumn damage)
    {
        string place = $"{damage.Table.Name}.{damage.Column.Name}";
        if (!m_Reported.Add($"{place} {damage.Key}")) return;

        Log.Error($"{place} of row {damage.Key} is damaged. {damage.Complaint}");
        DatabaseFile.Attempt("Keeping a damaged column", () => File.WriteAllText(NewKeptPath(place, ".txt"), damage.Text));
    }

    string BackedUp(DamagedColumn damage)
    {
        string query = $"select {damage.Column.Quoted} from {damage.Table.Name} where {damage.Table.Key.Quoted} = ?";
        return ReadBackup(backup => backup.Texts(query, damage.Key).FirstOrDefault()) ?? "";
    }

    /// <summary>The members of a JSON object, as far as the text can be read.</summary>
    static JObject WholeMembers(string text)
    {
        var members = new JObject();
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        try
        {
            if (!reader.Read() || !reader.Read()) return members;
            while (reader is { TokenType: JsonToken.PropertyName, Value: string name } && reader.Read())
            {
                var value = JToken.Load(reader);
                // Only what follows a number shows that it was not cut short.
                if (!reader.Read()) break;
                members[name] = value;
            }
        }
        catch (JsonException failure)
        {
            Log.Warning($"{members.Count} members were read before the damage: {failure.Message}");
        }
        return members;
    }
}
