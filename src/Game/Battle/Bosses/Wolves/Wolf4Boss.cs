namespace Gildrun.Battle.Bosses;

/// <summary>The frost wolf: it opens with its beam, shoots through long chases, and ends each with the beam or three charges.</summary>
public sealed class Wolf4Boss : SlushBoss
{
    public float m_PunchSpeedModifier = 2.5f;

    [Child] BossBeam m_Beam = null!;

    protected override string FireBone => "fire_point";

    protected override BossRotation BuildRotation()
    {
        var laser = new WitchLaserBehavior(this, m_Beam);
        return new()
        {
            Opening = laser.For(3),
            Move = new MoveWhileShoot(this, "skill2", "atk") { FinishesShot = true }.For(4, 6),
            Attacks = [WithTrail(new PunchTowardBehavior(this, "skill1", m_PunchSpeedModifier) { StopsAtWalls = true }), laser, laser],
            Rest = new IdleBehavior(this).For(0.2f, 0.5f),
        };
    }
}
