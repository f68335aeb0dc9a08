namespace Gildrun.ContentBuilder.Fields;

/// <summary>For each pixel of a tile how far it lies outside an edge; negative is inside.
/// So every shore, kerb and crack can have an even rim.
/// Everything is reckoned around the tile's sides: it repeats without a seam.</summary>
public sealed class Field
{
    public const int Size = 1024;

    const int Half = Size / 2;

    readonly float[] m_Far;

    public Field(Func<int, int, float> distance) => m_Far = Sample(Size, distance);

    /// <summary>A smooth field, reckoned at every second pixel; the others lie between.</summary>
    public static Field Smooth(Func<int, int, float> distance)
    {
        float[] coarse = Sample(Half, (x, y) => distance(x * 2, y * 2));
        return new Field((x, y) =>
        {
            var (left, right) = (x / 2, (x + 1) / 2 % Half);
            var upper = y / 2 * Half;
            var lower = (y + 1) / 2 % Half * Half;
            return (coarse[upper + left] + coarse[upper + right] + coarse[lower + left] + coarse[lower + right]) / 4;
        });
    }

    public float this[int x, int y] => m_Far[(y & (Size - 1)) * Size + (x & (Size - 1))];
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
        var uneven = Smooth((x, y) => by * (Noise.Wave(x, y, 7, 7, seed) + 0.5f * Noise.Wave(x, y, 17, 17, seed + 1)));
        return new((x, y) => this[x, y] + uneven[x, y]);
    }

    public static Field Union(Field[] all) => all.Length == 1 ? all[0] : new((x, y) => all.Min(field => field[x, y]));

    /// <summary>The short way around the tile.</summary>
    public static float Near(float way) => way - MathF.Round(way / Size) * Size;

    static float[] Sample(int side, Func<int, int, float> value)
    {
        var samples = new float[side * side];
        Parallel.For(0, side, y =>
        {
            for (int x = 0; x < side; x++) samples[y * side + x] = value(x, y);
        });
        return samples;
    }
}
