using Gildrun.ContentBuilder.Paint;
using SkiaSharp;
using static Gildrun.ContentBuilder.Interface.Boxes;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>Paints the controls that are no boxes: ribbons, bubbles, light, and the pieces of games.</summary>
public static class Ornaments
{
    static readonly SKColor s_White = SKColors.White;

    static SKColor C(string hex) => SKColor.Parse(hex);
    static string Hex(SKColor color) => color.ToString()[3..];

    /// <summary>Shapes of the art language, with its outline and light.</summary>
    public static void Draw(SKCanvas canvas, float x, float y, params string[] lines)
    {
        var part = new Part("");
        var reader = new ArtReader();
        foreach (var line in lines) reader.Line(part, line, SKMatrix.Identity);
        canvas.Save();
        canvas.Translate(x, y);
        Painter.Outline(canvas, part);
        Painter.Fill(canvas, part);
        canvas.Restore();
    }

    static SKPath Path(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        builder.Close();
        return builder.Detach();
    }

    public static void Ribbon(SKCanvas canvas, SKRect rect, SKColor color)
    {
        const float low = 14;   // how much lower the tails hang
        float w = rect.Width, h = rect.Height;
        string P(float x, float y) => FormattableString.Invariant($"{x:0.#},{y:0.#}!");
        string Tail(float x, float way) =>
            $"blob {Hex(color)}- {P(x, low)} {P(x + 52 * way, low)} {P(x + 52 * way, h)} {P(x, h)} {P(x + 16 * way, (low + h) / 2)}";
        string Fold(float x, float way) =>
            $"blob {Hex(color)}--- {P(x + 28 * way, h - low)} {P(x + 52 * way, h - low)} {P(x + 52 * way, h)} flat";
        Draw(canvas, rect.Left, rect.Top, Tail(0, 1), Tail(w, -1), Fold(0, 1), Fold(w, -1));
        var face = Cut(rect, 28, 0, 28, low);
        Box(canvas, In(face, -4.2f), 9, Ui.Ink);
        Box(canvas, face, 5, Style.Light(color, .6f));
        Box(canvas, Cut(face, 0, 3, 0, 0), 5, Style.Light(color, .16f), color);
        Box(canvas, Cut(face, 0, face.Height * .55f, 0, 0), 5, Style.Shade(color, .1f), Style.Shade(color, .16f));
        Box(canvas, Cut(face, 0, face.Height - 6, 0, 0), 5, Style.Shade(color, .42f));
    }

    /// <summary>What somebody says: a tail at the lower left, or at the right for the player's own words.</summary>
    public static PaintAction Bubble(SKColor body, bool own = false) => (canvas, rect) =>
    {
        float way = own ? -1 : 1, x = own ? rect.Right : rect.Left;
        using var tail = Path(b =>
        {
            b.MoveTo(x + 34 * way, rect.Bottom - 12);
            b.LineTo(x + 28 * way, rect.Bottom + 24);
            b.LineTo(x + 70 * way, rect.Bottom - 12);
        });
        Shadow(canvas, rect, 24);
        Painter.Grown(canvas, tail, Ui.Ink, 4);
        Box(canvas, In(rect, -4), 26, Ui.Ink);
        Box(canvas, rect, 22, Style.Shade(body, .16f));
        Painter.Grown(canvas, tail, body, 0);
        Box(canvas, Cut(rect, 0, 0, 0, 4), 22, body);
    };

    public static void TooltipTip(SKCanvas canvas, SKRect rect) =>
        Draw(canvas, rect.MidX, rect.Top, $"blob {Hex(Ui.Violet)} -16,-8! 16,-8! 0,18!",
            "blob 3A2A69 -11.5,-12! 11.5,-12! 0,13! noink flat");

    /// <summary>White beams from the middle, for the game to tint and turn slowly.</summary>
    public static void Rays(SKCanvas canvas, SKRect rect)
    {
        const int count = 14;
        var middle = new SKPoint(rect.MidX, rect.MidY);
        using var fading = SKShader.CreateRadialGradient(middle, rect.Width / 2,
            [Faint(s_White, .9f), Faint(s_White, 0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fading };
        for (int i = 0; i < count; i++)
        {
            using var beam = Path(b => { b.MoveTo(middle); b.ArcTo(rect, i * 360f / count, 180f / count, false); });
            canvas.DrawPath(beam, paint);
        }
    }

    public static void Glow(SKCanvas canvas, SKRect rect)
    {
        using var fading = SKShader.CreateRadialGradient(new(rect.MidX, rect.MidY), rect.Width / 2,
            [s_White, Faint(s_White, .45f), Faint(s_White, 0)], [0, .35f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fading };
        canvas.DrawRect(rect, paint);
    }

    /// <summary>Eight slices, the first one on top, a rim with lamps, a hub.</summary>
    public static void Wheel(SKCanvas canvas, SKRect rect)
    {
        const float slice = 45, first = -112.5f;
        var middle = new SKPoint(rect.MidX, rect.MidY);
        var k = rect.Width / 400;
        var rim = rect.Width / 2;
        var field = In(rect, 25 * k);
        using var paint = new SKPaint { IsAntialias = true };
        void Disc(SKPoint at, float radius, SKColor color) { paint.Color = color; canvas.DrawCircle(at, radius * k, paint); }
        SKPoint On(float angle, float radius) =>
            new(middle.X + radius * MathF.Cos(angle * MathF.PI / 180), middle.Y + radius * MathF.Sin(angle * MathF.PI / 180));

        foreach (var (radius, color) in new[] { (200f, Ui.Ink), (196, Style.Light(Ui.Gold, .3f)),
            (193, Style.Shade(Ui.Gold, .12f)), (178, Ui.Ink) }) Disc(middle, radius, color);
        string[] colors = ["FFF1D4", "F2654A", "FFF1D4", "3F9DF2", "FFF1D4", "FFB020", "FFF1D4", "A95BEB"];
        for (int i = 0; i < colors.Length; i++)
        {
            var color = C(colors[i]);
            using var piece = Path(b => { b.MoveTo(middle); b.ArcTo(field, first + i * slice, slice, false); });
            using var ramp = SKShader.CreateRadialGradient(middle, field.Width / 2,
                [Style.Shade(color, .16f), color, Style.Light(color, .12f)], [0, .6f, 1], SKShaderTileMode.Clamp);
            using var fill = new SKPaint { IsAntialias = true, Shader = ramp };
            canvas.DrawPath(piece, fill);
        }
        paint.StrokeWidth = 2.5f * k;
        paint.Color = Faint(Ui.Ink, .55f);
        for (int i = 0; i < colors.Length; i++) canvas.DrawLine(middle, On(first + i * slice, field.Width / 2), paint);
        for (int i = 0; i < 16; i++)
        {
            var lamp = On((i + .5f) * 22.5f, rim - 14.5f * k);
            Disc(lamp, 6, Style.Shade(Ui.Gold, .5f));
            Disc(lamp, 4.2f, i % 2 == 0 ? s_White : C("FF6A5A"));
        }
        foreach (var (radius, color) in new[] { (44f, Ui.Ink), (40, Style.Light(Ui.Gold, .5f)), (37, Style.Shade(Ui.Gold, .1f)),
            (27, Style.Shade(Ui.Gold, .45f)), (25, Style.Light(Ui.Gold, .25f)) }) Disc(middle, radius, color);
    }

    public static void WheelHand(SKCanvas canvas, SKRect rect) =>
        Draw(canvas, rect.MidX, rect.Top, "blob F2504A -24,26 -22,4 0,-2 22,4 24,26 0,72!", "oval FFF1D4 0,24 10,10");

    /// <summary>A drum seen from the front: dark above and below, light in the middle.</summary>
    public static void Reel(SKCanvas canvas, SKRect rect)
    {
        Box(canvas, rect, 16, Ui.Ink);
        var face = In(rect, 4);
        string[] colors = ["8E7AB8", "E9DCF2", "FFFFFF", "FFF8E8", "FFFFFF", "D9C9E8", "7B67A8"];
        using var round = SKShader.CreateLinearGradient(new(0, face.Top), new(0, face.Bottom),
            [.. colors.Select(C)], [0, .2f, .34f, .5f, .66f, .8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = round };
        canvas.DrawRoundRect(face, 12, 12, paint);
    }

    /// <summary>A rung of a ladder of rewards.</summary>
    public static PaintAction Step(SKColor color) => (canvas, rect) =>
        Draw(canvas, rect.MidX, rect.MidY, $"blob {Hex(color)} -13,-26! 13,-26! 28,0! 13,26! -13,26! -28,0!",
            $"blob {Hex(color)}- -9,-18! 9,-18! 19,0! 9,18! -9,18! -19,0! flat noink");

    /// <summary>Slanting stripes, to be repeated sideways: danger.</summary>
    public static void Warning(SKCanvas canvas, SKRect rect)
    {
        const float every = 40;
        var band = Cut(rect, 0, 4, 0, 4);
        Box(canvas, rect, 0, Ui.Ink);
        Box(canvas, band, 0, C("FFD23D"), C("FFAE1F"));
        using var ink = new SKPaint { IsAntialias = true, Color = Ui.Ink };
        Inside(canvas, band, 0, () =>
        {
            for (var x = band.Left - every; x < band.Right; x += every)
            {
                using var stripe = Path(b =>
                {
                    b.MoveTo(x + 24, band.Top); b.LineTo(x + 44, band.Top);
                    b.LineTo(x + 20, band.Bottom); b.LineTo(x, band.Bottom);
                });
                canvas.DrawPath(stripe, ink);
            }
        });
    }
}
