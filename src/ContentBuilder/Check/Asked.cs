using System.Text.RegularExpressions;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Check;

/// <summary>What the code and the tables ask for, as asked.txt says it: TABLE [column=value ...] NAME..., or code NAME...
/// In a name, {column} stands for each value of the row, {a,b} for each word, and * for any end.</summary>
public sealed partial class Asked
{
    /// <summary>Each name with the first place that asks for it.</summary>
    public readonly Dictionary<string, string> Names = new(StringComparer.OrdinalIgnoreCase);

    [GeneratedRegex(@"\{([^{}]*)\}")]
    private static partial Regex Braces();

    public Asked(string content)
    {
        foreach (var line in TextLine.Of(Path.Combine(content, "asked.txt"))) line.Do(() => Read(content, line));
    }

    public void Add(IEnumerable<string> names, string who)
    {
        foreach (var name in names) Names.TryAdd(name, who);
    }

    void Read(string content, TextLine line)
    {
        var conditions = line.Words.Skip(1).Where(w => w.Contains('=')).ToArray();
        var names = line.Words.Skip(1).Except(conditions).ToArray();
        if (line.Words[0] == "code")
        {
            Add(names.SelectMany(n => Spelled(n, null)), line.Where);
            return;
        }
        foreach (var row in Row.Of(content, line.Words[0]).Where(r => conditions.All(c => Holds(r, c))))
            Add(names.SelectMany(n => Spelled(n, row)), row.Where);
    }

    static bool Holds(Row row, string condition)
    {
        var sides = condition.Split('=');
        return row.Values(sides[0].TrimEnd('!')).Contains(sides[1]) != sides[0].EndsWith('!');
    }

    static IEnumerable<string> Spelled(string name, Row? row)
    {
        if (Braces().Match(name) is not { Success: true } brace) return [name];
        var words = brace.Groups[1].Value;
        var values = words.Contains(',') ? words.Split(',') : row?.Values(words) ?? throw new FormatException("only tables have columns");
        return values.Where(v => v != "").SelectMany(v => Spelled(name[..brace.Index] + v + name[(brace.Index + brace.Length)..], row));
    }

    /// <summary>What is asked for and not there, and what is there and asked for under none of its names.</summary>
    public (string[] Missing, string[] Idle) Compare(IEnumerable<(string Name, string Key)> things)
    {
        var there = things.GroupBy(t => t.Key, t => t.Name).Select(g => g.ToArray()).ToArray();
        var names = there.SelectMany(n => n).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var starts = Names.Keys.Where(n => n.EndsWith('*')).Select(n => n[..^1]).ToArray();
        bool Wanted(string name) => Names.ContainsKey(name) || starts.Any(s => name.StartsWith(s, StringComparison.OrdinalIgnoreCase));
        return (
            [.. Names.Where(n => !n.Key.EndsWith('*') && !names.Contains(n.Key)).Select(n => $"{n.Value}: there is no {n.Key}")],
            [.. there.Where(n => !n.Any(Wanted)).Select(n => n[0])]);
    }
}
