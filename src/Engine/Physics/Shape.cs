namespace Gildrun.Engine;

/// <summary>A box with rounded corners, placed in the world. A circle is one without a core, a capsule one whose core is a line.</summary>
/// <param name="Axis">Where the core's own x axis points.</param>
/// <param name="Half">Half the size of the core.</param>
/// <param name="Radius">How far the shape reaches beyond its core.</param>
readonly record struct Shape(Vector2 Center, Vector2 Axis, Vector2 Half, float Radius)
{
    const float Tiny = 1e-6f;

    /// <summary>Half the size of the upright rectangle around it.</summary>
    public Vector2 Extent => Vector2.Abs(Axis) * Half.X + Vector2.Abs(Across) * Half.Y + new Vector2(Radius);

    /// <summary>The radius of the largest circle inside it.</summary>
    public float Thickness => Radius + MathF.Min(Half.X, Half.Y);

    bool IsCircle => Half == Vector2.Zero;
    Vector2 Across => new(-Axis.Y, Axis.X);

    public static Shape Circle(Vector2 center, float radius) => new(center, Vector2.UnitX, Vector2.Zero, radius);

    /// <summary>How far two shapes are apart, negative when they overlap. The normal points from the first to the second.</summary>
    public static float Gap(in Shape a, in Shape b, out Vector2 normal)
    {
        float radii = a.Radius + b.Radius;
        if (b.IsCircle) return a.CoreGap(b.Center, out normal) - radii;
        if (!a.IsCircle) return CoreGap(a, b, out normal) - radii;

        float gap = b.CoreGap(a.Center, out normal);
        normal = -normal;
        return gap - radii;
    }

    /// <summary>The point of the shape that is nearest to another; that point itself when it lies inside.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        float gap = CoreGap(point, out var normal) - Radius;
        return gap <= 0 ? point : point - normal * gap;
    }

    /// <summary>How far a circle gets along a unit direction until it touches the shape: 0 when it begins inside.</summary>
    public bool Cast(Vector2 from, Vector2 direction, float radius, out float distance, out Vector2 normal)
    {
        radius += Radius;
        distance = 0;
        normal = -direction;
        if (CoreGap(from, out _) < radius) return true;

        var start = ToLocal(from - Center);
        var way = ToLocal(direction);
        distance = float.PositiveInfinity;
        CastAtSide(start, way, Half, radius, Axis, ref distance, ref normal);
        CastAtSide(new(start.Y, start.X), new(way.Y, way.X), new(Half.Y, Half.X), radius, Across, ref distance, ref normal);
        int corners = radius <= 0 ? 0 : IsCircle ? 1 : 4;
        for (int corner = 0; corner < corners; corner++) CastAtCorner(from - Corner(corner), direction, radius, ref distance, ref normal);
        return float.IsFinite(distance);
    }

    // Against the one of the two sides across x that faces the ray.
    static void CastAtSide(Vector2 start, Vector2 way, Vector2 half, float radius, Vector2 axis, ref float nearest, ref Vector2 normal)
    {
        if (MathF.Abs(way.X) < Tiny) return;
        float side = -MathF.Sign(way.X);
        float distance = (side * (half.X + radius) - start.X) / way.X;
        if (distance < 0 || distance >= nearest || MathF.Abs(start.Y + way.Y * distance) > half.Y) return;
        nearest = distance;
        normal = axis * side;
    }

    static void CastAtCorner(Vector2 start, Vector2 direction, float radius, ref float nearest, ref Vector2 normal)
    {
        float ahead = -Vector2.Dot(start, direction);
        float inside = radius * radius - (start + direction * ahead).LengthSquared();
        if (ahead < 0 || inside < 0) return;
        float distance = MathF.Max(0, ahead - MathF.Sqrt(inside));
        if (distance < nearest)
        {
            nearest = distance;
            normal = (start + direction * distance).Normalized();
        }
    }

    // Cores overlap when none of their four axes parts them; when one does, the nearest points include a corner.
    static float CoreGap(in Shape a, in Shape b, out Vector2 normal)
    {
        float gap = float.NegativeInfinity;
        normal = Vector2.UnitX;
        foreach (var axis in (ReadOnlySpan<Vector2>)[a.Axis, a.Across, b.Axis, b.Across])
        {
            float apart = Vector2.Dot(b.Center - a.Center, axis);
            float along = MathF.Abs(apart) - a.Reach(axis) - b.Reach(axis);
            if (along > gap)
            {
                gap = along;
                normal = apart < 0 ? -axis : axis;
            }
        }
        if (gap <= Tiny) return gap;

        gap = float.PositiveInfinity;
        for (int corner = 0; corner < 4; corner++)
        {
            float toB = a.CoreGap(b.Corner(corner), out var outOfA);
            float toA = b.CoreGap(a.Corner(corner), out var outOfB);
            if (toB < gap)
            {
                gap = toB;
                normal = outOfA;
            }
            if (toA < gap)
            {
                gap = toA;
                normal = -outOfB;
            }
        }
        return gap;
    }

    float CoreGap(Vector2 point, out Vector2 normal)
    {
        var local = ToLocal(point - Center);
        var outside = local - Vector2.Clamp(local, -Half, Half);
        float distance = outside.Length();
        if (distance > Tiny)
        {
            normal = (Axis * outside.X + Across * outside.Y) / distance;
            return distance;
        }
        var gaps = Vector2.Abs(local) - Half;
        normal = gaps.X >= gaps.Y ? Axis * MathF.CopySign(1, local.X) : Across * MathF.CopySign(1, local.Y);
        return MathF.Max(gaps.X, gaps.Y);
    }

    float Reach(Vector2 direction) => Vector2.Dot(Vector2.Abs(ToLocal(direction)), Half);

    Vector2 Corner(int number) => Center + Axis * (number % 2 == 0 ? Half.X : -Half.X) + Across * (number < 2 ? Half.Y : -Half.Y);

    Vector2 ToLocal(Vector2 way) => new(way.X * Axis.X + way.Y * Axis.Y, way.Y * Axis.X - way.X * Axis.Y);
}
