namespace Gildrun.Data.Store.Items;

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
