namespace Gildrun.Battle.Bosses;

/// <summary>A wolf that shoots as it chases, and then charges twice.</summary>
public sealed class WolfBoss : BossController
{
    public float m_PunchSpeedModifier = 2.5f;

    protected override string FireBone => "fire_point";

    protected override BossRotation BuildRotation() => Chasing(
        new MoveWhileShoot(this, "skill2", "skill2"),
        [new PunchTowardBehavior(this, "skill1", m_PunchSpeedModifier) { m_PunchTime = 2, StopsAtWalls = true }]);
}
