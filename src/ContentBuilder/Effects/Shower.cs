using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>One kind of thing that a burst throws: which effect, how many, and how they fly.
/// Angles are degrees, 0 to the right and 90 down; Size and Fade are values in even steps over a life.</summary>
public sealed record Shower(string Fx, int Count)
{
    public Span Life, At, Every, Dir, Fan, Speed, Drag, From, Turn, Spin, Fall, Scale, Row;
    public SKPoint Wide;
    public float[] Size = [1], Fade = [1];
    public SKColor Tint = SKColors.White;
    public bool Even, Face;

    /// <summary>FX count key=value...; lasts as long as the effect unless life says otherwise.</summary>
    public static Shower Read(TextLine line, Fx fx)
    {
        var words = line.Words;
        var options = line.Options;
        Span Of(string key, float otherwise) => options.TryGetValue(key, out var text) ? Span.Read(text) : new(otherwise, otherwise);
        float[] Run(string key) => options.TryGetValue(key, out var keys) ? Keys.Read(keys) : [1];
        return new(words[0], int.Parse(words[1]))
        {
            Life = Of("life", fx.Seconds > 0 ? fx.Seconds : 0.4f),
            At = Of("at", 0),
            Every = Of("every", 0),
            Dir = Of("dir", 0),
            Fan = Of("fan", 360),
            Even = options.ContainsKey("even"),
            Face = words.Contains("face"),
            Speed = Of("speed", 0),
            Drag = Of("drag", 4),
            From = Of("from", 0),
            Fall = Of("fall", 0),
            Turn = Of("turn", 0),
            Spin = Of("spin", 0),
            Scale = Of("scale", 1),
            Size = Run("size"),
            Fade = Run("fade"),
            Row = Of("row", 0),
            Wide = ArtReader.Point(options.GetValueOrDefault("wide", "0")),
            Tint = options.TryGetValue("tint", out var tint) ? fx.Art.Color(tint) : SKColors.White
        };
    }
}
