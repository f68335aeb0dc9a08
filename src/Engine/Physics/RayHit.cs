namespace Gildrun.Engine;

/// <summary>Where a ray or a cast circle first touches a collider.</summary>
/// <param name="Center">Where the circle's centre then is; of a ray, the point itself.</param>
public readonly record struct RayHit(Collider Collider, Vector2 Point, Vector2 Normal, Vector2 Center, float Distance)
{
    internal static readonly Comparison<RayHit> NearestFirst = static (a, b) =>
        a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id);

    internal static RayHit? Cast(Collider at, Vector2 from, Vector2 direction, float radius, float length)
    {
        if (at.IsDestroyed || !at.Shape.Cast(from, direction, radius, out float distance, out var normal) || distance > length) return null;
        var center = from + direction * distance;
        return new(at, at.Shape.Nearest(center), normal, center, distance);
    }
}
