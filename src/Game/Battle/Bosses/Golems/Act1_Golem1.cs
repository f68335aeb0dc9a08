namespace Gildrun.Battle.Bosses;

/// <summary>A golem, which charges or throws a fan of stones.</summary>
public sealed class Act1_Golem1 : BossController
{
    protected override string FireBone => "forearm_l";

    protected override BossRotation BuildRotation()
    {
        var chase = new MovingBehavior(this);
        var charge = new PunchTowardBehavior(this, "skill1", 2.5f) { StopsAtWalls = true };
        return new()
        {
            Opening = chase.For(3),
            Move = chase.For(1, 3),
            Attacks = [charge, new ShootingBehavior(this, "skill2", "skill2")],
            Rest = new IdleBehavior(this).For(0.2f, 0.5f),
        };
    }
}
