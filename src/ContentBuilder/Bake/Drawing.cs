using System.Security.Cryptography;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>A picture before it is painted: a recording of the strokes that make it. Looks is the same for two that look alike.</summary>
public sealed class Drawing
{
    public readonly SKRect Bounds;
    public readonly string Looks;
    readonly SKPicture m_Strokes;

    public Drawing(SKRect bounds, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(bounds));
        Bounds = bounds;
        m_Strokes = recorder.EndRecording();
        using var data = m_Strokes.Serialize();
        Looks = Convert.ToHexString(MD5.HashData(data.AsSpan())) + bounds;
    }

    /// <summary>Paints it into a rectangle of its own size.</summary>
    public void Paint(SKCanvas canvas, SKRectI place, float scale)
    {
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(place.Left - Bounds.Left * scale, place.Top - Bounds.Top * scale);
        canvas.Scale(scale);
        canvas.DrawPicture(m_Strokes);
        canvas.Restore();
    }

    public SKSizeI Pixels(float scale) => new((int)MathF.Ceiling(Bounds.Width * scale), (int)MathF.Ceiling(Bounds.Height * scale));
}
