namespace Gildrun.Config;

/// <summary>A hero's way of fighting.</summary>
public enum HeroClass { None = -1, Tanker, Hitman, Sniper, Assault, Merc, Ship = 10000 }

/// <summary>The places of a hero's body that have a picture for an empty slot.</summary>
public enum GearType { Weapon, Helmet, Gloves, Armor, Bag, Belt, Boots }

/// <summary>The heroes' weapons.</summary>
public enum WeaponType
{
    Crossbow, MagicStaff, OldSword, IronMace, SwordOfLight, ShadowBlade, DemonScythe, PumpkinBomb, FrostStaff, CandyFrenzy,
    DragonBuster, Firecracker,
}

/// <summary>How a hero holds a weapon; the clips are named after it.</summary>
public enum WeaponPoseType { gun1 = 1, gun2, melee_1, melee_2, melee_3, gun3 }
