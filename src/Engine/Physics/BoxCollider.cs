namespace Gildrun.Engine;

/// <summary>A rectangle that turns with its object; without height or width it is an edge.</summary>
public sealed class BoxCollider : Collider
{
    public Vector2 Size { get; set => Reshape(ref field, value); } = Vector2.One;

    private protected override Shape Measure(Vector2 center, Vector2 axis, Vector2 scale) =>
        new(center, axis, Vector2.Abs(Size) * scale / 2, 0);
}
