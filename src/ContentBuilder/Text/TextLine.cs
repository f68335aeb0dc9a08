using System.Globalization;

namespace Gildrun.ContentBuilder.Text;

/// <summary>One line of an art or sound file. It knows where it stands, so that a mistake can be found.</summary>
public sealed record TextLine(string File, int Number, string Text, bool IsIndented = false)
{
    public string[] Words { get; } = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public string Where => $"{File}:{Number}";

    /// <summary>The words after the first that are no options.</summary>
    public string[] Values => [.. Words.Skip(1).Where(word => !IsOption(word))];

    /// <summary>The words of the form name=value.</summary>
    public Dictionary<string, string> Options =>
        field ??= Words.Where(IsOption).Select(word => word.Split('=')).ToDictionary(sides => sides[0], sides => sides[1]);

    /// <summary>The lines of a file without comments and empty ones.</summary>
    public static IEnumerable<TextLine> Of(string path, string comment = "#") => System.IO.File.ReadLines(path)
        .Select((text, index) => new TextLine(Shown(path), index + 1, text.Split(comment)[0].Trim(), text is [' ' or '\t', ..]))
        .Where(line => line.Text.Length > 0);

    /// <summary>A file as a message names it: seen from where the builder was started.</summary>
    public static string Shown(string path) => Path.GetRelativePath(".", path).Replace('\\', '/');

    public static bool IsOption(string word) => word.Contains('=');

    /// <summary>The number that an option gives.</summary>
    public float Option(string name, float otherwise) =>
        Options.TryGetValue(name, out string? text) ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;

    /// <summary>The word that follows a keyword such as "like", if the line has that.</summary>
    public string? After(string keyword) => Words.SkipWhile(word => word != keyword).ElementAtOrDefault(1);

    public ContentException Mistake(string what) => new($"{Where}: {what}: {Text}");

    /// <summary>Does what the line asks for; a mistake is reported with its place.</summary>
    public void Do(Action what) => Read(() =>
    {
        what();
        return true;
    });

    /// <summary>Makes what the line describes; a mistake is reported with its place.</summary>
    public T Read<T>(Func<T> make)
    {
        try { return make(); }
        catch (Exception failure) when (failure is not ContentException) { throw Mistake(failure.Message); }
    }
}
