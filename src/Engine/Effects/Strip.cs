/*
 * Draws a band along a line of points as rows of four corners, one row per point, joined by quads.
 * Draw measures the whole way first, then walks it again, so that the share of length covered sets
 * each row's width and colour in Across.
 */
namespace Gildrun.Engine;

/// <summary>A plain band through some points, whose width and colour change from its start to its end.</summary>
readonly record struct Strip(float StartWidth, float EndWidth, Color StartColor, Color EndColor)
{
    public void Draw(Painter painter, ReadOnlySpan<Vector2> points, in Matrix3x2 place)
    {
        if (points.Length < 2) return;

        float length = 0, gone = 0;
        for (int i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        // Points that all coincide would make the share below a division by zero.
        if (length <= 0) return;

        float pixel = painter.PixelIn(place);
        Span<Corner> from = stackalloc Corner[4], to = stackalloc Corner[4];
        Across(from, points, 0, 0, pixel);
        for (int i = 1; i < points.Length; i++)
        {
            gone += Vector2.Distance(points[i - 1], points[i]);
            Across(to, points, i, gone / length, pixel);
            for (int lane = 0; lane < 3; lane++) painter.Quad(Picture.White, place, from[lane], from[lane + 1], to[lane + 1], to[lane]);
            to.CopyTo(from);
        }
    }

    // The band's two edges, each with a fringe of one pixel that smooths it.
    void Across(Span<Corner> corners, ReadOnlySpan<Vector2> points, int index, float share, float pixel)
    {
        // Runs from the point before to the one after; at either end the point itself stands in
        // for its missing neighbour.
        var way = (points[Math.Min(index + 1, points.Length - 1)] - points[Math.Max(index - 1, 0)]).Normalized();
        var side = new Vector2(-way.Y, way.X);
        // Half a pixel less on each side puts the fringe's middle on the true edge: width 5 at
        // pixel 1 gives 2 solid, 3 with fringe.
        float half = MathF.Max(0, float.Lerp(StartWidth, EndWidth, share) - pixel) / 2;
        var color = Color.Lerp(StartColor, EndColor, share);
        corners[0] = new Corner(points[index] + side * (half + pixel), default, color.WithAlpha(0));
        corners[1] = new Corner(points[index] + side * half, default, color);
        corners[2] = new Corner(points[index] - side * half, default, color);
        corners[3] = new Corner(points[index] - side * (half + pixel), default, color.WithAlpha(0));
    }
}
