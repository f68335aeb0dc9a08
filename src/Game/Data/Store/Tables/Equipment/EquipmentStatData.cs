/*
 * Keeps one formula text per rarity tier; the int lookup casts to ItemRarity and hands over to the
 * enum lookup, which reduces the rarity with Rarities.Tier before it picks.
 */
namespace Gildrun.Data;

/// <summary>A formula over base, level and rarity for each tier.</summary>
public sealed class EquipmentStatData
{
    public string common = "";
    public string uncommon = "";
    public string rare = "";
    public string epic = "";
    public string legendary = "";
    public string mythical = "";
    public string exalted = "";

    public string GetDataByRarity(int rarity) => GetDataByRarity((ItemRarity)rarity);

    /// <summary>
    /// A tier without an arm of its own gets the common formula.
    /// </summary>
    public string GetDataByRarity(ItemRarity rarity) => Rarities.Tier(rarity) switch
    {
        ItemRarity.UnCommon => uncommon,
        ItemRarity.Rare => rare,
        ItemRarity.Epic => epic,
        ItemRarity.Legendary => legendary,
        ItemRarity.Mythical => mythical,
        ItemRarity.Exalted => exalted,
        _ => common,
    };
}
