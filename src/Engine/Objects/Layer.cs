namespace Gildrun.Engine;

/// <summary>The physics layer of an object: which pairs of layers touch is decided before any shape is looked at.</summary>
public enum Layer
{
    Default,
    Hero,
    HeroGround,
    HeroHitBox,
    HeroWall,
    Enemy,
    FlyEnemy,
    EnemyInternalCollider,
    Ground,
    Platform,
    PhysicsObject,
    ShootableObject,
    Bullet,
    ZombieBullet,
    CamBox,
}
