using System.Globalization;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>Reads the line-based texts: // starts a comment, an indented line belongs to the one above it.</summary>
static class Notation
{
    public static void Read(string file, Action<string, bool> take)
    {
        var (name, number) = (TextLine.Shown(file), 0);
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            var line = raw.Split("//")[0].TrimEnd();
            if (line.Length > 0) At($"{name}:{number}", () => take(line.Trim(), line[0] is ' ' or '\t'));
        }
    }

    /// <summary>Reads something; a mistake is reported with its place.</summary>
    public static void At(string place, Action read)
    {
        try { read(); }
        catch (Exception e)
            when (e is FormatException or IndexOutOfRangeException or OverflowException or ArgumentException or KeyNotFoundException)
        {
            throw new ContentException($"{place}: {e.Message}");
        }
    }

    /// <summary>"db=-6" as "db" and "-6".</summary>
    public static (string Key, string Value) Setting(string word)
    {
        int i = word.IndexOf('=');
        return i < 0 ? throw new FormatException($"\"{word}\" should be name=value") : (word[..i], word[(i + 1)..]);
    }

    public static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    public static float[] Numbers(string text) => text.Split(',').Select(Number).ToArray();
    public static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
}
