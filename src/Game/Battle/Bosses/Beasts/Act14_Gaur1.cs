namespace Gildrun.Battle.Bosses;

/// <summary>A bull, which does all that it does at a gallop.</summary>
public sealed class Act14_Gaur1 : WallowingBoss
{
    protected override BossRotation BuildRotation() => RotationOf(new PunchTowardSimpleAnimBehavior(this, "run_fast", 2.5f), "run_fast");
}
