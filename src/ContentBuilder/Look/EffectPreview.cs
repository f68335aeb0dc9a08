/*
 * Draws contact sheets, one poster for each effect file. Strips measures each name and arranges
 * the strips in rows, which also gives the height that the poster needs before it can be made.
 * Effects then has Frame paint the moments of each strip and writes the name below. A name found
 * among the bursts is treated as a burst, in Measure and Frame alike.
 */
using Gildrun.ContentBuilder.Effects;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>The frames of effects side by side at game size, written to out/.</summary>
public sealed class EffectPreview(FxBook book)
{
    const int Width = 1600, Moments = 6;
    const float Unit = FieldStage.Unit, Small = 0.56f, SmallBurst = 0.48f;

    /// <summary>The frames of one effect, and where they go.</summary>
    sealed record Strip(string Name, SKPoint At, SKRect Box, int Frames, float Scale);

    /// <summary>A picture for each of the named files, or for all.</summary>
    public void Effects(string[] files)
    {
        foreach (var file in files.Length > 0 ? files : [.. book.Files.Keys])
        {
            var (strips, height) = Strips(book.Files[file]);
            using var poster = new Poster(Width, height, SKColor.Parse("A9CF86"));
            foreach (var strip in strips)
            {
                for (int i = 0; i < strip.Frames; i++) Frame(poster.Canvas, strip, i);
                poster.Text(strip.Name, strip.At.X, strip.At.Y + strip.Box.Height * strip.Scale + 13, 12, SKTextAlign.Left);
            }
            poster.Save("fx-" + file);
        }
    }

    (List<Strip> Strips, int Height) Strips(IEnumerable<string> names)
    {
        var strips = new List<Strip>();
        float x = 16, y = 14, row = 0;
        foreach (var name in names)
        {
            var strip = Measure(name);
            // A strip is as wide as its frames with gaps of 3, or as its name at 7 a letter,
            // whichever is more.
            var width = MathF.Max(strip.Frames * (strip.Box.Width * strip.Scale + 3), name.Length * 7) + 12;
            // A strip too wide for the poster stays where it is if it is first in its row, as a
            // new row would not help.
            if (x + width > Width && x > 16)
            {
                x = 16;
                y = y + row + 22;
                row = 0;
            }
            strips.Add(strip with { At = new(x, y) });
            x += width;
            row = MathF.Max(row, strip.Box.Height * strip.Scale);
        }
        return (strips, (int)(y + row + 30));
    }

    Strip Measure(string name)
    {
        if (book.Bursts.ContainsKey(name)) return new(name, default, new(-130, -200, 130, 100), Moments, SmallBurst);
        var effect = book.Effects[name];
        // The frames share the union of their boxes, so the effect keeps its place from one to the
        // next. At least one frame is needed.
        var box = Enumerable.Range(0, effect.Frames).Select(effect.Box).Aggregate(SKRect.Union);
        box.Inflate(5, 5);
        return new(name, default, box, effect.Frames, effect.Frames * box.Width > 1300 ? Small : Unit);
    }

    void Frame(SKCanvas canvas, Strip strip, int frame)
    {
        var (name, at, box, frames, scale) = strip;
        var area = SKRect.Create(at.X + frame * (box.Width * scale + 3), at.Y, box.Width * scale, box.Height * scale);
        using var ground = new SKPaint { Color = SKColor.Parse("9EC47C") };
        canvas.Save();
        canvas.ClipRect(area);
        canvas.DrawPaint(ground);
        // Puts the upper left corner of the box on that of the cell, so the origin of the effect
        // may lie anywhere.
        canvas.Translate(area.Left - box.Left * scale, at.Y - box.Top * scale);
        canvas.Scale(scale);
        // Bursts are sampled a little inside each step: 1.2 seconds in 6 moments give 0.07, 0.27
        // and so on to 1.07.
        if (book.Bursts.TryGetValue(name, out var burst)) burst.Draw(canvas, book, burst.Seconds * (frame + 0.35f) / frames);
        else book.Effects[name].Draw(canvas, frame);
        canvas.Restore();
    }
}
