using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>A boulder that shoots as it rolls: round and round from straight up, each turn as strong as one of its own hits.</summary>
public sealed class ThornBall : MassiveRock
{
    const float BulletSpeedFactor = 2;

    /// <summary>The seconds from one bullet to the next.</summary>
    public float m_FireRate = 0.5f;

    public float m_SpawnDistance = 0.5f;
    public float m_BulletScale = 1;
    public bool m_TurnsClockwise = true;

    Template? m_ThornBulletPrefab;
    int m_BulletsPerCycle;
    float m_ThornDuration;
    int m_ShotCount;
    float m_NextShot;

    public void Load(Template? bullet, int bulletsPerCycle, float seconds)
    {
        m_ThornBulletPrefab = bullet;
        m_BulletsPerCycle = bulletsPerCycle;
        m_ThornDuration = seconds;
        m_ShotCount = 0;
        m_NextShot = Clock.Time;
    }

    protected override void OnFrame()
    {
        if (!IS_ACTIVE || m_BulletsPerCycle < 1 || Clock.Time < m_NextShot) return;
        m_NextShot = Clock.Time + m_FireRate;
        float turned = 360f / m_BulletsPerCycle * (m_ShotCount++ % m_BulletsPerCycle);
        ShootThornBullet(Vector2.UnitY.Rotated(m_TurnsClockwise ? -turned : turned));
    }

    void ShootThornBullet(Vector2 direction)
    {
        float size = HeroActiveSkill.Grown(m_BulletScale, m_Hero.m_HeroDataCurrent.m_Stat_BonusBulletRange);
        var muzzle = Position + direction * m_SpawnDistance;
        Spawn<SkillProjectile>(m_ThornBulletPrefab, m_Hero, m_PerkType, m_DmgRatio / m_BulletsPerCycle, muzzle, size)
            ?.StartMove(direction, BulletSpeedFactor * m_RollSpeed, m_ThornDuration);
    }
}
