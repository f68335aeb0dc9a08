using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>A file of many named things. Only those are made anew whose key has changed;
/// the others are taken over from the last time.</summary>
public static class PackFile
{
    /// <summary>Answers how many things were made; with another recipe than the last time, that is all of them.</summary>
    public static int Write(string file, Item[] items, string recipe)
    {
        var twice = items.GroupBy(i => i.Name, StringComparer.OrdinalIgnoreCase).FirstOrDefault(g => g.Count() > 1);
        if (twice != null) throw new ContentException("two things are called " + string.Join(" and ", twice.Select(i => i.Name)));
        var names = items.Select(i => i.Key + ' ' + i.Name).Prepend(recipe).ToArray();
        var last = File.Exists(file) && File.Exists(Keys(file)) ? File.ReadAllLines(Keys(file)) : [];
        if (last.SequenceEqual(names)) return 0;

        var contents = last.Length == 0 || last[0] != recipe ? []
            : last.Skip(1).Select(l => l.Split(' ')[0]).Zip(Read(file)).DistinctBy(p => p.First)
                .ToDictionary(p => p.First, p => p.Second.Content);
        var made = items.Where(i => !contents.ContainsKey(i.Key)).DistinctBy(i => i.Key).ToArray();
        Parallel.ForEach(made, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, item =>
        {
            var content = item.Make();
            lock (contents) contents[item.Key] = content;
        });
        File.Delete(Keys(file));   // a bake that is cut short must not leave the old keys beside the new pack
        Write(file, items, contents);
        File.WriteAllLines(Keys(file), names);
        return made.Length;
    }

    static string Keys(string file) => file + ".keys";

    /// <summary>The length of the index; for each name where its thing begins behind the index, and how long it is; the things.</summary>
    static void Write(string file, Item[] items, Dictionary<string, byte[]> contents)
    {
        var order = items.Select(i => i.Key).Distinct().ToArray();
        var starts = new Dictionary<string, int>();
        var end = 0;
        foreach (var key in order)
        {
            starts[key] = end;
            end += contents[key].Length;
        }
        using var index = new MemoryStream();
        using (var to = new BinaryWriter(index))
            foreach (var item in items)
            {
                to.Write(item.Name);
                to.Write(starts[item.Key]);
                to.Write(contents[item.Key].Length);
            }
        using (var to = new BinaryWriter(File.Create(file + ".new")))
        {
            to.Write((int)index.ToArray().Length);
            to.Write(index.ToArray());
            foreach (var key in order) to.Write(contents[key]);
        }
        File.Move(file + ".new", file, true);
    }

    /// <summary>Each name with the place of its thing in the file.</summary>
    public static List<(string Name, int Start, int Length)> Index(string file)
    {
        using var from = new BinaryReader(File.OpenRead(file));
        var end = from.ReadInt32() + sizeof(int);
        var index = new List<(string, int, int)>();
        while (from.BaseStream.Position < end) index.Add((from.ReadString(), end + from.ReadInt32(), from.ReadInt32()));
        return index;
    }

    public static IEnumerable<(string Name, byte[] Content)> Read(string file)
    {
        var all = File.ReadAllBytes(file);
        return Index(file).Select(entry => (entry.Name, all.AsSpan(entry.Start, entry.Length).ToArray()));
    }
}
