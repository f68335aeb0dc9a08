/*
 * Works out which kind of selection chest a bag entry is, what it offers and how many are held.
 * KindOf comes first, and its result is passed to the other methods along with the entry.
 * CountHeld and SetHeld must choose their counter by the same test, or a count would be written to
 * one place and read from another. GetChoices filters the config table of the kind and treats any
 * kind it does not name as pets.
 */
using Gildrun.Data;

namespace Gildrun.Meta.Shop;

/// <summary>What a selection chest lets the player choose from, and how many he holds.</summary>
public static class ChestSelectUtils
{
    /// <summary>Null for an entry of the bag that is no selection chest.</summary>
    public static ChestSelectItemType? KindOf(ItemRewardData entry) => entry is not { random_item: true, select_item: true }
        ? null
        : entry.type switch
        {
            RewardType.equipment => ChestSelectItemType.Equipment,
            RewardType.alchemy_stone => ChestSelectItemType.AlchemyStone,
            RewardType.shard => ChestSelectItemType.HeroShard,
            RewardType.pet => ChestSelectItemType.Pet,
            _ => null,
        };

    /// <summary>
    /// A chest with special above 0 is counted by rarity alone, so kind plays no part; the others
    /// have a count for each pair of kind and rarity.
    /// </summary>
    public static int CountHeld(ChestSelectItemType kind, ItemRewardData chest) => chest.special > 0
        ? DBHelper.State.GetChestSSelectByRarity((ItemRarity)chest.rarity)
        : DBHelper.State.GetChestSelectByRarity(kind, (ItemRarity)chest.rarity);

    /// <summary>One of each, at the chest's rarity, in the order of their table.</summary>
    public static List<ItemRewardDataConfig> GetChoices(ChestSelectItemType kind, ItemRewardData chest) => kind switch
    {
        ChestSelectItemType.Equipment => Choices(RewardType.equipment, chest, DBHelper.GetEquipmentBySpecial(chest.special)
            .Where(row => row.data is not { exclude_select_chest: >= 1 }).Select(row => row.name_code)),
        ChestSelectItemType.AlchemyStone =>
            Choices(RewardType.alchemy_stone, chest, DBHelper.GetListAlchemyStones().Select(row => row.name_code)),
        ChestSelectItemType.HeroShard => Choices(RewardType.shard, chest, DBHelper.GetListHeroConfigs()
            .Where(row => row.rarity == chest.rarity).Select(row => row.hero_name_code)),
        _ => Choices(RewardType.pet, chest, DBHelper.GetListPet()
            .Where(row => row.special == chest.special && row.data is not { exclude_select_chest: >= 1 }).Select(row => row.namecode)),
    };

    /// <summary>
    /// Stores the count as given, without a lower bound, so the caller has to keep it from going
    /// below 0.
    /// </summary>
    internal static void SetHeld(ChestSelectItemType kind, ItemRewardData chest, int count)
    {
        if (chest.special > 0) DBHelper.State.SetChestSSelectByRarity((ItemRarity)chest.rarity, count);
        else DBHelper.State.SetChestSelectByRarity(kind, (ItemRarity)chest.rarity, count);
    }

    /// <summary>
    /// Each name becomes one entry of amount 1 that takes rarity and special from the chest, so
    /// three names give three entries. The type is stored as the enum member's name, such as
    /// "equipment".
    /// </summary>
    static List<ItemRewardDataConfig> Choices(RewardType type, ItemRewardData chest, IEnumerable<string> names) =>
    [
        .. names.Select(name => new ItemRewardDataConfig
        {
            item_type = $"{type}",
            name_code = name,
            amount = 1,
            rarity = chest.rarity,
            special = chest.special,
        }.Clone()),
    ];
}
