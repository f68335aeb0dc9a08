namespace Gildrun.Engine;

/// <summary>Physics layers: an object is on one, a query names any number.</summary>
[Flags]
public enum Layer
{
    None = 0,
    Default = 1 << 0,
    Hero = 1 << 1,
    HeroGround = 1 << 2,
    HeroHitBox = 1 << 3,
    HeroWall = 1 << 4,
    Enemy = 1 << 5,
    FlyEnemy = 1 << 6,
    EnemyInternalCollider = 1 << 7,
    Ground = 1 << 8,
    Platform = 1 << 9,
    PhysicsObject = 1 << 10,
    ShootableObject = 1 << 11,
    Bullet = 1 << 12,
    ZombieBullet = 1 << 13,
    CamBox = 1 << 14,
    All = (1 << 15) - 1,
}
