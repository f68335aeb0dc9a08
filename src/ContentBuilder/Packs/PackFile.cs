using System.Collections.Concurrent;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>A file of many named things. Only those are made anew whose key has changed; the others are taken over.</summary>
/// <remarks>Beside it lies a list: the recipe, and then the key and the name of each thing.</remarks>
public static class PackFile
{
    /// <summary>Answers how many things were made; with another recipe than the last time, that is all of them.</summary>
    public static int Write(string file, Item[] items, string recipe, Progress? progress = null)
    {
        RefuseDoubledNames(items);
        string listFile = file + ".keys";
        string[] list = [recipe, .. items.Select(item => $"{item.Key} {item.Name}")];
        string[] lastList = File.Exists(file) && File.Exists(listFile) ? File.ReadAllLines(listFile) : [];
        if (lastList.SequenceEqual(list)) return 0;

        var contents = lastList.FirstOrDefault() == recipe ? ReadByKey(file, lastList[1..]) : [];
        Item[] missing = [.. items.Where(item => !contents.ContainsKey(item.Key)).DistinctBy(item => item.Key)];
        var oneForEachCore = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        progress?.Expect(missing.Length);
        Parallel.ForEach(missing, oneForEachCore, item =>
        {
            contents[item.Key] = Make(item);
            progress?.Count();
        });

        // A bake that is cut short must not leave the old list beside the new pack.
        File.Delete(listFile);
        WriteThings(file + ".new", items, contents);
        File.Move(file + ".new", file, overwrite: true);
        File.WriteAllLines(listFile, list);
        return missing.Length;
    }

    /// <summary>Each name with the place of its thing in the file.</summary>
    public static List<(string Name, int Start, int Length)> Index(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        int end = reader.ReadInt32() + sizeof(int);
        List<(string, int, int)> index = [];
        while (reader.BaseStream.Position < end) index.Add((reader.ReadString(), end + reader.ReadInt32(), reader.ReadInt32()));
        return index;
    }

    public static IEnumerable<(string Name, byte[] Content)> Read(string file)
    {
        byte[] all = File.ReadAllBytes(file);
        return Index(file).Select(entry => (entry.Name, all.AsSpan(entry.Start, entry.Length).ToArray()));
    }

    /// <summary>Names that differ only in letter case are the same to the game.</summary>
    public static void RefuseDoubledNames(Item[] items) => ContentException.ThrowIfAny(
    [
        .. items.GroupBy(item => item.Name, StringComparer.OrdinalIgnoreCase)
            .Where(namesakes => namesakes.Count() > 1)
            .SelectMany(namesakes => namesakes.Select(item => item.Describe("is the name of another thing too"))),
    ]);

    static byte[] Make(Item item)
    {
        try { return item.Make(); }
        catch (FormatException mistake) { throw new ContentException(item.Describe($"cannot be made: {mistake.Message}")); }
    }

    static ConcurrentDictionary<string, byte[]> ReadByKey(string file, string[] list)
    {
        ConcurrentDictionary<string, byte[]> contents = [];
        foreach (var (line, thing) in list.Zip(Read(file))) contents[line.Split(' ')[0]] = thing.Content;
        return contents;
    }

    /// <summary>The length of the index; for each name where its thing begins behind the index, and how long it is; the things.</summary>
    static void WriteThings(string file, Item[] items, ConcurrentDictionary<string, byte[]> contents)
    {
        var index = new MemoryStream();
        var entries = new BinaryWriter(index);
        OrderedDictionary<string, int> starts = [];
        int end = 0;
        foreach (var item in items)
        {
            int length = contents[item.Key].Length;
            if (starts.TryAdd(item.Key, end)) end += length;
            entries.Write(item.Name);
            entries.Write(starts[item.Key]);
            entries.Write(length);
        }

        using var pack = new BinaryWriter(File.Create(file));
        pack.Write((int)index.Length);
        pack.Write(index.ToArray());
        foreach (string key in starts.Keys) pack.Write(contents[key]);
    }
}
