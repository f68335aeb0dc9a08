/*
 * Scans C# source line by line with regular expressions and looks up each text term or asset path
 * it finds in the game's content. InFolder walks the files and turns what MissingTexts and
 * MissingAssets return into error lines with file and line number. As a query it runs only while
 * its result is enumerated.
 */
using System.Text.RegularExpressions;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Finds what the code calls by name and the content lacks: texts, pictures, controls, sounds and templates.</summary>
static partial class CodeWordCheck
{
    /// <summary>
    /// Compared with the first folder below the root only; a bin folder deeper down is still read.
    /// </summary>
    static readonly string[] s_MadeByBuild = ["bin", "obj"];

    public static IEnumerable<string> InFolder(string folder) =>
        from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        where !s_MadeByBuild.Contains(Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar)[0])
        from line in File.ReadLines(file).Index()
        where line.Item.Contains('"') && !line.Item.TrimStart().StartsWith("//", StringComparison.Ordinal)
        from missing in MissingTexts(line.Item).Select(term => $"text \"{term}\"").Concat(MissingAssets(line.Item).Select(path => $"\"{path}\""))
        select $"{file}({line.Index + 1}): error: there is no {missing}";

    public static IEnumerable<string> MissingTexts(string line)
    {
        var terms = Term().Matches(line)
            .Where(match => Enum.IsDefined(typeof(LanguageCategory), match.Groups["category"].Value))
            .Select(match => match.Groups["term"].Value);
        // Without a category the joined text starts with a slash, which TrimStart removes:
        // Texts.Of("Menu/Ok") gives "/Menu/Ok", then "Menu/Ok".
        var asked = Lookup().Matches(line).Select(match => $"{match.Groups["category"]}/{match.Groups["key"]}".TrimStart('/'));

        // A picture's path can look like a term: "Perk/Boomerang".
        return terms.Where(term => IsMissing(term) && Assets.Find<Picture>(term) is null).Union(asked.Where(IsMissing));
    }

    /// <summary>A path that the code completes is passed over: it may lead to what is only downloaded.</summary>
    public static IEnumerable<string> MissingAssets(string line) =>
        from match in AssetPath().Matches(line)
        let path = match.Groups["path"].Value
        let asset = match.Groups["folder"].Value switch
        {
            "Prefabs" => Template.Find(path),
            "Sounds" => Assets.Find<SoundClip>(path),
            _ => (object?)Assets.Find<Picture>(path),
        }
        where asset is null
        select path;

    static bool IsMissing(string term) => LanguageUtils.FindTerm(term) is null;

    [GeneratedRegex("""(?<!\+ )"(?<term>(?<category>[A-Z]\w+)/[\w.-]+)"(?! \+)""")]
    private static partial Regex Term();

    /// <summary>
    /// Blanks in the pattern are ignored, so one that must match is written \s. A key followed by a
    /// plus sign does not match, as its end is unknown.
    /// </summary>
    [GeneratedRegex("""
        (Texts\.Of|SetTerm)\("(?<key>[^"]+)"[,)]
        |GetLocalizeShort\("(?<key>[^"]+)"(,\s(LanguageCategory\.(?<category>\w+)|"(?<category>\w+)"))?\)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Lookup();

    /// <summary>
    /// The last character may not be a slash or an underscore, so an unfinished "Images/Perk_" is
    /// skipped, as is a path with a brace.
    /// </summary>
    [GeneratedRegex("""(?<!\+ )"(?<path>(?<folder>Images|Controls|Sounds|Prefabs)/[^"{]*[^"{/_])"(?! \+)""")]
    private static partial Regex AssetPath();
}
