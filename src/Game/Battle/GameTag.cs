/*
 * Names the tags that contact code compares with a collider's tag, as ChasmController does with
 * ENEMY before it asks for the enemy's component. Each text must equal the tag set on the objects,
 * letter for letter: a mismatch raises no error, the comparison just fails and the contact is
 * passed over.
 */
namespace Gildrun.Battle;

/// <summary>The tags by which the two sides of a contact know each other.</summary>
public static class GameTag
{
    public const string ENEMY = "Enemy";
    public const string SHOOTABLE_OBJ = "ShootableObject";
    public const string HERO = "Hero";
    /// <summary>
    /// Tags are compared whole, so a check for HERO does not take in this one.
    /// </summary>
    public const string HERO_HITBOX = "HeroHitBox";
    /// <summary>What carries it swallows the enemies' bullets that can be removed.</summary>
    public const string HERO_SHIELD = "HeroShield";
    public const string HERO_GROUND = "HeroGround";
    public const string BULLET = "Bullet";
    public const string ITEM_BOX = "ItemBox";
    public const string GROUND = "Ground";
    public const string PHYSICS_OBJECT = "PhysicsObject";
    public const string PLATFORM = "Platform";
    public const string ENEMY_WALL = "EnemyWall";
    public const string HERO_WALL = "HeroWall";
    public const string CHASM = "Chasm";
    public const string CAM_BOX = "CamBox";
    public const string FLY_ENEMY = "FlyEnemy";
    /// <summary>
    /// Distinct from BULLET, so code that means both kinds has to test for both.
    /// </summary>
    public const string ZOMBIE_BULLET = "ZombieBullet";
    public const string REFLECT_CAMBOX = "ReflectCambox";
    public const string CAM_WALL = "CamWall";
    public const string HERO_ILLUSION = "HeroIllusion";
    public const string PET = "Pet";
    public const string PET_HITBOX = "PetHitbox";
    public const string SPECIAL_ITEM = "SpecialItem";
    public const string ITEM_COLLECTOR = "ItemCollector";
}
