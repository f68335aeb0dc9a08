/*
 * Builds outlines for the painter as paths, with y growing downwards. Most methods pass their
 * drawing steps to Build, which returns one finished path; Oval then turns and moves its own, and
 * Stroke starts from a path instead of points. No state is kept between calls, and each returns a
 * new path that belongs to the caller.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>The outlines that the shape words stand for.</summary>
public static class Forms
{
    public static SKPath Oval(SKPoint centre, SKPoint radius, float turn = 0)
    {
        // Built about 0,0 so that turn rotates it about its own middle; moved to centre first, it
        // would swing round the origin.
        var oval = Build(path => path.AddOval(new(-radius.X, -radius.Y, radius.X, radius.Y), SKPathDirection.Clockwise));
        oval.Transform(SKMatrix.CreateRotationDegrees(turn).PostConcat(SKMatrix.CreateTranslation(centre.X, centre.Y)));
        return oval;
    }

    public static SKPath Box(SKPoint centre, SKPoint size, float corner = 0)
    {
        // size is the whole width and height, not a radius as in Oval.
        var rect = SKRect.Create(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);
        return Build(path => path.AddRoundRect(rect, corner, corner, SKPathDirection.Clockwise));
    }

    /// <summary>radius holds the outer and the inner one.</summary>
    public static SKPath Star(SKPoint centre, SKPoint radius, int points, float turn = 0) => Build(path =>
    {
        for (int i = 0; i < points * 2; i++)
        {
            var reach = i % 2 == 0 ? radius.X : radius.Y;
            // Taking off a quarter turn puts the first corner straight up. With 5 points and no
            // turn the angles run -90, -54, -18 degrees, outer and inner by turns.
            var (sin, cos) = MathF.SinCos(MathF.PI * i / points - MathF.PI / 2 + turn * MathF.PI / 180);
            var corner = new SKPoint(centre.X + reach * cos, centre.Y + reach * sin);
            if (i == 0) path.MoveTo(corner);
            else path.LineTo(corner);
        }
        path.Close();
    });

    /// <summary>A capsule that gets thinner or thicker: arms, legs, tails.</summary>
    public static SKPath Limb(SKPoint from, float widthFrom, SKPoint to, float widthTo)
    {
        float first = widthFrom / 2;
        float last = widthTo / 2;
        float length = SKPoint.Distance(from, to);
        // A unit vector square to the limb: from 0,0 to 0,10 it is -1,0. The two ends must differ,
        // since their distance divides here.
        var side = new SKPoint((from.Y - to.Y) / length, (to.X - from.X) / length);
        SKPoint Edge(SKPoint end, float radius) => new(end.X + side.X * radius, end.Y + side.Y * radius);
        return Build(path =>
        {
            path.MoveTo(Edge(from, first));
            path.LineTo(Edge(to, last));
            // Both edge points lie a full diameter apart, so this is a half circle, and the
            // direction makes it bulge past the end, not back into the limb.
            path.ArcTo(new SKPoint(last, last), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, Edge(to, -last));
            path.LineTo(Edge(from, -first));
            path.ArcTo(new SKPoint(first, first), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, Edge(from, first));
            path.Close();
        });
    }

    /// <summary>A smooth curve through all points, with a corner at the sharp ones.</summary>
    public static SKPath Curve(SKPoint[] points, bool[] sharp, bool closed) => Build(path =>
    {
        int count = points.Length;
        // Gives end points neighbours too: of 4 points, At(-1) is the last when closed and the
        // first when open.
        SKPoint At(int i) => closed ? points[(i + count) % count] : points[Math.Clamp(i, 0, count - 1)];
        // Both stretches that meet at a smooth point share this direction, so they join without a
        // kink. A sharp point gets zero, which Scaled turns into no handle.
        SKPoint Direction(int i) => sharp[(i + count) % count] ? default : At(i + 1) - At(i - 1);
        path.MoveTo(points[0]);
        for (int i = 0; i < (closed ? count : count - 1); i++)
        {
            // handles as long as this stretch asks for keep unevenly spaced points round
            var reach = SKPoint.Distance(At(i), At(i + 1)) * 0.36f;
            path.CubicTo(At(i) + Scaled(Direction(i), reach), At(i + 1) - Scaled(Direction(i + 1), reach), At(i + 1));
        }
        if (closed) path.Close();
    });

    static SKPoint Scaled(SKPoint direction, float length)
    {
        var now = direction.Length;
        return now < 0.01f ? default : new(direction.X * length / now, direction.Y * length / now);
    }

    /// <summary>The area that a round pen covers along a path.</summary>
    public static SKPath Stroke(SKPath along, float width)
    {
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round
        };
        using var raw = pen.GetFillPath(along);
        var plain = new SKPath();
        // raw is disposed on return, so the fallback must be a copy.
        return raw.Simplify(plain) ? plain : new SKPath(raw);
    }

    static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }
}
