namespace Gildrun.Engine;

/// <summary>A plain band through some points, whose width and colour change from its start to its end.</summary>
readonly record struct Strip(float StartWidth, float EndWidth, Color StartColor, Color EndColor)
{
    public void Draw(Painter painter, ReadOnlySpan<Vector2> points, in Matrix3x2 place)
    {
        if (points.Length < 2) return;

        float length = 0, gone = 0;
        for (int i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        if (length <= 0) return;

        var (left, right) = Across(points, 0, 0);
        for (int i = 1; i < points.Length; i++)
        {
            gone += Vector2.Distance(points[i - 1], points[i]);
            var (nextLeft, nextRight) = Across(points, i, gone / length);
            painter.Quad(Picture.White, place, left, right, nextRight, nextLeft);
            (left, right) = (nextLeft, nextRight);
        }
    }

    (Corner Left, Corner Right) Across(ReadOnlySpan<Vector2> points, int index, float share)
    {
        var way = (points[Math.Min(index + 1, points.Length - 1)] - points[Math.Max(index - 1, 0)]).Normalized();
        var side = new Vector2(-way.Y, way.X) * float.Lerp(StartWidth, EndWidth, share) / 2;
        var color = Color.Lerp(StartColor, EndColor, share);
        return (new Corner(points[index] + side, default, color), new Corner(points[index] - side, default, color));
    }
}
