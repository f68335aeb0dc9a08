namespace Gildrun.Battle.Bosses;

/// <summary>A pig, which ambles between its charges.</summary>
public sealed class Act19_Pig2 : WallowingBoss
{
    public override string GetAnimMove() => GetAnimByGunType("walk");

    protected override BossRotation BuildRotation() => RotationOf(new PunchTowardBehavior(this, "skill", 2.5f), "walk2");
}
