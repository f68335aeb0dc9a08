/*
 * Sets up a worm boss with a dash and a shot, using one chase behaviour for both the opening and
 * the moves, which differ only in their times.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>A worm, which dashes or spits a fan.</summary>
public sealed class Act1_Worm1 : BossController
{
    protected override BossRotation BuildRotation()
    {
        var chase = new MovingBehavior(this);
        return new()
        {
            Opening = chase.For(2, 4),
            Move = chase.For(1, 3),
            Attacks = [new PunchTowardBehaviorTemp(this, 2.5f) { StopsAtWalls = true }, new ShootingBehavior(this, "attack", "skill")],
            Rest = new IdleBehavior(this).For(0.2f, 0.8f),
        };
    }
}
