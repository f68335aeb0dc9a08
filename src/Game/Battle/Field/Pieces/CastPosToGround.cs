namespace Gildrun.Battle.Field;

/// <summary>Sets its object down, at its start, on the platform or the wall that lies below it.</summary>
public sealed class CastPosToGround : Component
{
    /// <summary>How high over that it then stands, and how far down it looks.</summary>
    public float m_Height, Reach = 30;

    public void SetPosToGround()
    {
        if (Floor.Around(Position, Reach) is { Count: > 0 } floors) Position = Position with { Y = floors[0].Point.Y + m_Height };
    }

    protected override void OnStart() => SetPosToGround();
}
