using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Paints parts in the house style: outline, colour, one hard shadow, a rim of light.</summary>
public static class Painter
{
    const float GlowBlur = 4.5f;
    const float SoftBlur = 2.2f;

    public static void Whole(SKCanvas canvas, Part part)
    {
        Outline(canvas, part);
        Fill(canvas, part);
    }

    /// <summary>The silhouette of a part in ink. All silhouettes of a figure are drawn before any colour, so that
    /// only the outside of the whole figure gets the thick line. Being a layer of its own, it can also be tinted.</summary>
    public static void Outline(SKCanvas canvas, Part part)
    {
        foreach (var shape in part.Shapes.Where(shape => shape.HasOutline)) Grown(canvas, shape.Path, Style.Ink, Style.Outer);
    }

    /// <summary>A path grown on all sides. Fill and stroke are drawn apart:
    /// in one go, Skia leaves holes where contours turn opposite ways.</summary>
    public static void Grown(SKCanvas canvas, SKPath path, SKColor color, float by)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = by * 2, StrokeJoin = SKStrokeJoin.Round };
        canvas.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Stroke;
        canvas.DrawPath(path, paint);
    }

    public static void Fill(SKCanvas canvas, Part part)
    {
        SKPath? around = null;
        foreach (var shape in part.Shapes)
        {
            if (shape.Is(Finish.Glow)) Blurred(canvas, shape, GlowBlur);
            else if (shape.Is(Finish.In)) Fill(canvas, shape, within: around);
            else
            {
                around = shape.Path;
                Fill(canvas, shape, within: null);
            }
        }
    }

    static void Fill(SKCanvas canvas, Shape shape, SKPath? within)
    {
        canvas.Save();
        if (within is not null) canvas.ClipPath(within, SKClipOperation.Intersect, antialias: true);
        if (shape.HasOutline && !shape.Is(Finish.Join)) Grown(canvas, shape.Path, Style.Line(shape.Color), Style.Inner);

        if (shape.Is(Finish.Soft)) Blurred(canvas, shape, SoftBlur);
        else if (shape.To is not null || shape.Is(Finish.Flat)) Unlit(canvas, shape);
        else Lit(canvas, shape);
        canvas.Restore();
    }

    static void Unlit(SKCanvas canvas, Shape shape)
    {
        var box = shape.Path.Bounds;
        using var downwards = shape.To is { } to
            ? SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [shape.Color, to], SKShaderTileMode.Clamp)
            : null;
        using var paint = new SKPaint { IsAntialias = true, Color = shape.Color, Shader = downwards };
        canvas.DrawPath(shape.Path, paint);
    }

    static void Lit(SKCanvas canvas, Shape shape)
    {
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.ClipPath(shape.Path, SKClipOperation.Intersect, antialias: true);
        Ramp(canvas, shape);
        ShadowAndRim(canvas, shape, paint);
        if (shape.Is(Finish.Gloss)) Glint(canvas, shape.Path.Bounds, paint);
        canvas.Restore();
    }

    static void Blurred(SKCanvas canvas, Shape shape, float blur)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = shape.Color, MaskFilter = filter };
        canvas.DrawPath(shape.Path, paint);
    }

    static void Ramp(SKCanvas canvas, Shape shape)
    {
        var (lit, dark) = shape.Is(Finish.Grad) ? (0.45f, 0.3f) : (0.12f, 0.1f);
        var box = shape.Path.Bounds;
        using var ramp = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Left + box.Width * 0.25f, box.Bottom),
            [Style.Light(shape.Color, lit), shape.Color, Style.Shade(shape.Color, dark)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = ramp };
        canvas.DrawPaint(paint);
    }

    /// <summary>Both are what lies outside the same form moved a little:
    /// towards the light for the shadow, away from it for the rim.</summary>
    static void ShadowAndRim(SKCanvas canvas, Shape shape, SKPaint paint)
    {
        var box = shape.Path.Bounds;
        var depth = Math.Clamp(MathF.Min(box.Width, box.Height) * 0.17f, 1.2f, 10f);
        using var outside = new SKPath(shape.Path) { FillType = SKPathFillType.InverseWinding };
        void Moved(float x, float y, SKColor color)
        {
            canvas.Save();
            canvas.Translate(x, y);
            paint.Color = color;
            canvas.DrawPath(outside, paint);
            canvas.Restore();
        }
        Moved(-depth * 0.75f, -depth, Style.Shade(shape.Color).WithAlpha(235));
        Moved(depth * 0.32f, depth * 0.42f, Style.Light(shape.Color, 0.6f).WithAlpha(shape.Is(Finish.Gloss) ? (byte)255 : (byte)150));
    }

    static void Glint(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        paint.Color = SKColors.White.WithAlpha(205);
        canvas.Translate(box.Left + box.Width * 0.32f, box.Top + box.Height * 0.26f);
        canvas.RotateDegrees(-32);
        canvas.DrawOval(0, 0, box.Width * 0.13f, box.Height * 0.07f, paint);
    }
}
