namespace Gildrun.Engine;

/// <summary>A contact of two solid colliders, as one of them sees it.</summary>
/// <param name="Normal">Points away from the other collider: the way in which this one is pushed.</param>
public readonly record struct Collision(Collider Own, Collider Other, Vector2 Normal)
{
    /// <summary>Where on the other collider they touch.</summary>
    public Vector2 Point => Other.ClosestPoint(Own.Bounds.Center);
}
