using System.Text.RegularExpressions;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Finds the keys that the code spells out and no text has.</summary>
static partial class TextKeyCheck
{
    static readonly string[] s_MadeByBuild = ["bin", "obj"];

    public static IEnumerable<string> InFolder(string folder) =>
        from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        where !s_MadeByBuild.Contains(Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar)[0])
        from line in File.ReadLines(file).Index()
        from term in MissingIn(line.Item)
        select $"{file}({line.Index + 1}): error: there is no text \"{term}\"";

    public static IEnumerable<string> MissingIn(string line)
    {
        if (!line.Contains('"') || line.TrimStart().StartsWith("//", StringComparison.Ordinal)) return [];

        var terms = Term().Matches(line)
            .Where(match => Enum.IsDefined(typeof(LanguageCategory), match.Groups["category"].Value))
            .Select(match => match.Groups["term"].Value);
        var asked = Lookup().Matches(line).Select(match => $"{match.Groups["category"]}/{match.Groups["key"]}".TrimStart('/'));

        // A picture's path can look like a term: "Perk/Boomerang".
        return terms.Where(term => IsMissing(term) && Assets.Find<Picture>(term) is null).Union(asked.Where(IsMissing));
    }

    static bool IsMissing(string term) => LanguageUtils.FindTerm(term) is null;

    [GeneratedRegex("""(?<!\+ )"(?<term>(?<category>[A-Z]\w+)/[\w.-]+)"(?! \+)""")]
    private static partial Regex Term();

    [GeneratedRegex("""
        (Texts\.Of|SetTerm)\("(?<key>[^"]+)"[,)]
        |GetLocalizeShort\("(?<key>[^"]+)"(,\s(LanguageCategory\.(?<category>\w+)|"(?<category>\w+)"))?\)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Lookup();
}
