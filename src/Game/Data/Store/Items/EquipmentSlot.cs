namespace Gildrun.Data.Store.Items;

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
