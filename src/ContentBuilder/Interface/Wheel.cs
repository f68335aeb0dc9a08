/*
 * Paints the wheel from the outside in and from back to front. The static Draw makes a short-lived
 * instance that holds canvas and rectangle, and the private Draw lays down rim, slices, spokes,
 * lamps and hub in an order where each covers the edges of what came before. Measures are given
 * for a wheel 400 wide and multiplied by Unit; the rectangle should be square, since Unit follows
 * the width alone.
 */
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;
using static Gildrun.ContentBuilder.Interface.Boxes;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>Paints the wheel of fortune: eight slices with the first one on top, a rim with lamps, a hub.</summary>
sealed class Wheel(SKCanvas canvas, SKRect rect)
{
    /// <summary>The width in which its measures are given.</summary>
    const float DrawnWidth = 400;

    const float SliceDegrees = 45;
    /// <summary>
    /// Angles run clockwise from the right, so the top is -90. Half a slice before it is -112.5,
    /// and the first slice reaches to -67.5.
    /// </summary>
    const float FirstDegrees = -112.5f;
    const int Lamps = 16;

    static readonly string[] s_Slices = ["FFF1D4", "F2654A", "FFF1D4", "3F9DF2", "FFF1D4", "FFB020", "FFF1D4", "A95BEB"];

    /// <summary>
    /// Discs from large to small, so only a ring of each stays visible: 4, 3 and 15 wide, then 3 of
    /// ink around the slices, whose radius is 200 - 25 = 175.
    /// </summary>
    static readonly (float Radius, SKColor Color)[] s_Rim =
        [(200, Ui.Ink), (196, Style.Light(Ui.Gold, 0.3f)), (193, Style.Shade(Ui.Gold, 0.12f)), (178, Ui.Ink)];

    static readonly (float Radius, SKColor Color)[] s_Hub =
    [
        (44, Ui.Ink), (40, Style.Light(Ui.Gold, 0.5f)), (37, Style.Shade(Ui.Gold, 0.1f)),
        (27, Style.Shade(Ui.Gold, 0.45f)), (25, Style.Light(Ui.Gold, 0.25f)),
    ];

    SKPoint Middle => new(rect.MidX, rect.MidY);
    float Unit => rect.Width / DrawnWidth;
    SKRect Face => In(rect, 25 * Unit);

    public static void Draw(SKCanvas canvas, SKRect rect) => new Wheel(canvas, rect).Draw();

    public static void DrawHand(SKCanvas canvas, SKRect rect) =>
        Ornaments.Draw(canvas, rect.MidX, rect.Top, "blob F2504A -24,26 -22,4 0,-2 22,4 24,26 0,72!", "oval FFF1D4 0,24 10,10");

    void Draw()
    {
        foreach (var (radius, color) in s_Rim) DrawDisc(Middle, radius, color);
        foreach (var (index, color) in s_Slices.Index()) DrawSlice(FirstDegrees + index * SliceDegrees, Rgb(color));
        DrawSpokes();
        DrawLamps();
        foreach (var (radius, color) in s_Hub) DrawDisc(Middle, radius, color);
    }

    void DrawSlice(float from, SKColor color)
    {
        using var slice = Ornaments.Slice(Middle, Face, from, SliceDegrees);
        using var ramp = SKShader.CreateRadialGradient(
            Middle, Face.Width / 2, [Style.Shade(color, 0.16f), color, Style.Light(color, 0.12f)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = ramp };
        canvas.DrawPath(slice, paint);
    }

    void DrawSpokes()
    {
        using var pen = new SKPaint { IsAntialias = true, StrokeWidth = 2.5f * Unit, Color = Faint(Ui.Ink, 0.55f) };
        // The lines meet in the middle, where the hub hides them later.
        for (int slice = 0; slice < s_Slices.Length; slice++)
            canvas.DrawLine(Middle, PointAt(FirstDegrees + slice * SliceDegrees, Face.Width / 2), pen);
    }

    void DrawLamps()
    {
        for (int lamp = 0; lamp < Lamps; lamp++)
        {
            // Half a step of 22.5 puts the first lamp at 11.25 degrees, so lamps stand on both
            // sides of a spoke and never on it. Radius 185.5 is the middle of the gold ring.
            var at = PointAt((lamp + 0.5f) * (360f / Lamps), rect.Width / 2 - 14.5f * Unit);
            DrawDisc(at, 6, Style.Shade(Ui.Gold, 0.5f));
            DrawDisc(at, 4.2f, lamp % 2 == 0 ? SKColors.White : Rgb("FF6A5A"));
        }
    }

    void DrawDisc(SKPoint at, float radius, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawCircle(at, radius * Unit, paint);
    }

    /// <summary>
    /// The radius is in pixels here, already multiplied by Unit, unlike that of DrawDisc.
    /// </summary>
    SKPoint PointAt(float degrees, float radius) =>
        new(Middle.X + radius * MathF.Cos(degrees * MathF.PI / 180), Middle.Y + radius * MathF.Sin(degrees * MathF.PI / 180));
}
