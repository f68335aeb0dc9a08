namespace Gildrun.ContentBuilder.Fields;

/// <summary>Chance that is always the same at the same place, and fits together at a tile's sides.</summary>
public static class Noise
{
    public static uint Hash(int x, int y, int seed)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
        h = (h ^ h >> 13) * 1274126177;
        h = (h ^ h >> 15) * 2246822519;
        return h ^ h >> 16;
    }

    /// <summary>Smooth noise between about -1 and 1, with a whole number of waves across the tile.</summary>
    public static float Wave(float x, float y, int across, int down, int seed)
    {
        x *= (float)across / Field.Size;
        y *= (float)down / Field.Size;
        int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y);
        x -= i;
        y -= j;
        float Slope(int a, int b)
        {
            var (sin, cos) = MathF.SinCos(Hash(Wrap(i + a, across), Wrap(j + b, down), seed) * (MathF.Tau / uint.MaxValue));
            return cos * (x - a) + sin * (y - b);
        }
        static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);
        float u = Ease(x);
        float v = Ease(y);
        float p = Slope(0, 0);
        float q = Slope(1, 0);
        float r = Slope(0, 1);
        float s = Slope(1, 1);
        return 1.5f * (p + (q - p) * u + (r - p) * v + (p - q - r + s) * u * v);
    }

    public static int Wrap(int i, int count) => (i % count + count) % count;
}
