/*
 * Turns the size into a core box and a rounding radius around it.
 */
namespace Gildrun.Engine;

/// <summary>A rectangle whose two shorter sides are half circles.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector2 Size { get; set => Reshape(ref field, value); } = new(0.5f, 1);

    private protected override Shape Measure(Vector2 center, Vector2 axis, Vector2 scale)
    {
        var half = Vector2.Abs(Size) * scale / 2;
        float radius = MathF.Min(half.X, half.Y);
        // Size (0.5, 1) at scale 1 gives half extents (0, 0.25) and radius 0.25.
        return new(center, axis, half - new Vector2(radius), radius);
    }
}
