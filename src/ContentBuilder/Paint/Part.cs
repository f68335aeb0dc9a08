using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>A picture made of shapes, the later ones on top; 0,0 is the joint that it turns about.</summary>
public sealed class Part(string name)
{
    const float GlowReach = 14, SoftReach = 7, Smooth = 1.5f;   // how far the edges of shapes run out

    public readonly string Name = name;
    public List<Shape> Shapes = [];
    public bool HasOutline => Shapes.Any(s => s.HasOutline);

    /// <summary>What the colours cover together with the outline, the outline alone, and the colours alone.</summary>
    public SKRect Bounds() => Around(Shapes.Where(s => !s.Is(Finish.In)), Style.Outer);
    public SKRect OutlineBounds() => Around(Shapes.Where(s => s.HasOutline), Style.Outer);
    public SKRect FillBounds() => Around(Shapes.Where(s => !s.Is(Finish.In)), Style.Inner);

    static SKRect Around(IEnumerable<Shape> shapes, float line)
    {
        var all = SKRect.Empty;
        foreach (var shape in shapes)
        {
            var one = shape.Path.TightBounds;
            var margin = shape.Is(Finish.Glow) ? GlowReach : shape.Is(Finish.Soft) ? SoftReach : line + Smooth;
            one.Inflate(margin, margin);
            all = all.IsEmpty ? one : SKRect.Union(all, one);
        }
        return all;
    }
}
