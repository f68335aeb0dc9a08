using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>The areas that the words of a map stand for.</summary>
public static class Regions
{
    const int Size = Field.Size;

    /// <summary>Large soft shapes that cover a part of the tile.</summary>
    public static Field Patches(SKPoint size, float cover, int seed)
    {
        int across = Math.Max(1, (int)MathF.Round(Size / size.X)), down = Math.Max(1, (int)MathF.Round(Size / size.Y));
        var noise = Field.Smooth((x, y) => Noise.Wave(x, y, across, down, seed) + .33f * Noise.Wave(x, y, across * 2, down * 2, seed + 1));
        var edge = noise.Above(1 - cover);
        return new((x, y) =>
        {
            float slopeX = noise[x + 1, y] - noise[x - 1, y], slopeY = noise[x, y + 1] - noise[x, y - 1];
            return Math.Clamp((edge - noise[x, y]) / (MathF.Sqrt(slopeX * slopeX + slopeY * slopeY) * .5f + .0008f), -99, 99);
        });
    }

    /// <summary>A smooth way; one that ends a whole tile from its start runs on for ever.</summary>
    public static Field Along(SKPoint[] points, float half)
    {
        const int steps = 12;
        var over = points[^1] - points[0];
        var runsOn = over.X % Size == 0 && over.Y % Size == 0;
        SKPoint At(int i) =>
            i < 0 ? runsOn ? points[^2] - over : points[0]
            : i >= points.Length ? runsOn ? points[1] + over : points[^1] : points[i];
        var way = Enumerable.Range(0, (points.Length - 1) * steps + 1)
            .Select(i => Between(At(i / steps - 1), At(i / steps), At(i / steps + 1), At(i / steps + 2), i % steps / (float)steps))
                .ToArray();
        return Field.Smooth((x, y) =>
        {
            var best = float.MaxValue;
            for (int i = 1; i < way.Length; i++) best = Math.Min(best, SquareToLine(x, y, way[i - 1], way[i]));
            return MathF.Sqrt(best) - half;
        });
    }

    static SKPoint Between(SKPoint a, SKPoint b, SKPoint c, SKPoint d, float t)
    {
        float Smooth(float a, float b, float c, float d) =>
            .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        return new(Smooth(a.X, b.X, c.X, d.X), Smooth(a.Y, b.Y, c.Y, d.Y));
    }

    static float SquareToLine(float x, float y, SKPoint a, SKPoint b)
    {
        float middleX = (a.X + b.X) / 2, middleY = (a.Y + b.Y) / 2, wayX = b.X - a.X, wayY = b.Y - a.Y;
        x = middleX + Field.Near(x - middleX) - a.X;
        y = middleY + Field.Near(y - middleY) - a.Y;
        var part = Math.Clamp((x * wayX + y * wayY) / (wayX * wayX + wayY * wayY + .001f), 0, 1);
        x -= wayX * part;
        y -= wayY * part;
        return x * x + y * y;
    }

    /// <summary>Round areas, a little flatter than wide. Each is x, y, radius.</summary>
    public static Field Pools(float[][] pools) => new((x, y) => pools.Min(p =>
    {
        float dx = Field.Near(x - p[0]), dy = Field.Near(y - p[1]) * 1.25f;
        return MathF.Sqrt(dx * dx + dy * dy) - p[2];
    }));

    public static Field Box(SKPoint centre, SKPoint size, float corner) =>
        new((x, y) => ToBox(size.X >= Size ? 0 : Field.Near(x - centre.X), size.Y >= Size
            ? 0 : Field.Near(y - centre.Y), size.X / 2, size.Y / 2, corner));

    static float ToBox(float x, float y, float halfWidth, float halfHeight, float corner)
    {
        x = MathF.Abs(x) - halfWidth + corner;
        y = MathF.Abs(y) - halfHeight + corner;
        float outX = Math.Max(x, 0), outY = Math.Max(y, 0);
        return MathF.Sqrt(outX * outX + outY * outY) + Math.Min(Math.Max(x, y), 0) - corner;
    }

    /// <summary>Cobbles, cracked earth, ice: uneven cells with gaps between. Ids tell one from another.</summary>
    public static Field Cells(SKPoint size, float gap, float even, int seed, uint[] ids)
    {
        int across = (int)MathF.Round(Size / size.X), down = (int)MathF.Round(Size / size.Y);
        float width = (float)Size / across, height = (float)Size / down, flat = width / height;
        return new((x, y) =>
        {
            int column = (int)(x / width), row = (int)(y / height);
            float first = float.MaxValue, second = float.MaxValue;
            for (int j = row - 2; j <= row + 2; j++)
                for (int i = column - 2; i <= column + 2; i++)
                {
                    var id = Noise.Hash(Noise.Wrap(i, across), Noise.Wrap(j, down), seed);
                    float inX = even + (1 - 2 * even) * (id & 255) / 255f, inY = even + (1 - 2 * even) * (id >> 8 & 255) / 255f;
                    float dx = (i + inX) * width - x, dy = ((j + inY) * height - y) * flat, far = MathF.Sqrt(dx * dx + dy * dy);
                    if (far < first) (first, second, ids[y * Size + x]) = (far, first, id);
                    else if (far < second) second = far;
                }
            return (gap - (second - first)) / 2;
        });
    }

    /// <summary>Flagstones, planks, furrows: boxes in rows, each row moved on by a part of a box.</summary>
    public static Field Slabs(SKPoint size, float gap, float shift, float corner, int seed, uint[] ids)
    {
        int across = (int)MathF.Round(Size / size.X), down = (int)MathF.Round(Size / size.Y);
        if (shift == .5f) down += down % 2;
        float width = (float)Size / across, height = (float)Size / down;
        return new((x, y) =>
        {
            int row = (int)(y / height);
            var at = x / width + (shift == .5f ? row % 2 * .5f : row * shift);
            int column = (int)MathF.Floor(at);
            ids[y * Size + x] = Noise.Hash(Noise.Wrap(column, across), row, seed);
            return ToBox((at - column - .5f) * width, y - (row + .5f) * height, (width - gap) / 2, (height - gap) / 2, corner);
        });
    }
}
