/*
 * Turns the player's balances into one list of rewards for display. GetListInventoryItems reads
 * revive from the row itself and the rest from data, wraps each through Counted, Key, Named or
 * ItemRewardData.Vouchers, and drops what the player has none of.
 */
namespace Gildrun.Data;

public sealed partial class DBGameData
{
    /// <summary>The consumables that the player holds, in the order of the inventory screen.</summary>
    public List<ItemRewardData> GetListInventoryItems()
    {
        // The order of these lines is the order of the result, so moving one moves its items on
        // the screen. The vouchers marked special come before the plain ones.
        IEnumerable<ItemRewardData> items =
        [
            .. data.keys.Select(Key),
            Counted(RewardType.revive, revive),
            Counted(RewardType.hero_material, data.hero_material),
            Counted(RewardType.pet_material, data.pet_material),
            Counted(RewardType.pet_evolve_material, data.pet_evolve_material),
            Counted(RewardType.skip_ads_token, data.skip_ads_token),
            Counted(RewardType.rune, data.rune),
            Counted(RewardType.arena_token, data.arena_token),
            .. Named(RewardType.shard, data.shards),
            .. ItemRewardData.Vouchers(RewardType.equipment, data.chest_S_select_rarity, special: 1),
            .. ItemRewardData.Vouchers(RewardType.pet, data.chest_S_pet_select_rarity, special: 1),
            .. ItemRewardData.Vouchers(RewardType.equipment, data.chest_select_rarity),
            .. ItemRewardData.Vouchers(RewardType.shard, data.chest_select_hero_rarity),
            .. ItemRewardData.Vouchers(RewardType.alchemy_stone, data.chest_select_alchemy_rarity),
            .. ItemRewardData.Vouchers(RewardType.pet, data.chest_select_pet_rarity),
            .. Named(RewardType.material, data.material),
            Counted(RewardType.graveyard_pickaxe, data.graveyard_pickaxe),
            Counted(RewardType.graveyard_sword, data.graveyard_sword),
            Counted(RewardType.graveyard_TNT, data.graveyard_TNT),
            Counted(RewardType.training_material, data.training_material),
            Counted(RewardType.training_special_material, data.training_special_material),
        ];
        // Filtering once at the end lets the lines above add every balance unchecked; a count of
        // zero or less is dropped here.
        return [.. items.Where(item => item.count > 0)];
    }

    /// <summary>
    /// For balances that are a single number; the type alone tells what the item is.
    /// </summary>
    static ItemRewardData Counted(RewardType type, int count) => new() { type = type, count = count };

    /// <summary>
    /// A key carries its name in both e_name_code and tokenName, whereas Named fills only the
    /// first.
    /// </summary>
    static ItemRewardData Key(KeyValuePair<string, int> held) =>
        new() { type = RewardType.key, e_name_code = held.Key, tokenName = held.Key, count = held.Value };

    /// <summary>
    /// Gives one item per entry, in whatever order the dictionary yields them; nothing sorts them
    /// later.
    /// </summary>
    static IEnumerable<ItemRewardData> Named(RewardType type, Dictionary<string, int> counts) =>
        counts.Select(held => new ItemRewardData { type = type, e_name_code = held.Key, count = held.Value });
}
