using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>Where the bullets of a gun go.</summary>
public static class GunPatterns
{
    /// <summary>The way of one bullet of a batch: round a ring that starts at the aim, or across a fan that is centred on it.</summary>
    public static Vector2 DirectionOf(this EnemyGunModel gun, int bullet, float aim) =>
        Maths.Direction(gun.m_FireType == FireType.RoundShoot
            ? aim + bullet * 360f / gun.m_BulletsPerShot
            : aim + gun.m_BulletDeltaAngle * (bullet + 0.5f - gun.m_BulletsPerShot / 2f));
}
