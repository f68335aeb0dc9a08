namespace Gildrun.ContentBuilder.Text;

/// <summary>One line of an art file. It knows where it stands, so that a mistake can be found.</summary>
public sealed record TextLine(string File, int Number, string Text)
{
    public readonly string[] Words = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public string Where => $"{File}:{Number}";

    /// <summary>The lines of a file without comments and empty ones.</summary>
    public static IEnumerable<TextLine> Of(string path) =>
        System.IO.File.ReadLines(path)
            .Select((text, i) => new TextLine(Shown(path), i + 1, text.Split('#')[0].Trim()))
            .Where(line => line.Text.Length > 0);

    /// <summary>A file as a message names it: seen from where the builder was started.</summary>
    public static string Shown(string path) => Path.GetRelativePath(".", path).Replace('\\', '/');

    /// <summary>Does what the line asks for; a mistake is reported with its place.</summary>
    public void Do(Action what)
    {
        try { what(); }
        catch (ContentException) { throw; }
        catch (Exception e) { throw new ContentException($"{Where}: {e.Message}: {Text}"); }
    }
}
