using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>A value that is drawn anew for each thing that flies.</summary>
public readonly record struct Span(float From, float To)
{
    /// <summary>"3" or "2-5"; a minus in front belongs to the number.</summary>
    public static Span Read(string text)
    {
        var dash = text.IndexOf('-', 1);
        return dash < 0 ? new(ArtReader.N(text), ArtReader.N(text)) : new(ArtReader.N(text[..dash]), ArtReader.N(text[(dash + 1)..]));
    }

    public float Draw(Random dice) => From + (To - From) * dice.NextSingle();
}
