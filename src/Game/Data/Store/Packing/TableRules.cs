namespace Gildrun.Data;

/// <summary>What the rows must keep to for the game to read them rightly.</summary>
/// <remarks>Whether they are well balanced is content/tools/check.py's matter.</remarks>
sealed partial class TableRules(TableSource source)
{
    public void Check()
    {
        CheckKeys();
        CheckRewards();
        CheckBoxes();
        CheckShop();
        CheckOffers();
        CheckItems();
        CheckBattle();
        CheckQuests();
        CheckEvents();
        CheckFestivals();
        CheckMiniEvents();
        CheckWords();
        CheckChances();
        CheckFormulas();
    }

    /// <summary>Of two rows with one key, the table or the cache would keep only one.</summary>
    void CheckKeys()
    {
        foreach (var (table, rows) in source.Tables)
        {
            Unique(rows, table.Key.Name, row => $"{table.Key.Get(row.Record)}");
            Unique(rows, "cache key", row => row.Record.getId());
        }
        var refreshed = new Known("refreshed table", [.. TableMap.All.Select(table => table.RefreshedAs).OfType<string>()]);
        Name<DBConfigVersion>(refreshed, version => version.name);
    }

    void Unique(List<SourceRow> rows, string what, Func<SourceRow, string> keyOf)
    {
        Dictionary<string, SourceRow> first = [];
        foreach (var row in rows)
        {
            string key = keyOf(row);
            if (key == "") source.Refuse(row, $"The {what} is empty");
            else if (!first.TryAdd(key, row))
                source.Refuse(row, $"The {what} \"{key}\" is taken by {Path.GetFileName(first[key].File)}({first[key].Line})");
        }
    }

    void Need<T>(Func<T, bool> holds, Func<T, string> otherwise)
    {
        foreach (var (place, row) in source.Of<T>())
        {
            if (!holds(row)) source.Refuse(place, otherwise(row));
        }
    }

    /// <summary>Each of these names of a row is empty or known.</summary>
    void Names<T>(Known known, Func<T, IEnumerable<string?>> namesOf)
    {
        foreach (var (place, row) in source.Of<T>())
        {
            foreach (string? name in namesOf(row).Where(name => !string.IsNullOrEmpty(name))) Name(place, known, name);
        }
    }

    /// <summary>This name of a row is known.</summary>
    void Name<T>(Known known, Func<T, string?> nameOf)
    {
        foreach (var (place, row) in source.Of<T>()) Name(place, known, nameOf(row));
    }

    void Name(SourceRow place, Known known, string? name)
    {
        if (!known.Names.Contains(name ?? "")) source.Refuse(place, $"No {known.What} is called \"{name}\"");
    }

    Known Column<T>(string what, Func<T, string> nameOf) => new(what, [.. source.Of<T>().Select(found => nameOf(found.Row))]);

    static Known Members<T>() where T : struct, Enum => new(typeof(T).Name, [.. Enum.GetNames<T>()]);

    static Known Words(string what, string words) => new(what, [.. words.Split(' ')]);

    /// <summary>All the names that there are for one kind of thing.</summary>
    sealed record Known(string What, HashSet<string> Names)
    {
        public Known Or(params IEnumerable<string> more) => new(What, [.. Names, .. more]);
    }
}
