/*
 * Turns shapes into Fields, in pixels from the edge and negative inside. Field samples the given
 * functions at once and on several threads, so they may only read what they share; Cells and Slabs
 * also write ids, each call only its own pixel's. Near and Wrap carry shapes around the tile's
 * sides so that it repeats.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>The areas that the words of a map stand for.</summary>
public static class Regions
{
    const int Size = Field.Size;

    /// <summary>Large soft shapes that cover a part of the tile.</summary>
    public static Field Patches(SKPoint size, float cover, int seed)
    {
        // Only whole waves meet at the sides: a size of 300 gives 3, and sizes beyond the tile
        // still give 1.
        int across = Math.Max(1, (int)MathF.Round(Size / size.X));
        int down = Math.Max(1, (int)MathF.Round(Size / size.Y));
        var noise = Field.Smooth((x, y) => Noise.Wave(x, y, across, down, seed) + 0.33f * Noise.Wave(x, y, across * 2, down * 2, seed + 1));
        // For a cover of 0.3 this is the value that about 70% of the noise stays below; what rises
        // above it is inside.
        var edge = noise.Above(1 - cover);
        return new((x, y) =>
        {
            // Dividing by the slope turns a difference in noise into rough pixels: 0.1 below the
            // edge at 0.01 a pixel is about 9. The small addend prevents division by zero on flat
            // spots.
            float slopeX = noise[x + 1, y] - noise[x - 1, y];
            float slopeY = noise[x, y + 1] - noise[x, y - 1];
            return Math.Clamp((edge - noise[x, y]) / (MathF.Sqrt(slopeX * slopeX + slopeY * slopeY) * 0.5f + 0.0008f), -99, 99);
        });
    }

    /// <summary>A smooth way; one that ends a whole tile from its start runs on for ever.</summary>
    public static Field Along(SKPoint[] points, float half)
    {
        var way = Smoothed(points);
        return Field.Smooth((x, y) =>
        {
            // Squares are enough to find the nearest piece, so the root is taken once.
            var best = float.MaxValue;
            for (int i = 1; i < way.Length; i++) best = Math.Min(best, SquareToLine(x, y, way[i - 1], way[i]));
            return MathF.Sqrt(best) - half;
        });
    }

    /// <summary>
    /// Needs two points or more. Three points give 25, twelve steps to each stretch and the end.
    /// </summary>
    static SKPoint[] Smoothed(SKPoint[] points)
    {
        const int Steps = 12;
        var whole = points[^1] - points[0];
        bool runsOn = whole.X % Size == 0 && whole.Y % Size == 0;
        // Continues the way past the seam so that it has no kink there. From 0,500 through 600,550
        // to 1024,500, the point before is -424,550 and the one after 1624,550. A way that returns
        // to its start is joined likewise; others repeat their end points.
        var before = runsOn ? points[^2] - whole : points[0];
        var after = runsOn ? points[1] + whole : points[^1];
        // The second "after" is there for the last step, which reads one place further; its weight
        // is 0 there.
        SKPoint[] all = [before, .. points, after, after];
        return [.. Enumerable.Range(0, (points.Length - 1) * Steps + 1).Select(At)];

        SKPoint At(int step)
        {
            var (first, rest) = Math.DivRem(step, Steps);
            return Between(all[first], all[first + 1], all[first + 2], all[first + 3], rest / (float)Steps);
        }
    }

    /// <summary>A point between b and c, on the curve that comes from a and goes on to d.</summary>
    static SKPoint Between(SKPoint a, SKPoint b, SKPoint c, SKPoint d, float t)
    {
        // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, so the way passes through the
        // points written in the map.
        float Smooth(float a, float b, float c, float d) =>
            0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        return new(Smooth(a.X, b.X, c.X, d.X), Smooth(a.Y, b.Y, c.Y, d.Y));
    }

    static float SquareToLine(float x, float y, SKPoint a, SKPoint b)
    {
        float middleX = (a.X + b.X) / 2;
        float middleY = (a.Y + b.Y) / 2;
        float wayX = b.X - a.X;
        float wayY = b.Y - a.Y;
        // Moves the pixel to its copy nearest the piece: x 1000 beside a middle of 20 counts as
        // -24.
        x = middleX + Field.Near(x - middleX) - a.X;
        y = middleY + Field.Near(y - middleY) - a.Y;
        // Clamped to stay between the ends; the 0.001 covers two points that coincide.
        var part = Math.Clamp((x * wayX + y * wayY) / (wayX * wayX + wayY * wayY + 0.001f), 0, 1);
        x -= wayX * part;
        y -= wayY * part;
        return x * x + y * y;
    }

    /// <summary>Round areas, a little flatter than wide. Each is x, y, radius.</summary>
    public static Field Pools(float[][] pools) => new((x, y) => pools.Min(pool =>
    {
        float dx = Field.Near(x - pool[0]);
        // Stretching the distance flattens the pool: radius 50 reaches 50 sideways but 40 up and
        // down.
        float dy = Field.Near(y - pool[1]) * 1.25f;
        return MathF.Sqrt(dx * dx + dy * dy) - pool[2];
    }));

    /// <summary>A box with round corners; a side as long as the tile has no ends.</summary>
    public static Field Box(SKPoint centre, SKPoint size, float corner) => new((x, y) =>
    {
        // Zero puts every pixel at the middle of that axis, so no end is ever met.
        float across = size.X >= Size ? 0 : Field.Near(x - centre.X);
        float down = size.Y >= Size ? 0 : Field.Near(y - centre.Y);
        return ToBox(across, down, size.X / 2, size.Y / 2, corner);
    });

    static float ToBox(float x, float y, float halfWidth, float halfHeight, float corner)
    {
        // Measures to a box smaller by the corner, then takes the corner off, which rounds it.
        // With halves 50 and 20 and corner 5, the point 60,0 gives 15 - 5 = 10; inside, the
        // nearest side counts.
        x = MathF.Abs(x) - halfWidth + corner;
        y = MathF.Abs(y) - halfHeight + corner;
        float outX = Math.Max(x, 0), outY = Math.Max(y, 0);
        return MathF.Sqrt(outX * outX + outY * outY) + Math.Min(Math.Max(x, y), 0) - corner;
    }

    /// <summary>Cobbles, cracked earth, ice: uneven cells with gaps between. Ids tell one from another.</summary>
    public static Field Cells(SKPoint size, float gap, float even, int seed, uint[] ids)
    {
        // Whole cells only: size 100 gives 10 columns of 102.4 pixels.
        int across = (int)MathF.Round(Size / size.X);
        int down = (int)MathF.Round(Size / size.Y);
        float width = (float)Size / across;
        float height = (float)Size / down;
        // Scales heights to widths, so that cells keep the proportions of their size.
        float flat = width / height;
        return new((x, y) =>
        {
            int column = (int)(x / width), row = (int)(y / height);
            float first = float.MaxValue, second = float.MaxValue;
            for (int j = row - 2; j <= row + 2; j++)
                for (int i = column - 2; i <= column + 2; i++)
                {
                    // Wrapped, so that a cell cut by the tile's side has the same centre and id on
                    // both.
                    var id = Noise.Hash(Noise.Wrap(i, across), Noise.Wrap(j, down), seed);
                    // With even at 0.3 the centre lies between 0.3 and 0.7 of its cell; 0.5 makes
                    // a regular grid.
                    float inX = even + (1 - 2 * even) * (id & 255) / 255f;
                    float inY = even + (1 - 2 * even) * (id >> 8 & 255) / 255f;
                    float dx = (i + inX) * width - x;
                    float dy = ((j + inY) * height - y) * flat;
                    float far = MathF.Sqrt(dx * dx + dy * dy);
                    if (far < first) (first, second, ids[y * Size + x]) = (far, first, id);
                    else if (far < second) second = far;
                }
            // Both distances are equal on the border, which gives half the gap. Towards a centre
            // their difference grows by up to 2 a pixel, hence the halving: a gap of 8 ends about
            // 4 pixels from the border.
            return (gap - (second - first)) / 2;
        });
    }

    /// <summary>Flagstones, planks, furrows: boxes in rows, each row moved on by a part of a box.</summary>
    public static Field Slabs(SKPoint size, float gap, float shift, float corner, int seed, uint[] ids)
    {
        int across = (int)MathF.Round(Size / size.X);
        int down = (int)MathF.Round(Size / size.Y);
        // Every second row is moved by half a box, so an odd count would clash at the seam: 5 rows
        // become 6.
        if (shift == 0.5f) down += down % 2;
        float width = (float)Size / across;
        float height = (float)Size / down;
        return new((x, y) =>
        {
            int row = (int)(y / height);
            var at = x / width + (shift == 0.5f ? row % 2 * 0.5f : row * shift);
            int column = (int)MathF.Floor(at);
            ids[y * Size + x] = Noise.Hash(Noise.Wrap(column, across), row, seed);
            // Measured from the middle of the box, which gives up half the gap on each side.
            return ToBox((at - column - 0.5f) * width, y - (row + 0.5f) * height, (width - gap) / 2, (height - gap) / 2, corner);
        });
    }
}
