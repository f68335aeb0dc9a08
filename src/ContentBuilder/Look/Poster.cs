/*
 * Holds a bitmap with a canvas on it, plus small drawing helpers that the previews share. Callers
 * paint through the public Canvas or the helpers, then call Save, then Dispose. Dot is the only
 * helper that remembers earlier calls, since it keeps the places of its labels.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Look;

/// <summary>A picture for people to look at, written to out/.</summary>
public sealed class Poster : IDisposable
{
    readonly SKBitmap m_Bitmap;
    readonly List<SKRect> m_Labels = [];
    public readonly SKCanvas Canvas;

    public Poster(int width, int height, SKColor ground)
    {
        m_Bitmap = new(width, height);
        Canvas = new(m_Bitmap);
        Canvas.Clear(ground);
    }

    public void Shadow(SKPoint at, float width)
    {
        using var paint = new SKPaint { Color = Style.Ink.WithAlpha(55), IsAntialias = true };
        // DrawOval takes radii, so the width given here is half of the shadow's full width.
        Canvas.DrawOval(at.X, at.Y, width, width * 0.24f, paint);
    }

    public void Text(string text, float x, float y, float size, SKTextAlign align = SKTextAlign.Center) =>
        Lettering.Text(Canvas, text, x, y, size, Style.Ink, align);

    /// <summary>A dot with its name, which moves down where another one stands.</summary>
    public void Dot(float x, float y, string name, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        Canvas.DrawCircle(x, y, 4, paint);
        // The label's width is an estimate of 8 pixels a letter, not a measurement of the text.
        var place = SKRect.Create(x + 8, y - 7, name.Length * 8, 14);
        while (m_Labels.Exists(place.IntersectsWith)) place.Offset(0, 4);
        m_Labels.Add(place);
        Canvas.DrawLine(x, y, place.Left, place.MidY, paint);
        Lettering.Text(Canvas, name, place.Left + 2, place.Bottom - 2, 14, color);
    }

    /// <summary>Pale patches and a few tufts: as calm as the game's ground.</summary>
    public void Meadow(Random dice)
    {
        using var patch = new SKPaint { Color = SKColors.White.WithAlpha(28), IsAntialias = true };
        // The ranges cover a picture of 640 x 1136, so a poster of another size would be filled
        // unevenly.
        for (int i = 0; i < 16; i++) Canvas.DrawOval(dice.Next(640), dice.Next(1136), 40 + dice.Next(60), 20 + dice.Next(30), patch);
        using var tuft = new SKPaint
        {
            Color = SKColor.Parse("74B04C"),
            IsAntialias = true,
            StrokeWidth = 2.5f,
            StrokeCap = SKStrokeCap.Round
        };
        for (int i = 0; i < 40; i++)
        {
            float x = dice.Next(640), y = dice.Next(1136);
            Canvas.DrawLine(x, y, x - 4, y - 6, tuft);
            Canvas.DrawLine(x + 2, y, x + 3, y - 8, tuft);
        }
    }

    public void Save(string name)
    {
        // The folder is made under the working directory if it is missing, and File.Create
        // replaces an earlier picture of the same name.
        var file = Path.Combine(Directory.CreateDirectory("out").FullName, name + ".png");
        using var png = m_Bitmap.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
        Console.WriteLine($"out/{name}.png, {m_Bitmap.Width} x {m_Bitmap.Height}");
    }

    public void Dispose()
    {
        // The canvas draws into the bitmap, so it goes first.
        Canvas.Dispose();
        m_Bitmap.Dispose();
    }
}
