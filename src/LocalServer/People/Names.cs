using System.Text.Json;

namespace Gildrun.LocalServer.People;

/// <summary>The stock of names for the people, folded from the word lists of content/server/names.json. No player can take one of them.</summary>
static class Names
{
    /// <summary>Every first word with every second one; without seconds, the first ones alone.</summary>
    sealed record Fold(string Between, string[] First, string[] Second);

    static readonly Lazy<string[]> s_All = new(Build);
    static readonly Lazy<HashSet<string>> s_Known = new(() => new(s_All.Value, StringComparer.OrdinalIgnoreCase));

    public static int Count => s_All.Value.Length;

    public static bool Contains(string name) => s_Known.Value.Contains(name);

    /// <summary>Two people of one time differ in their seats, and so in their names.</summary>
    public static string Of(int seat, long career)
    {
        int rounds = Count / Town.Seats;
        return s_All.Value[(int)(career % rounds) * Town.Seats + seat];
    }

    // Mixed, or each kind of name would come to the same seats together.
    static string[] Build()
    {
        var folds = JsonReading.Content("names").Deserialize<Fold[]>(JsonSerializerOptions.Web) ?? [];
        var all = folds.SelectMany(fold => fold.First.SelectMany(first =>
            fold.Second is [_, ..] ? fold.Second.Select(second => first + fold.Between + second) : [first]));
        return [.. all.Distinct(StringComparer.OrdinalIgnoreCase).OrderBy(name => new Lot(name).Share)];
    }
}
