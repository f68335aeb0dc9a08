using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Paints parts in the house style: outline, colour, one hard shadow, a rim of light.</summary>
public static class Painter
{
    public static void Whole(SKCanvas canvas, Part part)
    {
        Outline(canvas, part);
        Fill(canvas, part);
    }

    /// <summary>The silhouette of a part in ink. All silhouettes of a figure are drawn before any colour, so that
    /// only the outside of the whole figure gets the thick line. Being a layer of its own, it can also be tinted.</summary>
    public static void Outline(SKCanvas canvas, Part part)
    {
        foreach (var shape in part.Shapes.Where(s => s.HasOutline)) Grown(canvas, shape.Path, Style.Ink, Style.Outer);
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
        SKPath? body = null;   // what "in" shapes are clipped to
        foreach (var shape in part.Shapes)
        {
            if (shape.Is(Finish.Glow)) { Blurred(canvas, shape, 4.5f); continue; }
            canvas.Save();
            if (!shape.Is(Finish.In)) body = shape.Path;
            else if (body != null) canvas.ClipPath(body, SKClipOperation.Intersect, true);
            if (shape.HasOutline && !shape.Is(Finish.Join)) Grown(canvas, shape.Path, Style.Line(shape.Color), Style.Inner);
            Colour(canvas, shape);
            canvas.Restore();
        }
    }

    static void Colour(SKCanvas canvas, Shape shape)
    {
        if (shape.Is(Finish.Soft)) { Blurred(canvas, shape, 2.2f); return; }
        using var paint = new SKPaint { IsAntialias = true, Color = shape.Color };
        if (shape.To is { } to)
        {
            var box = shape.Path.Bounds;
            using var down = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [shape.Color, to], SKShaderTileMode.Clamp);
            paint.Shader = down;
            canvas.DrawPath(shape.Path, paint);
            return;
        }
        if (shape.Is(Finish.Flat)) { canvas.DrawPath(shape.Path, paint); return; }
        canvas.Save();
        canvas.ClipPath(shape.Path, SKClipOperation.Intersect, true);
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
        var (lit, dark) = shape.Is(Finish.Grad) ? (.45f, .3f) : (.12f, .1f);
        var box = shape.Path.Bounds;
        using var ramp = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Left + box.Width * .25f, box.Bottom),
            [Style.Light(shape.Color, lit), shape.Color, Style.Shade(shape.Color, dark)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = ramp };
        canvas.DrawPaint(paint);
    }

    /// <summary>Both are what lies outside the same form moved a little:
    /// towards the light for the shadow, away from it for the rim.</summary>
    static void ShadowAndRim(SKCanvas canvas, Shape shape, SKPaint paint)
    {
        var box = shape.Path.Bounds;
        var depth = Math.Clamp(MathF.Min(box.Width, box.Height) * .17f, 1.2f, 10f);
        using var outside = new SKPath(shape.Path) { FillType = SKPathFillType.InverseWinding };
        void Moved(float x, float y, SKColor color)
        {
            canvas.Save();
            canvas.Translate(x, y);
            paint.Color = color;
            canvas.DrawPath(outside, paint);
            canvas.Restore();
        }
        Moved(-depth * .75f, -depth, Style.Shade(shape.Color).WithAlpha(235));
        Moved(depth * .32f, depth * .42f, Style.Light(shape.Color, .6f).WithAlpha(shape.Is(Finish.Gloss) ? (byte)255 : (byte)150));
    }

    static void Glint(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        paint.Color = SKColors.White.WithAlpha(205);
        canvas.Translate(box.Left + box.Width * .32f, box.Top + box.Height * .26f);
        canvas.RotateDegrees(-32);
        canvas.DrawOval(0, 0, box.Width * .13f, box.Height * .07f, paint);
    }
}
