using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>Paints what most controls are made of: boxes within boxes, ink first, light from above.</summary>
public static class Boxes
{
    /// <summary>A box that lies further in than the ink around it.</summary>
    public readonly record struct Layer(float In, SKColor Top, SKColor Bottom);

    public static SKColor Rgb(string hex) => SKColor.Parse(hex);

    public static SKColor Faint(SKColor color, float part) => color.WithAlpha((byte)(part * 255));

    public static void Box(SKCanvas canvas, SKRect rect, float corner, SKColor top, SKColor? bottom = null)
    {
        using var ramp = SKShader.CreateLinearGradient(new(0, rect.Top), new(0, rect.Bottom), [top, bottom ?? top], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = ramp };
        corner = Math.Clamp(corner, 0, Math.Min(rect.Width, rect.Height) / 2);
        canvas.DrawRoundRect(rect, corner, corner, paint);
    }

    public static void Shadow(SKCanvas canvas, SKRect rect, float corner, float down = 5, float blur = 2.5f)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = Faint(Ui.Ink, 0.38f), MaskFilter = soft };
        rect.Offset(0, down);
        canvas.DrawRoundRect(rect, corner, corner, paint);
    }

    public static SKRect In(SKRect rect, float by) => Cut(rect, by, by, by, by);

    public static SKRect Cut(SKRect rect, float left, float top, float right, float bottom) =>
        new(rect.Left + left, rect.Top + top, rect.Right - right, rect.Bottom - bottom);

    /// <summary>Draws only what lies inside a box.</summary>
    public static void Inside(SKCanvas canvas, SKRect rect, float corner, Action draw)
    {
        canvas.Save();
        using var round = new SKRoundRect(rect, corner);
        canvas.ClipRoundRect(round, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    /// <summary>Boxes within each other. Ink comes first.</summary>
    public static PaintAction Nest(float corner, params Layer[] layers) => (canvas, rect) =>
    {
        Box(canvas, rect, corner, Ui.Ink);
        foreach (var layer in layers) Box(canvas, In(rect, layer.In), corner - layer.In, layer.Top, layer.Bottom);
    };

    public static PaintAction Lifted(float corner, PaintAction paint) => (canvas, rect) =>
    {
        Shadow(canvas, rect, corner);
        paint(canvas, rect);
    };

    /// <summary>Ink, a dark lip below, a bright rim above, two tones, a glint at the corner. Pressed, it sinks into its lip.</summary>
    public static void Button(SKCanvas canvas, SKRect rect, SKColor color, bool down, float corner)
    {
        const float ink = 4;
        float height = rect.Height, lip = height * 0.09f;
        if (down)
        {
            rect.Top = rect.Top + lip * 0.7f;
            lip = lip * 0.3f;
        }
        else Shadow(canvas, rect, corner);

        Box(canvas, rect, corner, Ui.Ink);
        var face = In(rect, ink);
        corner -= ink;
        Box(canvas, face, corner, Style.Shade(color, 0.5f), Style.Shade(color, 0.62f));
        face.Bottom -= lip;
        Box(canvas, face, corner, Style.Light(color, 0.72f), Style.Shade(color, 0.04f));
        face = Cut(face, 2.5f, 3, 2.5f, 0);
        corner -= 2;
        Box(canvas, face, corner, Style.Light(color, down ? 0.05f : 0.22f), down ? Style.Shade(color, 0.12f) : color);
        var lowerHalf = Cut(face, 0, face.Height * 0.54f, 0, 0);
        Inside(canvas, face, corner, () => Box(canvas, lowerHalf, 0, Style.Shade(color, down ? 0.2f : 0.1f), Style.Shade(color, 0.14f)));
        if (!down) Glint(canvas, face.Left + corner * 0.45f, face.Top + height * 0.06f, height * 0.06f);
    }

    public static void Button(SKCanvas canvas, SKRect rect, SKColor color, bool down) =>
        Button(canvas, rect, color, down, Math.Clamp(rect.Height * 0.25f, 14, 26));

    static void Glint(SKCanvas canvas, float x, float y, float size)
    {
        Box(canvas, new(x, y, x + size * 3.3f, y + size), size, Faint(SKColors.White, 0.85f));
        Box(canvas, new(x + size * 4.2f, y, x + size * 5.2f, y + size), size, Faint(SKColors.White, 0.85f));
    }

    public static void Panel(SKCanvas canvas, SKRect rect, SKColor frame, SKColor body)
    {
        Shadow(canvas, rect, 30, 8, 5);
        Rim(canvas, rect, frame);
        Box(canvas, In(rect, 15.5f), 15, Style.Shade(body, 0.14f));
        Box(canvas, Cut(rect, 15.5f, 20, 15.5f, 15.5f), 15, body);
    }

    /// <summary>A panel's frame alone, to be laid over a picture that reaches to its edges.</summary>
    public static void OpenRim(SKCanvas canvas, SKRect rect, SKColor frame)
    {
        using var opening = new SKRoundRect(In(rect, 15.5f), 15);
        canvas.Save();
        canvas.ClipRoundRect(opening, SKClipOperation.Difference, true);
        Rim(canvas, rect, frame);
        canvas.Restore();
    }

    static void Rim(SKCanvas canvas, SKRect rect, SKColor frame)
    {
        Box(canvas, rect, 30, Ui.Ink);
        Box(canvas, In(rect, 4), 26, Style.Light(frame, 0.6f), Style.Shade(frame, 0.3f));
        Box(canvas, Cut(rect, 7, 8, 7, 7), 23, frame, Style.Shade(frame, 0.1f));
        Box(canvas, In(rect, 13), 17, Style.Mix(Style.Shade(frame, 0.8f), Ui.Ink, 0.5f));
    }

    /// <summary>A place sunk into a panel: lists, wells, fields.</summary>
    public static void Sunk(SKCanvas canvas, SKRect rect, float corner, SKColor edge, SKColor body)
    {
        Box(canvas, rect, corner, edge, Style.Light(edge, 0.25f));
        Box(canvas, Cut(rect, 2.5f, 5, 2.5f, 2.5f), corner - 2.5f, body);
    }

    /// <summary>A row or a small card that lies on a panel.</summary>
    public static void Raised(SKCanvas canvas, SKRect rect, float corner, SKColor edge, SKColor body)
    {
        Box(canvas, rect, corner, edge);
        Box(canvas, Cut(rect, 3, 3, 3, 7), corner - 3, Style.Light(body, 0.7f));
        Box(canvas, Cut(rect, 3, 6, 3, 7), corner - 3, body);
    }

    /// <summary>What fills a bar; half a circle at each end.</summary>
    public static void Filling(SKCanvas canvas, SKRect rect, SKColor color)
    {
        const float round = 99;
        float height = rect.Height;
        Box(canvas, rect, round, Style.Light(color, 0.4f), Style.Shade(color, 0.12f));
        Box(canvas, Cut(rect, 0, height * 0.52f, 0, 0), round, Style.Shade(color, 0.08f), Style.Shade(color, 0.22f));
        Box(canvas, Cut(rect, height * 0.4f, height * 0.14f, height * 0.4f, height * 0.64f), round, Faint(SKColors.White, 0.6f));
    }

    /// <summary>A card in the colour of a grade, for heroes, goods and events.</summary>
    public static void Tile(SKCanvas canvas, SKRect rect, SKColor color)
    {
        Shadow(canvas, rect, 20, 5, 2.5f);
        Box(canvas, rect, 20, Ui.Ink);
        Box(canvas, In(rect, 3.5f), 16.5f, Style.Light(color, 0.7f), Style.Shade(color, 0.25f));
        Box(canvas, Cut(rect, 7, 8, 7, 7), 13, Style.Light(color, 0.3f), Style.Shade(color, 0.18f));
    }

    /// <summary>A perk: coloured head for its kind, a dark place for its picture, paper for its words.</summary>
    public static void PerkCard(SKCanvas canvas, SKRect rect, SKColor color)
    {
        const float picture = 124;
        Shadow(canvas, rect, 26, 8, 4);
        Box(canvas, rect, 26, Ui.Ink);
        Box(canvas, In(rect, 4), 22, Style.Light(color, 0.6f), Style.Shade(color, 0.25f));
        Box(canvas, Cut(rect, 7, 8, 7, 7), 19, color, Style.Shade(color, 0.12f));
        var face = Cut(rect, 11, 46, 11, 12);
        Box(canvas, In(face, -2.5f), 16, Style.Mix(Style.Shade(color, 0.8f), Ui.Ink, 0.5f));
        Box(canvas, face, 14, Ui.Paper);
        Inside(canvas, face, 14, () =>
        {
            Box(canvas, SKRect.Create(face.Left, face.Top, face.Width, picture), 0,
                Dark(color, 0.75f, Ui.NightLow), Dark(color, 0.4f, Ui.Night));
            Box(canvas, SKRect.Create(face.Left, face.Top + picture, face.Width, 3), 0, Style.Shade(Ui.PaperLow, 0.4f));
        });
    }

    static SKColor Dark(SKColor color, float shade, SKColor night) =>
        Style.Mix(Style.Shade(color, shade), night, night == Ui.Night ? 0.5f : 0.55f);

    /// <summary>
    /// A shining frame, for the one of many that the keys stand on or that the player has chosen; its middle is empty, and its dark edge
    /// keeps it clear on a bright ground. One that stays inside leaves the room around it to the other.
    /// </summary>
    public static PaintAction Frame(string glow, string line, string core, bool staysInside = false) => (canvas, rect) =>
    {
        float inside = staysInside ? 6 : 0;
        canvas.Save();
        if (staysInside) canvas.ClipRoundRect(new SKRoundRect(rect, 20), antialias: true);
        void Line(float by, float width, string color, float blur = 0)
        {
            using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = width,
                Color = SKColor.Parse(color),
                MaskFilter = soft
            };
            canvas.DrawRoundRect(In(rect, by + inside), 20 - by - inside, 20 - by - inside, paint);
        }
        Line(-2, 15, glow, 5);
        Line(0, 14, Ui.Ink.ToString());
        Line(0.75f, 8, line);
        Line(-0.5f, 2.5f, core);
        canvas.Restore();
    };
}
