using SkiaSharp;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>One picture of the interface, painted at its smallest size; the game stretches it between its borders.</summary>
/// <param name="Keep">The borders that are never stretched; without any, the picture has one size.</param>
/// <param name="Over">How far it reaches beyond the control's rectangle, for shadows and ornaments.</param>
public sealed record Control(string Name, float Width, float Height, Edges Keep, Edges Over, PaintAction Paint)
{
    /// <summary>All that it covers.</summary>
    public SKRect Area => new(-Over.Left, -Over.Top, Width + Over.Right, Height + Over.Bottom);

    public void Draw(SKCanvas canvas) => Paint(canvas, new SKRect(0, 0, Width, Height));
}
