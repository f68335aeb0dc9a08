namespace Gildrun.Data;

/// <summary>What kind of thing a piece of equipment is.</summary>
public enum EquipmentType
{
    weapon = 1,
    helmet,
    gloves,
    armor,
    belt,
    boots,
    atk_alchemy_stone,
    hp_alchemy_stone,
}

/// <summary>A place of the loadout for gear or a stone.</summary>
public enum EquipmentSlot
{
    weapon = 1,
    helmet,
    gloves,
    armor,
    belt,
    boots,
    atk_alchemy_1,
    atk_alchemy_2,
    atk_alchemy_3,
    hp_alchemy_1,
    hp_alchemy_2,
    hp_alchemy_3,
}

/// <summary>What the bag is sorted by.</summary>
public enum EquipmentSortType
{
    ERarity,
    ESlot,
    ELevel,
}

/// <summary>What a voucher lets the player choose.</summary>
public enum ChestSelectItemType
{
    Equipment,
    AlchemyStone,
    HeroShard,
    Pet,
}
