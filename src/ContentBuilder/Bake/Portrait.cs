using Gildrun.ContentBuilder.Figures;
using Gildrun.ContentBuilder.Interface;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>A figure as a single picture, for the box of 100 units that all icons share.</summary>
public sealed class Portrait(Figure figure)
{
    const float Box = 100;
    const float Face = 132;
    const float Rim = 4;

    public static readonly SKRect Bounds = new(-Box / 2, -Box / 2, Box / 2, Box / 2);

    readonly Pose m_Pose = figure.Idle(0.2f);

    /// <summary>The square around the place "portrait".</summary>
    public void Head(SKCanvas canvas) => Draw(canvas, m_Pose.Position("portrait"), Face);

    /// <summary>A little more of him, as a card shows it: up to the card's edges, and fading where the name begins.</summary>
    public void Card(SKCanvas canvas)
    {
        const float corner = 9, fadeFrom = 24, fadeTo = 46;
        using var fade = SKShader.CreateLinearGradient(
            new(0, fadeFrom), new(0, fadeTo), [SKColors.Black, SKColors.Transparent], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        canvas.SaveLayer();
        Boxes.Inside(canvas, Bounds, corner, () => Draw(canvas, m_Pose.Position("portrait"), Face * 1.12f));
        canvas.DrawRect(Bounds, paint);
        canvas.Restore();
    }

    /// <summary>The head in a round frame, for where nothing else frames it.</summary>
    public void Medal(SKCanvas canvas)
    {
        Boxes.Nest(50, new(4, Boxes.Rgb("FFE28A"), Boxes.Rgb("E9A02A")), new(9, Boxes.Rgb("A78BFF"), Boxes.Rgb("5B469A")))(canvas, Bounds);
        Boxes.Inside(canvas, Boxes.In(Bounds, 9), 41, () => Head(canvas));
    }

    public void Whole(SKCanvas canvas)
    {
        var all = figure.AreaIn(m_Pose);
        Draw(canvas, new SKPoint(all.MidX, all.MidY), MathF.Max(all.Width, all.Height) + Rim);
    }

    void Draw(SKCanvas canvas, SKPoint middle, float size)
    {
        canvas.Scale(Box / size);
        canvas.Translate(-middle.X, -middle.Y);
        DrawLayer(canvas, Painter.Outline);
        DrawLayer(canvas, Painter.Fill);
    }

    void DrawLayer(SKCanvas canvas, Action<SKCanvas, Part> paint)
    {
        foreach (var (slot, part) in figure.ShownIn(m_Pose))
        {
            canvas.Save();
            canvas.Concat(m_Pose[slot.Bone]);
            paint(canvas, part);
            canvas.Restore();
        }
    }
}
