namespace Gildrun.Engine;

/// <summary>A round collider; on an unevenly scaled object the greater scale counts.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius { get; set => Reshape(ref field, value); } = 0.5f;

    private protected override Shape Measure(Vector2 center, Vector2 axis, Vector2 scale) =>
        Shape.Circle(center, MathF.Abs(Radius) * MathF.Max(scale.X, scale.Y));
}
