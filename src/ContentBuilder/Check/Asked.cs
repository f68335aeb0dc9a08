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
        var conditions = line.Words.Skip(1).Where(word => word.Contains('=')).ToArray();
        var names = line.Words.Skip(1).Except(conditions).ToArray();
        if (line.Words[0] == "code")
        {
            Add(names.SelectMany(name => Spelled(name, null)), line.Where);
            return;
        }
        foreach (var row in Row.Of(content, line.Words[0]).Where(row => conditions.All(condition => Holds(row, condition))))
            Add(names.SelectMany(name => Spelled(name, row)), row.Where);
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
        var before = name[..brace.Index];
        var after = name[(brace.Index + brace.Length)..];
        return values.Where(value => value != "").SelectMany(value => Spelled(before + value + after, row));
    }

    /// <summary>What is asked for and not there, a line each.</summary>
    public string[] Missing(IEnumerable<string> there) =>
    [
        .. Names.Keys.Where(name => !name.EndsWith('*'))
            .Except(there, StringComparer.OrdinalIgnoreCase)
            .Select(name => $"{Names[name]}: there is no {name}"),
    ];

    /// <summary>What is there and asked for under none of its names. Names with the same key are one thing.</summary>
    public string[] Idle(IEnumerable<(string Name, string Key)> things)
    {
        string[] starts = [.. Names.Keys.Where(name => name.EndsWith('*')).Select(name => name[..^1])];
        var namesOfEach = things.GroupBy(thing => thing.Key, thing => thing.Name);
        return [.. namesOfEach.Where(names => !names.Any(IsWanted)).Select(names => names.First())];

        bool IsWanted(string name) =>
            Names.ContainsKey(name) || starts.Any(start => name.StartsWith(start, StringComparison.OrdinalIgnoreCase));
    }
}
