namespace Gildrun.ContentBuilder.Synth;

/// <summary>Note names and frequencies. Notes are counted in semitones, a4 = 69 = 440 Hz.</summary>
public static class Pitch
{
    /// <summary>The Hz of g4, at which drums are struck and instruments are measured.</summary>
    public const float Middle = 392;

    const string Letters = "c d ef g a b";

    public static float Hz(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    public static float Note(float hz) => 69 + 12 * MathF.Log2(hz / 440);

    /// <summary>"c#4", "eb5" or a plain number of Hz.</summary>
    public static float Parse(string text)
    {
        int letter = Letters.IndexOf(text[0]);
        return letter < 0 || text[0] == ' ' ? Notation.Number(text) : Hz(Named(text));
    }

    public static int Named(string text)
    {
        int note = Letters.IndexOf(text[0]), i = 1;
        for (; i < text.Length && text[i] is '#' or 'b'; i++) note += text[i] == '#' ? 1 : -1;
        return note + 12 * (int.Parse(text[i..]) + 1);
    }

    public static string Name(int note) => "C C#D EbE F F#G AbA BbB ".Substring(note % 12 * 2, 2).Trim() + (note / 12 - 1);
}
