/*
 * Drives the boss along m_Direction, which FixedTick reads anew each time, so a redraw at the
 * start or halfway, or a turn at a wall, changes the walk under way.
 */
using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss wanders off where no wall is near, and now and then changes its mind halfway.</summary>
public sealed class MovingRandomlyBehavior(BossController boss) : WalkBehavior(boss)
{
    const float TurnChance = 0.25f, LookAhead = 3, WallTurn = 30;
    const int MostRedraws = 5;

    Routine? m_Turn;

    public Vector2 m_Direction { get; private set; }

    public override void FixedTick() => m_Boss.Drive(m_Direction);

    public override void OnHitWall() => m_Direction = m_Direction.Rotated(Dice.Range(-WallTurn, WallTurn));

    protected override void Begin()
    {
        base.Begin();
        ChooseDirection();
        if (Dice.Chance(TurnChance)) m_Turn = m_Boss.Run(ITurnHalfway());
    }

    /// <summary>
    /// Without this, a walk cut short before its middle would still be redirected later.
    /// </summary>
    protected override void TidyUp() => m_Turn?.Stop();

    IEnumerator<Wait> ITurnHalfway()
    {
        yield return Wait.Seconds(m_Duration / 2);
        ChooseDirection();
    }

    void ChooseDirection()
    {
        m_Direction = Dice.Direction;
        // At most five redraws follow the first draw; the last is kept even if a wall is near, so
        // a cornered boss still gets a direction.
        for (int i = 0; i < MostRedraws && Physics.Raycast(m_Boss.Middle, m_Direction, LookAhead, Layer.Ground) is not null; i++)
            m_Direction = Dice.Direction;
        m_Boss.Face(m_Direction);
    }
}
