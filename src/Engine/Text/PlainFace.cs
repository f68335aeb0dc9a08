using FontStashSharp.Interfaces;
using FontStashSharp.Rasterizers.StbTrueTypeSharp;

namespace Gildrun.Engine;

/// <summary>The face of running text. A letter is measured when it is first used and painted when it is first drawn.</summary>
static class PlainFace
{
    const string FontPath = "OpenSans-SemiBold";
    const float PaintedSize = 48;

    // The font is asked for sizes from its ascender to its descender, which is this much more than the size of its letters.
    const float LineOverSize = 1.362f;

    // Advances come in whole pixels, so they are read at a size where that does not matter.
    const float MeasuredSize = 2048;

    // Empty pixels around a letter. The outer ones are never drawn, so that no neighbour on the page shines in.
    const int Margin = 6, Undrawn = 4;

    static readonly Glyph s_Blank = new(null, null, 0.5f, Matrix3x2.Identity);
    static readonly Dictionary<int, Glyph> s_Glyphs = [];
    static IFontSource? s_Font;

    public static Glyph Glyph(int code)
    {
        if (s_Glyphs.TryGetValue(code, out var glyph)) return glyph;
        return (s_Font ??= ReadFont()) is { } font ? s_Glyphs[code] = Measure(font, code) : s_Blank;
    }

    static IFontSource? ReadFont()
    {
        if (Assets.FileOf(FontPath) is { } file) return new StbTrueTypeSharpLoader(default).Load(File.ReadAllBytes(file));
        Log.ErrorOnce($"There is no font \"{FontPath}\"");
        return null;
    }

    static Glyph Measure(IFontSource font, int code)
    {
        int id = font.GetGlyphId(code) ?? font.GetGlyphId('\ufffd') ?? 0;
        font.GetGlyphMetrics(id, MeasuredSize * LineOverSize, out int advance, out _, out _, out _, out _);
        font.GetGlyphMetrics(id, PaintedSize * LineOverSize, out _, out int left, out int top, out int right, out int bottom);
        if (right <= left) return s_Blank with { Advance = advance / MeasuredSize };

        int width = Padded(right - left), height = Padded(bottom - top);
        var sheet = new Sheet($"letter {code}", width, height, () => Paint(font, id, right - left, bottom - top));
        var place = Matrix3x2.CreateTranslation(left - Margin + width / 2f, Margin - top - height / 2f);
        var drawn = new Vector2(width, height) - new Vector2(2 * Undrawn);
        sheet.Pictures[0] = new Picture(sheet, new Vector4(Undrawn, Undrawn, drawn.X, drawn.Y), drawn / 2, 1);
        return new Glyph(sheet.Pictures[0], null, advance / MeasuredSize, place * Matrix3x2.CreateScale(1 / PaintedSize));
    }

    static int Padded(int pixels) => (pixels + 2 * Margin + Page.Cell - 1) / Page.Cell * Page.Cell;

    static byte[] Paint(IFontSource font, int id, int width, int height)
    {
        int stride = Padded(width);
        var cover = new byte[stride * Padded(height)];
        font.RasterizeGlyphBitmap(id, PaintedSize * LineOverSize, cover, Margin * stride + Margin, width, height, stride);

        var pixels = new byte[cover.Length * Bitmap.BytesPerPixel];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = cover[i / Bitmap.BytesPerPixel];
        return pixels;
    }
}
