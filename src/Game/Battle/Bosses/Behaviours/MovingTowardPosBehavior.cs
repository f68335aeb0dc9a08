using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss walks to a place, for as long as the way should take.</summary>
public sealed class MovingTowardPosBehavior(BossController boss, float speedMultiplier) : WalkBehavior(boss)
{
    /// <summary>To be set before each start.</summary>
    public Vector2 destination;

    Vector2 m_Direction;

    public override void FixedTick() => m_Boss.Drive(m_Direction, speedMultiplier);

    protected override IEnumerator<Wait> IPerform()
    {
        var way = destination - m_Boss.Position;
        float speed = m_Boss.m_MoveSpeed * speedMultiplier;
        m_Direction = way.Normalized();
        m_Boss.Face(m_Direction);
        yield return Wait.Seconds(speed > 0 ? way.Length() / speed : 0);
    }
}
