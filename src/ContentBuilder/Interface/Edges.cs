namespace Gildrun.ContentBuilder.Interface;

/// <summary>Widths at the left, top, right and bottom.</summary>
public readonly record struct Edges(float L, float T, float R, float B)
{
    public Edges(float x, float y) : this(x, y, x, y) { }
    public Edges(float all) : this(all, all) { }
}
