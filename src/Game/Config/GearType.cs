namespace Gildrun.Config;

/// <summary>The places of a hero's body that have a picture for an empty slot.</summary>
public enum GearType { Weapon, Helmet, Gloves, Armor, Bag, Belt, Boots }
