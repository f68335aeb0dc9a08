using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Puts shapes into a part at one place.</summary>
public readonly record struct Brush(Part Part, SKMatrix Place)
{
    public void Add(SKPath path, SKColor color, Finish finish, SKColor? to = null)
    {
        var placed = new SKPath(path);
        placed.Transform(Place);
        Part.Shapes.Add(new Shape(placed, color, finish, to));
    }

    /// <summary>Adds a form in one even colour and without an outline.</summary>
    public void Plain(SKPath path, SKColor color) => Add(path, color, Finish.Flat | Finish.NoInk);

    /// <summary>Adds a plain form that is seen only within the last one.</summary>
    public void Inside(SKPath path, SKColor color) => Add(path, color, Finish.Flat | Finish.NoInk | Finish.In);

    /// <summary>Draws a line through points, smoothly or with a corner at each.</summary>
    public void Line(SKColor color, float width, bool sharp, params SKPoint[] points)
    {
        using var along = Forms.Curve(points, [.. points.Select(_ => sharp)], closed: false);
        Plain(Forms.Stroke(along, width), color);
    }
}
