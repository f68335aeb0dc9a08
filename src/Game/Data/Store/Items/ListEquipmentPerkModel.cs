namespace Gildrun.Data.Store.Items;

/// <summary>The parsed perks of a piece of gear, a stone or a pet.</summary>
public sealed class ListEquipmentPerkModel : PerksByRarity<EquipmentPerkModel>
{
    public EquipmentPerkModel? GetEquipmentPerkModelByRarity(int rarity) => At(rarity);

    public EquipmentPerkModel? GetEquipmentPerkModelByRarity(ItemRarity rarity) => At((int)rarity);
}
