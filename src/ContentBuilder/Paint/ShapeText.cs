using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>One line of a drawing, taken apart: word, values, name=value options, finish.</summary>
public sealed class ShapeText
{
    public readonly string Word;
    public readonly List<string> Values = [];
    public readonly Dictionary<string, string> Options = [];
    public readonly Finish Finish;
    public readonly bool Mirror;

    public ShapeText(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Word = words[0];
        foreach (string word in words.Skip(1))
        {
            if (word.Split('=') is [var name, var value]) Options[name] = value;
            else if (word == "mirror") Mirror = true;
            else if (FinishOf(word) is { } finish) Finish |= finish;
            else Values.Add(word);
        }
        Finish = Inked(Finish);
    }

    // A colour or the kind of a mouth may be called like a finish.
    Finish? FinishOf(string word) =>
        Word != "mouth" && Values.Count > 0 && char.IsLetter(word[0]) && Enum.TryParse(word, ignoreCase: true, out Finish finish)
            ? finish
            : null;

    /// <summary>Lines are flat and have no outline unless ink=1 asks for one; what lies inside another shape never has one.</summary>
    Finish Inked(Finish finish)
    {
        if (Options.ContainsKey("ink")) finish &= ~Finish.NoInk;
        else if (Word == "line") finish |= Finish.Flat | Finish.NoInk;
        return (finish & (Finish.In | Finish.Soft)) != 0 ? finish | Finish.NoInk : finish;
    }

    public float Number(int index) => index < Values.Count ? ArtReader.Number(Values[index]) : 0;

    public SKPoint Point(int index) => index < Values.Count ? ArtReader.Point(Values[index]) : throw new FormatException("too few values");

    public string Option(string name, string otherwise) => Options.GetValueOrDefault(name, otherwise);
}
