namespace Gildrun.ContentBuilder.Fields;

/// <summary>For each pixel of a tile how far it lies outside an edge; negative is inside.
/// So every shore, kerb and crack can have an even rim.
/// Everything is reckoned around the tile's sides: it repeats without a seam.</summary>
public sealed class Field
{
    public const int Size = 1024;
    readonly float[] m_Far = new float[Size * Size];

    public Field(Func<int, int, float> distance) =>
        Parallel.For(0, Size, y => { for (int x = 0; x < Size; x++) m_Far[y * Size + x] = distance(x, y); });

    /// <summary>A smooth field, reckoned at every second pixel; the others lie between.</summary>
    public static Field Smooth(Func<int, int, float> distance)
    {
        var coarse = new float[Size * Size / 4];
        const int half = Size / 2;
        Parallel.For(0, half, y => { for (int x = 0; x < half; x++) coarse[y * half + x] = distance(x * 2, y * 2); });
        return new((x, y) =>
        {
            int left = x / 2, top = y / 2, right = left + x % 2 & half - 1, bottom = top + y % 2 & half - 1;
            return (coarse[top * half + left] + coarse[top * half + right] + coarse[bottom * half
                + left] + coarse[bottom * half + right]) / 4;
        });
    }

    public float this[int x, int y] => m_Far[(y & Size - 1) * Size + (x & Size - 1)];
    public float this[float x, float y] => this[(int)x, (int)y];

    /// <summary>The value that is greater than this part of the tile.</summary>
    public float Above(float part)
    {
        var some = Enumerable.Range(0, 4096).Select(i => m_Far[i * 251 % m_Far.Length]).Order().ToArray();
        return some[(int)(part * (some.Length - 1))];
    }

    /// <summary>An uneven edge in place of a clean one.</summary>
    public Field Rough(float by, int seed)
    {
        var uneven = Smooth((x, y) => by * (Noise.Wave(x, y, 7, 7, seed) + .5f * Noise.Wave(x, y, 17, 17, seed + 1)));
        return new((x, y) => this[x, y] + uneven[x, y]);
    }

    public static Field Union(Field[] all) => all.Length == 1 ? all[0] : new((x, y) => all.Min(f => f[x, y]));

    /// <summary>The short way around the tile.</summary>
    public static float Near(float way) => way - MathF.Round(way / Size) * Size;
}
