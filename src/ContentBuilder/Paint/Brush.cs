using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>Puts shapes into a part at one place.</summary>
public readonly record struct Brush(Part Part, SKMatrix Place)
{
    public void Add(SKPath path, SKColor color, Finish finish, SKColor? to = null)
    {
        var placed = new SKPath(path);
        placed.Transform(Place);
        Part.Shapes.Add(new(placed, color, finish, to));
    }
}
