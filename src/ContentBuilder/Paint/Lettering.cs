using System.Collections.Concurrent;
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Packs;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>A cartoon display face made from a plain bold one: its contours are rounded and fattened while baking.</summary>
public static class Lettering
{
    const string Display = "OpenSans-ExtraBold.ttf", Plain = "OpenSans-SemiBold.ttf";
    const float Narrow = 0.92f, Lip = 0.07f;   // parts of the size: width, and how far the ink reaches down, which gives letters weight
    static readonly string s_Folder = Path.Combine(AppContext.BaseDirectory, "fonts");
    static readonly ConcurrentDictionary<string, SKTypeface> s_Faces = [];

    /// <summary>The face of plain text, which the game draws by itself. Its licence stands in the font.</summary>
    public static string PlainFile => Path.Combine(s_Folder, Plain);

    /// <summary>The letters that are baked, by script.</summary>
    public static readonly Dictionary<string, string> Scripts = new()
    {
        ["Latin"] = Range(' ', '~') + Range('¡', 'ÿ').Replace("\u00AD", "") + "ŒœŠšŽžŸ–—‘’‚“”„•…€₫",
        ["Vietnamese"] = "ĂăĐđĨĩŨũƠơƯư" + Range('Ạ', 'ỹ'),
        ["Cyrillic"] = Range('Ѐ', 'џ')
    };

    static string Range(char first, char last) => new([.. Enumerable.Range(first, last - first + 1).Select(i => (char)i)]);

    public static SKFont Font(string file, float size) =>
        new(s_Faces.GetOrAdd(file, _ => SKTypeface.FromFile(Path.Combine(s_Folder, file))), size) { Subpixel = true };

    /// <summary>Corner rounding: thin the letter, then grow it with round joins. Radius and weight are parts of the size.</summary>
    public static SKPath Round(SKPath text, float size, float radius = 0.035f, float weight = -1)
    {
        if (weight < 0) weight = Math.Clamp((size - 16) * 0.0009f, 0, 0.022f);   // small text stays lean, or accents run together
        using var shrink = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = size * radius * 2, StrokeJoin = SKStrokeJoin.Round };
        using var edge = shrink.GetFillPath(text);
        using var core = text.Op(edge, SKPathOp.Difference);
        using var grow = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = size * (radius + weight) * 2,
            StrokeJoin = SKStrokeJoin.Round
        };
        using var rim = grow.GetFillPath(core);
        return core.Op(rim, SKPathOp.Union);
    }

    static float InkOf(float size) => MathF.Max(1.5f, size * (size < 30 ? 0.075f : 0.085f));

    static void Ink(SKCanvas canvas, SKPath letters, float size)
    {
        Painter.Grown(canvas, letters, Style.Ink, InkOf(size));
        canvas.Save();
        canvas.Translate(0, size * Lip);
        Painter.Grown(canvas, letters, Style.Ink, InkOf(size));
        canvas.Restore();
    }

    /// <summary>Each letter as two pictures, white to be tinted and its ink, and how far it moves the pen on.</summary>
    public static Item Bake(string name, string letters, float size)
    {
        var sheet = new Sheet(1);
        using var font = Font(Display, size);
        font.ScaleX = Narrow;
        var glyphs = letters
            .Where(letter => font.GetGlyph(letter) != 0)
            .Select(letter => letter.ToString())
            .ToDictionary(letter => letter, letter => Bake(sheet, font, letter));
        return sheet.As(name, new { letterSize = size, glyphs });
    }

    static float[] Bake(Sheet sheet, SKFont font, string letter)
    {
        using var raw = font.GetTextPath(letter, default(SKPoint));
        float advance = MathF.Round(font.MeasureText(letter), 2);
        if (raw.IsEmpty) return [Sheet.NoPicture, Sheet.NoPicture, advance];

        float size = font.Size;
        using var path = Round(raw, size);
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        var tight = SKRect.Inflate(path.Bounds, 1, 1);
        var inked = SKRect.Inflate(path.Bounds, InkOf(size) + 1, InkOf(size) + 1);
        inked.Bottom += size * Lip;
        return [sheet.Add(tight, canvas => canvas.DrawPath(path, white)), sheet.Add(inked, canvas => Ink(canvas, path, size)), advance];
    }

    public static void Title(SKCanvas canvas, string text, float x, float y, float size, SKColor top, SKColor bottom,
        string face = Display, bool round = true, SKTextAlign align = SKTextAlign.Center)
    {
        using var font = Font(face, size);
        font.ScaleX = round ? Narrow : 1;
        var width = font.MeasureText(text);
        x -= align == SKTextAlign.Center ? width / 2 : align == SKTextAlign.Right ? width : 0;
        using var raw = font.GetTextPath(text, new SKPoint(x, y));
        using var letters = round ? Round(raw, size) : new SKPath(raw);
        Ink(canvas, letters, size);
        using var ramp = SKShader.CreateLinearGradient(new(0, y - size * 0.75f), new(0, y), [top, bottom], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { IsAntialias = true, Shader = ramp };
        canvas.DrawPath(letters, fill);
    }

    public static void Text(SKCanvas canvas, string text, float x, float y, float size, SKColor color, SKTextAlign align = SKTextAlign.Left)
    {
        using var font = Font(Plain, size);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawText(text, x, y, align, font, paint);
    }
}
