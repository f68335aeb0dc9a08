/*
 * Holds painters that draw straight onto the canvas, either from lines of the art language or from
 * paths and gradients. Draw is the way in for art text: Ribbon, TooltipTip and Step write their
 * shapes as lines with coordinates around a chosen origin and hand them over. The others build
 * paths with Slice and Polygon or lay gradients over boxes. Bubble and Step only return an action
 * that remembers its colours and paints when it is called with a canvas and a rectangle. Nothing
 * is kept between calls, and later strokes cover earlier ones, so the order inside a method
 * matters.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;
using static Gildrun.ContentBuilder.Interface.Boxes;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>Paints the controls that are no boxes: ribbons, bubbles, light, and the pieces of games.</summary>
public static class Ornaments
{
    /// <summary>How much lower than its face the tails of a ribbon hang.</summary>
    const float TailDrop = 14;

    /// <summary>Shapes of the art language, with its outline and light.</summary>
    public static void Draw(SKCanvas canvas, float x, float y, params string[] lines)
    {
        // The lines are gathered in one part before anything is painted, so they share the origin
        // x, y and are outlined as one drawing.
        var part = new Part("");
        var reader = new ArtReader();
        foreach (var line in lines) reader.Line(part, line, SKMatrix.Identity);
        canvas.Save();
        canvas.Translate(x, y);
        Painter.Whole(canvas, part);
        canvas.Restore();
    }

    /// <summary>A slice of the oval in a rectangle.</summary>
    public static SKPath Slice(SKPoint middle, SKRect oval, float from, float degrees)
    {
        // Without a forced move the arc is joined to the middle by a straight line, and closing
        // adds the other side. Angles start at the right and run clockwise. The caller owns the
        // path and disposes of it.
        using var builder = new SKPathBuilder();
        builder.MoveTo(middle);
        builder.ArcTo(oval, from, degrees, forceMoveTo: false);
        builder.Close();
        return builder.Detach();
    }

    static SKPath Polygon(params SKPoint[] corners)
    {
        // At least one corner is needed, as the first one is read without a check.
        using var builder = new SKPathBuilder();
        builder.MoveTo(corners[0]);
        foreach (var corner in corners.Skip(1)) builder.LineTo(corner);
        builder.Close();
        return builder.Detach();
    }

    public static void Ribbon(SKCanvas canvas, SKRect rect, SKColor color)
    {
        // The tails come first so that the face hides their inner ends. The face is 28 narrower on
        // each side and 14 shorter; in a ribbon 60 high it is 46 high, its darker half starts 25.3
        // down and its lowest strip covers the last 6.
        DrawTails(canvas, rect, Style.Hex(color));
        var face = Cut(rect, 28, 0, 28, TailDrop);
        Box(canvas, In(face, -4.2f), 9, Ui.Ink);
        Box(canvas, face, 5, Style.Light(color, 0.6f));
        Box(canvas, Cut(face, 0, 3, 0, 0), 5, Style.Light(color, 0.16f), color);
        Box(canvas, Cut(face, 0, face.Height * 0.55f, 0, 0), 5, Style.Shade(color, 0.1f), Style.Shade(color, 0.16f));
        Box(canvas, Cut(face, 0, face.Height - 6, 0, 0), 5, Style.Shade(color, 0.42f));
    }

    static void DrawTails(SKCanvas canvas, SKRect rect, string color)
    {
        var right = rect.Width;
        var bottom = rect.Height;
        // Coordinates count from the upper left corner of the ribbon. A way of 1 builds inwards
        // from the left edge and -1 from the right edge, so one formula serves both ends.
        Draw(canvas, rect.Left, rect.Top, Tail(0, 1), Tail(right, -1), Fold(0, 1), Fold(right, -1));

        // The last corner is the notch, 16 inwards at half height: at y 37 for a ribbon 60 high.
        string Tail(float x, float way) => $"blob {color}- " + Corners(
            (x, TailDrop), (x + 52 * way, TailDrop), (x + 52 * way, bottom), (x, bottom), (x + 16 * way, (TailDrop + bottom) / 2));
        // This triangle joins the lower edge of the face to the tail behind it, from 28, where the
        // face begins, to 52, where the tail ends.
        string Fold(float x, float way) =>
            $"blob {color}--- {Corners((x + 28 * way, bottom - TailDrop), (x + 52 * way, bottom - TailDrop), (x + 52 * way, bottom))} flat";
    }

    /// <summary>Sharp points, as the art language writes them.</summary>
    static string Corners(params (float X, float Y)[] points) =>
        string.Join(' ', points.Select(point => FormattableString.Invariant($"{point.X:0.#},{point.Y:0.#}!")));

    /// <summary>What somebody says: a tail at the lower left, or at the right for the player's own words.</summary>
    public static PaintAction Bubble(SKColor body, bool own = false) => (canvas, rect) =>
    {
        // All tail offsets are multiplied by way, so the same numbers lean in from the left edge
        // or from the right one.
        float way = own ? -1 : 1, x = own ? rect.Right : rect.Left;
        float root = rect.Bottom - 12;
        using var tail = Polygon(new(x + 34 * way, root), new(x + 28 * way, rect.Bottom + 24), new(x + 70 * way, root));
        Shadow(canvas, rect, 24);
        // The ink of tail and box lies below both fills. The tail is filled after the box, which
        // opens the outline where they meet, and the last box leaves a shaded strip of 4 at the
        // bottom.
        Painter.Grown(canvas, tail, Ui.Ink, 4);
        Box(canvas, In(rect, -4), 26, Ui.Ink);
        Box(canvas, rect, 22, Style.Shade(body, 0.16f));
        Painter.Grown(canvas, tail, body, 0);
        Box(canvas, Cut(rect, 0, 0, 0, 4), 22, body);
    };

    /// <summary>
    /// The inner shape starts at -12, above the outer one's -8, so the violet border is not closed
    /// across the top.
    /// </summary>
    public static void TooltipTip(SKCanvas canvas, SKRect rect) =>
        Draw(canvas, rect.MidX, rect.Top, $"blob {Style.Hex(Ui.Violet)} -16,-8! 16,-8! 0,18!",
            "blob 3A2A69 -11.5,-12! 11.5,-12! 0,13! noink flat");

    /// <summary>White beams from the middle, for the game to tint and turn slowly.</summary>
    public static void Rays(SKCanvas canvas, SKRect rect)
    {
        const int count = 14;
        var middle = new SKPoint(rect.MidX, rect.MidY);
        using var fading = SKShader.CreateRadialGradient(middle, rect.Width / 2,
            [Faint(SKColors.White, 0.9f), Faint(SKColors.White, 0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fading };
        // With 14 beams one starts every 25.7 degrees and is 12.9 wide, so beams and gaps are
        // equal.
        for (int i = 0; i < count; i++)
        {
            using var beam = Slice(middle, rect, i * 360f / count, 180f / count);
            canvas.DrawPath(beam, paint);
        }
    }

    public static void Glow(SKCanvas canvas, SKRect rect)
    {
        // The light falls to 45 percent at 35 percent of the radius and to nothing at half the
        // width, which leaves the corners of a square clear.
        using var fading = SKShader.CreateRadialGradient(new(rect.MidX, rect.MidY), rect.Width / 2,
            [SKColors.White, Faint(SKColors.White, 0.45f), Faint(SKColors.White, 0)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fading };
        canvas.DrawRect(rect, paint);
    }

    /// <summary>A drum seen from the front: dark above and below, light in the middle.</summary>
    public static void Reel(SKCanvas canvas, SKRect rect)
    {
        Box(canvas, rect, 16, Ui.Ink);
        var face = In(rect, 4);
        string[] colors = ["8E7AB8", "E9DCF2", "FFFFFF", "FFF8E8", "FFFFFF", "D9C9E8", "7B67A8"];
        using var round = SKShader.CreateLinearGradient(new(0, face.Top), new(0, face.Bottom),
            [.. colors.Select(Rgb)], [0, 0.2f, 0.34f, 0.5f, 0.66f, 0.8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = round };
        canvas.DrawRoundRect(face, 12, 12, paint);
    }

    /// <summary>A rung of a ladder of rewards.</summary>
    public static PaintAction Step(SKColor color) => (canvas, rect) =>
        Draw(canvas, rect.MidX, rect.MidY, $"blob {Style.Hex(color)} -13,-26! 13,-26! 28,0! 13,26! -13,26! -28,0!",
            $"blob {Style.Hex(color)}- -9,-18! 9,-18! 19,0! 9,18! -9,18! -19,0! flat noink");

    /// <summary>Slanting stripes, to be repeated sideways: danger.</summary>
    public static void Warning(SKCanvas canvas, SKRect rect)
    {
        const float every = 40;
        var band = Cut(rect, 0, 4, 0, 4);
        Box(canvas, rect, 0, Ui.Ink);
        Box(canvas, band, 0, Rgb("FFD23D"), Rgb("FFAE1F"));
        using var ink = new SKPaint { IsAntialias = true, Color = Ui.Ink };
        Inside(canvas, band, 0, () =>
        {
            // Stripes are 20 wide and lean 24 to the right at the top. Starting one step early
            // fills the upper left corner, where that stripe still covers the first 4. The sides
            // join without a seam when the width is a multiple of 40.
            for (var x = band.Left - every; x < band.Right; x += every)
            {
                using var stripe = Polygon(new(x + 24, band.Top), new(x + 44, band.Top), new(x + 20, band.Bottom), new(x, band.Bottom));
                canvas.DrawPath(stripe, ink);
            }
        });
    }
}
