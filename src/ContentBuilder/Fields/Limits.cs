namespace Gildrun.ContentBuilder.Fields;

/// <summary>Where a line of a map may put things: in one area, out of another, by the edge of a third. Each may be missing.</summary>
public sealed record Limits(Field? Into, Field? OutOf, Field? By)
{
    /// <summary>Whether most of the tile is ruled out, so that a place takes long to find.</summary>
    public bool AreNarrow => Into is not null || By is not null;

    /// <summary>Whether a place keeps them, with some distance from the edges.</summary>
    public bool Allow(float x, float y, float distance) =>
        (Into is null || Into[x, y] < -distance) && (OutOf is null || OutOf[x, y] > distance) && (By is null || By[x, y] is > -1 and < 7);

    /// <summary>How much of a pixel may be painted.</summary>
    public float Cover(int x, int y)
    {
        float inside = Into is null ? 1 : Math.Clamp(0.5f - Into[x, y], 0, 1);
        float outside = OutOf is null ? 1 : Math.Clamp(0.5f + OutOf[x, y], 0, 1);
        return inside * outside;
    }
}
