namespace Gildrun.ContentBuilder.Interface;

/// <summary>Widths at the left, top, right and bottom.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float across, float down) : this(across, down, across, down) { }
    public Edges(float all) : this(all, all) { }
}
