using System.Globalization;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>Reads the texts of sounds and tunes: // starts a comment, an indented line belongs to the one above it.</summary>
static class Notation
{
    /// <summary>Hands over each line; a mistake is reported with its place.</summary>
    public static void Read(string file, Action<TextLine> take)
    {
        foreach (var line in TextLine.Of(file, comment: "//")) line.Do(() => take(line));
    }

    /// <summary>"db=-6" as "db" and "-6".</summary>
    public static (string Key, string Value) Setting(string word) =>
        word.Split('=', count: 2) is [var key, var value] ? (key, value) : throw new FormatException($"\"{word}\" should be name=value");

    public static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static float[] Numbers(string text) => Array.ConvertAll(text.Split(','), Number);

    public static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
}
