using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>A value that is drawn anew for each thing that flies.</summary>
public readonly record struct Span(float From, float To)
{
    /// <summary>"3" or "2-5"; a minus in front belongs to the number.</summary>
    public static Span Read(string text)
    {
        var dash = text.IndexOf('-', 1);
        var (from, to) = dash < 0 ? (text, text) : (text[..dash], text[(dash + 1)..]);
        return new Span(ArtReader.Number(from), ArtReader.Number(to));
    }

    public float Draw(Random dice) => From + (To - From) * dice.NextSingle();
}
