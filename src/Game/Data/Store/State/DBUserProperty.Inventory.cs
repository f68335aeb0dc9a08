/*
 * Keeps the amounts of materials, keys and chest vouchers that the player holds. Vouchers are
 * counted by the name of their rarity, in one map for each kind; Vouchers picks the map for a
 * type, and Held reads a count from it. The S vouchers have two maps of their own, which no
 * ChestSelectItemType leads to. Setters store the value as given, without a check of its range.
 */
namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public int hero_material;
    public int hero_upgrade;
    public int rune;
    public int pet_material;
    public int pet_evolve_material;
    public int training_material;
    public int training_special_material;
    public int skip_ads_token;
    public Dictionary<string, int> material = [];
    public Dictionary<string, int> element = [];
    public Dictionary<string, int> shards = [];
    public Dictionary<string, int> keys = [];
    public Dictionary<string, int> chest_select_rarity = [];
    public Dictionary<string, int> chest_select_alchemy_rarity = [];
    public Dictionary<string, int> chest_select_hero_rarity = [];
    public Dictionary<string, int> chest_select_pet_rarity = [];
    public Dictionary<string, int> chest_S_select_rarity = [];
    public Dictionary<string, int> chest_S_pet_select_rarity = [];

    /// <summary>
    /// A key never stored reads as 0. Getter and setter must use the same text, and changing it
    /// would leave amounts already stored under the old one unread.
    /// </summary>
    public int GetKey_Gold() => keys.GetValueOrDefault("gold");

    public void SetKey_Gold(int value) => keys["gold"] = value;

    public int GetKey_Silver() => keys.GetValueOrDefault("silver");

    public void SetKey_Silver(int value) => keys["silver"] = value;

    public int GetKey_PetGold() => keys.GetValueOrDefault("pet_gold");

    public void SetKey_PetGold(int value) => keys["pet_gold"] = value;

    public int GetKey_PetSilver() => keys.GetValueOrDefault("pet_silver");

    public void SetKey_PetSilver(int value) => keys["pet_silver"] = value;

    public int GetChestSelectByRarity(ChestSelectItemType type, ItemRarity rarity) => Held(Vouchers(type), rarity);

    /// <summary>
    /// For a type without a map, Vouchers gives null and the assignment is skipped, so the value is
    /// dropped without an error.
    /// </summary>
    public void SetChestSelectByRarity(ChestSelectItemType type, ItemRarity rarity, int value) =>
        Vouchers(type)?[rarity.ToString()] = value;

    public int GetChestSSelectByRarity(ItemRarity rarity) => Held(chest_S_select_rarity, rarity);

    public void SetChestSSelectByRarity(ItemRarity rarity, int value) => chest_S_select_rarity[rarity.ToString()] = value;

    public int GetChestPetSSelectByRarity(ItemRarity rarity) => Held(chest_S_pet_select_rarity, rarity);

    public void SetChestPetSSelectByRarity(ItemRarity rarity, int value) => chest_S_pet_select_rarity[rarity.ToString()] = value;

    /// <summary>The vouchers for gear, stones and heroes; those for pets do not count.</summary>
    public int CountTotalChestSelect() => Total(chest_select_rarity, chest_select_alchemy_rarity, chest_select_hero_rarity);

    /// <summary>
    /// Counts chest_S_select_rarity alone; the S vouchers for pets are left out here, and so from
    /// CountTotalConsumableItems too.
    /// </summary>
    public int CountTotalChestSSelect() => Total(chest_S_select_rarity);

    public int CountTotalConsumableItems() => Amounts.Add(CountTotalChestSelect(), CountTotalChestSSelect());

    Dictionary<string, int>? Vouchers(ChestSelectItemType type) => type switch
    {
        ChestSelectItemType.Equipment => chest_select_rarity,
        ChestSelectItemType.AlchemyStone => chest_select_alchemy_rarity,
        ChestSelectItemType.HeroShard => chest_select_hero_rarity,
        ChestSelectItemType.Pet => chest_select_pet_rarity,
        _ => null,
    };

    /// <summary>
    /// A missing map, a missing rarity and a negative count all read as 0; a stored -2 stays in the
    /// map and still lowers the sum in Total.
    /// </summary>
    static int Held(Dictionary<string, int>? vouchers, ItemRarity rarity) =>
        Math.Max(0, vouchers?.GetValueOrDefault(rarity.ToString()) ?? 0);

    /// <summary>
    /// Summed as long, because a Sum over int throws on overflow: two counts of 2,000,000,000 make
    /// 4,000,000,000, which is brought into range only at the end.
    /// </summary>
    static int Total(params Dictionary<string, int>[] maps) => Amounts.Clamp(maps.Sum(map => map.Values.Sum(count => (long)count)));
}
