using SkiaSharp;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>One picture of the interface, painted at its smallest size; the game stretches it between its borders.
/// Keep: borders that are never stretched (none: the picture has one size).
/// Over: how far it reaches beyond the control's rectangle, for shadows and ornaments.</summary>
public sealed record Control(string Name, float W, float H, Edges Keep, Edges Over, PaintAction Paint)
{
    /// <summary>All that it covers.</summary>
    public SKRect Area => new(-Over.L, -Over.T, W + Over.R, H + Over.B);

    public void Draw(SKCanvas canvas) => Paint(canvas, new(0, 0, W, H));
}
