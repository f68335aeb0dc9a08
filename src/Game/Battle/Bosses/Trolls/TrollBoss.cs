namespace Gildrun.Battle.Bosses;

/// <summary>What trolls share: they slam the ground, or play their one other trick.</summary>
public abstract class TrollBoss : BossController
{
    protected const int RingWaves = 8;

    protected override string FireBone => "forearm_r";

    /// <param name="lastHit">Whether a slow third slam follows the two.</param>
    protected BossStep Slams(bool lastHit) =>
        new TrollShockwaveAttackBehavior(this, "skill2", "skill2") { isDoLastHit = lastHit, OnLastShoot = DoLastAttack };

    /// <summary>What the slow slam fires.</summary>
    protected virtual void DoLastAttack() => Attack(IRing(RingWaves));

    protected BossStep Charge(int times) => new PunchTowardBehavior(this, "skill1", 2.5f) { m_PunchTime = times, StopsAtWalls = true };

    protected BossRotation RotationOf(BossStep slams, BossStep trick)
    {
        var chase = new MovingBehavior(this);
        return new()
        {
            Opening = chase.For(3),
            Move = chase.For(1, 3),
            Attacks = [slams, trick],
            Rest = new IdleBehavior(this).For(0.2f, 0.8f),
        };
    }
}
