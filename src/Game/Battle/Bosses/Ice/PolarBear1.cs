using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A bear, who opens with a skyfall, and rolls at the hero as a ball that throws as it goes.</summary>
public sealed class PolarBear1 : SlushBoss
{
    public Template? m_SkyfallPrefab;
    public float m_PunchSpeedModifier = 2.5f, m_PunchShootInterval = 1.5f;
    public int m_RandomAttackCount = 10, m_RandomAttackTimes = 5;

    /// <summary>The ball is wider than he is.</summary>
    [Child] SceneObject m_SnowballCollider = null!;

    protected override string FireBone => "forearm_l";

    protected override BossRotation BuildRotation()
    {
        var roll = new PunchTowardAndShootWithAnimBehavior(this, "skill1", m_PunchSpeedModifier, m_PunchShootInterval)
        {
            StopsAtWalls = true,
            OnShoot = FirePattern,
            OnPunch = m_SnowballCollider.Show,
            OnEndPunch = m_SnowballCollider.Hide,
            OnEndSkill = m_SnowballCollider.Hide,
        };
        var skyfall = new PolarBearSkyfallBehavior(this, "skill2", m_SkyfallPrefab, m_RandomAttackCount, m_RandomAttackTimes)
        {
            OnSkyfallEvent = SpawnIcePoisonFromSkyfall,
        };
        return Chasing(WithTrail(roll), skyfall) with { Opening = skyfall };
    }

    void SpawnIcePoisonFromSkyfall(SceneObject landed) => LeaveWidePool(m_IcePoisonPref, landed.Position);

    // One batch at once, and without turning: he must keep to his lane.
    void FirePattern()
    {
        if (m_CurGun is not { } gun) return;
        float aim = AimAngle(gun);
        for (int i = 0; i < gun.m_BulletsPerShot; i++) SpawnBullet(GetFirePoint(), gun.DirectionOf(i, aim));
        BossSounds.Shot();
    }
}
