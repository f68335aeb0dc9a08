using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>A picture made of shapes, the later ones on top; 0,0 is the joint that it turns about.</summary>
public sealed class Part(string name)
{
    const float GlowReach = 14, SoftReach = 7, Smooth = 1.5f;   // how far the edges of shapes run out

    public readonly string Name = name;
    public List<Shape> Shapes = [];

    /// <summary>The file and line at which it begins, for a part that is a thing by itself.</summary>
    public string Where { get; init; } = "";

    public bool HasOutline => Shapes.Any(shape => shape.HasOutline);

    /// <summary>What the colours cover together with the outline, the outline alone, and the colours alone.</summary>
    public SKRect Bounds() => Around(Shapes.Where(shape => !shape.Is(Finish.In)), Style.Outer);

    public SKRect OutlineBounds() => Around(Shapes.Where(shape => shape.HasOutline), Style.Outer);

    public SKRect FillBounds() => Around(Shapes.Where(shape => !shape.Is(Finish.In)), Style.Inner);

    /// <summary>Takes outlines and light from all shapes, for what lies on the ground or shines.</summary>
    public void Flatten() => Shapes = [.. Shapes.Select(shape => shape with { Flags = shape.Flags | Finish.Flat | Finish.NoInk })];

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
