namespace Gildrun.Battle.Bosses;

/// <summary>What the charging dragons share: between short chases they charge twice, fire a volley, or play a trick of their own.</summary>
public abstract class DragonBoss : BossController
{
    protected const string FastClip = "run_fast";

    protected override string FireBone => "hand_l";

    protected BossRotation RotationOf(BossStep trick, float chargePace)
    {
        var chase = new MovingBehavior(this);
        var charge = new PunchTowardBehavior(this, "skill1", chargePace) { m_PunchTime = 2, StopsAtWalls = true };
        return new()
        {
            Opening = chase.For(3),
            Move = chase.For(0.5f, 1),
            Attacks = [charge, new DragonShoot(this, FastClip).For(1), trick],
            Rest = new IdleBehavior(this).For(1),
        };
    }
}
