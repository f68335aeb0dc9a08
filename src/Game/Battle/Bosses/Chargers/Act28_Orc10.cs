namespace Gildrun.Battle.Bosses;

/// <summary>A wrecker, who throws to both sides as he charges, or hurls a fan at the hero.</summary>
public sealed class Act28_Orc10 : BossController
{
    const float ClipPace = 2;

    public string m_SideBulletConfigName = "dragon1";
    public float m_PunchSpeedModifier = 2.5f, m_PunchShootInterval = 1.5f;

    protected override string FireBone => "forearm_l";

    protected override BossRotation BuildRotation()
    {
        var charge = new PunchTowardAndShootWithAnimBehavior(this, "skill1", m_PunchSpeedModifier, m_PunchShootInterval)
        {
            animationTimeScale = ClipPace,
            StopsAtWalls = true,
            OnShoot = new BossGun(this, m_SideBulletConfigName).FireToBothSides,
        };
        return Chasing(charge, new ShootingBehavior(this, "skill2", "skill2") { animationTimeScale = ClipPace });
    }
}
