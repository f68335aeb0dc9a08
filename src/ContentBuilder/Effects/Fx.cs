using System.Globalization;
using System.Text.RegularExpressions;
using Gildrun.ContentBuilder.Fields;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>A small animation, painted frame by frame so that it costs one sprite.
/// Numbers and colours written 10>40>0 change evenly from the first frame to the last.</summary>
public sealed class Fx(TextLine head, ArtReader art)
{
    static readonly Regex s_Numbers = new(@"-?[\d.]+(>-?[\d.]+)+"), s_Hues = new("[0-9A-F]{6}(>[0-9A-F]{6})+");
    static readonly SKColor s_Pale = SKColor.Parse("FFF4F7");

    public readonly string Name = head.Words[1];
    public readonly string? Like = head.Words.SkipWhile(w => w != "like").Skip(1).FirstOrDefault();
    public readonly Dictionary<string, string> Options = MapBook.Options(head.Words);
    public readonly int Frames = head.Words.Length > 3 && int.TryParse(head.Words[2], out var frames) ? frames : 1;
    public readonly float Seconds = head.Words.Length > 3 && float.TryParse(head.Words[3], CultureInfo.InvariantCulture, out var seconds)
        ? seconds : 0;
    public readonly List<TextLine> Lines = [];
    public ArtReader Art = art;

    public bool Is(string word) => head.Words.Contains(word);

    static float Mix(string keys, float time) => Mix([.. keys.Split('>').Select(ArtReader.N)], time);

    /// <summary>The value at a part of the way through values in even steps.</summary>
    public static float Mix(float[] values, float time)
    {
        var (index, part) = Between(values.Length, time);
        return values[index] + (values[Math.Min(index + 1, values.Length - 1)] - values[index]) * part;
    }

    static (int Index, float Part) Between(int count, float time)
    {
        var at = time * (count - 1);
        var index = Math.Min((int)at, Math.Max(0, count - 2));
        return (index, at - index);
    }

    static string MixHues(string keys, float time)
    {
        var colors = keys.Split('>').Select(SKColor.Parse).ToArray();
        var (index, part) = Between(colors.Length, time);
        return Style.Mix(colors[index], colors[index + 1], part).ToString()[3..].ToUpperInvariant();
    }

    /// <summary>A loop begins at its first key; all others are caught in the middle of each stretch, so that no frame is empty.</summary>
    float Time(int frame) => Frames == 1 ? 0 : (frame + (Is("loop") ? 0 : .5f)) / Frames;

    Part At(int frame)
    {
        var part = new Part(Name);
        var time = Time(frame);
        foreach (var line in Lines) line.Do(() =>
        {
            var text = s_Numbers.Replace(s_Hues.Replace(line.Text, m => MixHues(m.Value, time)),
                m => Mix(m.Value, time).ToString("0.##", CultureInfo.InvariantCulture));
            if (line.Words[0] is not ("ring" or "arc")) Art.Line(part, text, SKMatrix.Identity);
            else if (Sweep(new(text)) is { } sweep) Art.Line(part, sweep, SKMatrix.Identity);
        });
        return part;
    }

    /// <summary>ring COLOUR x,y r width; arc COLOUR x,y r from,to width:
    /// thickest near its end, as a blade leaves it, or with even=1 in its middle.
    /// flat=0.6 lays them on the ground.</summary>
    static string? Sweep(ShapeText shape)
    {
        var isArc = shape.Word == "arc";
        var (centre, radius, flat) = (shape.Point(1), shape.Number(2), ArtReader.N(shape.Option("flat", "1")));
        var span = isArc ? shape.Point(3) : new(0, 360);
        var width = shape.Number(isArc ? 4 : 3);
        if (width < .3f || MathF.Abs(span.Y - span.X) < 2) return null;
        var peak = shape.Options.ContainsKey("even") ? 1 : 1.7f;
        float Inner(float part) => radius - (isArc ? width * MathF.Sin(MathF.PI * MathF.Pow(part, peak)) : width);
        string Edge(Func<float, float> reach, bool back) => string.Join('L', Enumerable.Range(0, 57).Select(i =>
        {
            var part = (back ? 56 - i : i) / 56f;
            var (sin, cos) = MathF.SinCos((span.X + (span.Y - span.X) * part) * MathF.PI / 180);
            return FormattableString.Invariant($"{centre.X + reach(part) * cos:0.#},{centre.Y + reach(part) * sin * flat:0.#}");
        }));
        var ring = $"M{Edge(_ => radius, false)}{(isArc ? "L" : "ZM")}{Edge(Inner, true)}Z";
        return $"path {shape.Values[0]} {ring} {shape.Finish.ToString().Replace(",", "")}";
    }

    /// <summary>What a frame covers, its rim included.</summary>
    public SKRect Box(int frame)
    {
        var box = At(frame).Bounds();
        if (Is("danger")) box.Inflate(10, 10);
        return box;
    }

    public void Draw(SKCanvas canvas, int frame)
    {
        var part = At(frame);
        void Edge(Func<Shape, SKColor> color, float width)
        {
            foreach (var shape in part.Shapes.Where(s => s.HasOutline))
                Painter.Grown(canvas, shape.Path, color(shape), width);
        }
        if (Is("danger"))
        {
            Edge(_ => Style.Ink, 14.4f);
            Edge(_ => s_Pale, 12.4f);
            Edge(_ => Art.Color("danger"), 9.4f);
            Edge(_ => Style.Ink, 1.8f);
        }
        else if (Is("ink")) Edge(_ => Style.Ink, 3.4f);
        else if (Is("solid")) Edge(s => Style.Shade(s.Color, .85f), 2.6f);
        else part.Shapes = [.. part.Shapes.Select(s => s with { Flags = s.Flags | Finish.Flat | Finish.NoInk })];
        Painter.Fill(canvas, part);
    }
}
