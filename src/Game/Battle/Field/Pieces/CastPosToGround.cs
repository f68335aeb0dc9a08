using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Sets its object down, at its start, on the platform or the wall that lies below it.</summary>
public sealed class CastPosToGround : Component
{
    const float FromAbove = 2;

    /// <summary>How high over that it then stands, and how far down it looks.</summary>
    public float m_Height, Reach = 30;

    public void SetPosToGround()
    {
        if ((Below(Layer.Platform) ?? Below(Layer.Ground)) is { } floor) Position = Position with { Y = floor.Point.Y + m_Height };
    }

    protected override void OnStart() => SetPosToGround();

    RayHit? Below(Layer layer) => Physics.Raycast(Position + new Vector2(0, FromAbove), -Vector2.UnitY, Reach, layer);
}
