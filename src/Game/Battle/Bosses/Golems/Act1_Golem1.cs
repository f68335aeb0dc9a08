namespace Gildrun.Battle.Bosses;

/// <summary>A golem, which charges or throws a fan of stones.</summary>
public sealed class Act1_Golem1 : BossController
{
    protected override string FireBone => "forearm_l";

    protected override BossRotation BuildRotation() => Chasing(
        new PunchTowardBehavior(this, "skill1", 2.5f) { StopsAtWalls = true }, new ShootingBehavior(this, "skill2", "skill2"));
}
