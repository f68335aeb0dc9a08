namespace Gildrun.Battle.Bosses;

/// <summary>A boar, which knows nothing but its charge.</summary>
public sealed class Act4_Boar1 : BossController
{
    public float m_PunchSpeedModifier = 2.5f;

    public override string GetAnimMove() => GetAnimByGunType("walk");

    protected override BossRotation BuildRotation() =>
        Chasing(new PunchTowardBehavior(this, "skill", m_PunchSpeedModifier) { StopsAtWalls = true });
}
