/*
 * Turns a reward record into the flat list of entries by which it is shown. GetListItemRewardData
 * has Entries write out the record row by row, then drops each row whose count and value are both
 * zero or less. Named and Plain read amounts through the counter table, ItemEntry and its callers
 * make one entry per granted item, and GroupNameless folds nameless items together. Nothing sorts
 * the rows afterwards, so their order in Entries is the order of the result.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Pets;

namespace Gildrun.Net;

public partial class BaseRewardData
{
    /// <summary>The entries that show a reward, the most precious first.</summary>
    public static List<ItemRewardData> GetListItemRewardData(BaseRewardData? data, RewardResultType type = RewardResultType.Original) =>
        data is null ? [] : [.. data.Entries(type).Where(entry => entry.count > 0 || entry.value > 0)];

    /// <summary>
    /// Rows may hold zero here, since the caller drops them. The puzzle_piece row is written out
    /// because its display name is event_item, where Named would give the type's own name. The last
    /// row adds converted buttons only on request: with skin_button 3 and skin_button_converted 2,
    /// Original shows 3 and Converted shows 5.
    /// </summary>
    IEnumerable<ItemRewardData> Entries(RewardResultType resultType) =>
    [
        .. shards.Select(shard => Entry(RewardType.shard, shard.Value, shard.Key, "shard_")),
        .. ItemRewardData.Vouchers(RewardType.equipment, chest_select_rarity),
        .. ItemRewardData.Vouchers(RewardType.equipment, chest_S_select_rarity, special: 1),
        .. ItemRewardData.Vouchers(RewardType.alchemy_stone, chest_alchemy_select_rarity),
        .. ItemRewardData.Vouchers(RewardType.pet, chest_pet_select_rarity),
        .. ItemRewardData.Vouchers(RewardType.pet, chest_pet_S_select_rarity, special: 1),
        .. GroupNameless(equipments.Select(EquipmentEntry)),
        .. GroupNameless(alchemy_stones.Select(stone => ItemEntry(RewardType.alchemy_stone, stone.e_name_code, stone.rarity))),
        .. GroupNameless(pets.Select(PetEntry)),
        .. Named(RewardType.hero_material, RewardType.pet_material, RewardType.pet_evolve_material),
        .. Named(RewardType.skip_ads_token, RewardType.hero_upgrade),
        .. heroes.Keys.Select(hero => Entry(RewardType.hero, 1, hero, "hero_")),
        .. Named(RewardType.rune, RewardType.arena_token, RewardType.arena_ticket, RewardType.arena_point),
        .. material.Select(kind => Entry(RewardType.material, kind.Value, kind.Key, "m_")),
        .. Named(RewardType.medal),
        .. element.Select(ElementEntry),
        .. Named(RewardType.gold, RewardType.event_item, RewardType.spin),
        new() { type = RewardType.event_pieces, count = puzzle_piece, display_name_code = nameof(event_item) },
        .. Named(RewardType.health_kit, RewardType.exp, RewardType.ruby, RewardType.revive, RewardType.stamina, RewardType.trophy),
        .. Plain(RewardType.bp_token, RewardType.challenge_token, RewardType.daily_quest_token, RewardType.weekly_quest_token),
        .. Plain(RewardType.season_event_token, RewardType.clan_token, RewardType.clan_medal, RewardType.clan_exp),
        .. Plain(RewardType.mini_event_monopoly_token, RewardType.mini_event_monopoly_elective_dice),
        .. Plain(RewardType.mini_event_whackamole_token, RewardType.mini_event_bouncewick_token, RewardType.season_event_coin),
        .. bp_boost.Select(boost => new ItemRewardData { type = RewardType.bp_boost, e_name_code = boost.Key, value = boost.Value }),
        .. keys.Select(key => new ItemRewardData { type = RewardType.key, tokenName = key.Key, count = key.Value }),
        .. Named(RewardType.graveyard_pickaxe, RewardType.graveyard_sword, RewardType.graveyard_TNT),
        .. Named(RewardType.training_material, RewardType.training_special_material),
        new()
        {
            type = RewardType.skin_button,
            count = skin_button + (resultType == RewardResultType.Converted ? skin_button_converted : 0),
            display_name_code = nameof(skin_button),
        },
    ];

    /// <summary>
    /// Sets no display name, unlike Named.
    /// </summary>
    IEnumerable<ItemRewardData> Plain(params RewardType[] types) =>
        types.Select(type => new ItemRewardData { type = type, count = AmountOf(type) });

    /// <summary>
    /// The enum member's own name becomes the display name, so renaming a RewardType member changes
    /// it here too.
    /// </summary>
    IEnumerable<ItemRewardData> Named(params RewardType[] types) =>
        types.Select(type => new ItemRewardData { type = type, count = AmountOf(type), display_name_code = type.ToString() });

    /// <summary>
    /// The display name is the prefix joined to the code: "shard_" and "a" give "shard_a", and a
    /// null code leaves the prefix alone.
    /// </summary>
    static ItemRewardData Entry(RewardType type, int count, string? code, string prefix = "") =>
        new() { type = type, count = count, e_name_code = code, display_name_code = prefix + code };

    /// <summary>
    /// Elements are keyed by number, so the key goes into itemId and no e_name_code is set; key 3
    /// gives "element_3".
    /// </summary>
    static ItemRewardData ElementEntry(KeyValuePair<int, int> kind) =>
        new() { type = RewardType.element, count = kind.Value, itemId = kind.Key, display_name_code = $"element_{kind.Key}" };

    /// <summary>
    /// The count of 1 carries the entry past the filter and is the base from which GroupNameless
    /// counts on.
    /// </summary>
    static ItemRewardData ItemEntry(RewardType type, string? code, int rarity, int level = 0, int special = 0)
    {
        var entry = Entry(type, 1, code);
        entry.rarity = rarity;
        entry.level = level;
        entry.special = special;
        return entry;
    }

    static ItemRewardData EquipmentEntry(DBPlayerEquipmentItem item)
    {
        // The special value is looked up by name, not read from the granted item, and is 0 when
        // the lookup finds nothing.
        int special = DBHelper.GetEquipmentByNameCode(item.e_name_code)?.special ?? 0;
        var entry = ItemEntry(RewardType.equipment, item.e_name_code, item.rarity, item.level, special);
        entry.is_merge_material = EquipmentUtils.IsMergeMaterial(item.e_name_code);
        // The slot type is worked out from the name, and for merge materials only.
        if (entry.is_merge_material) entry.e_slot_type = EquipmentUtils.GetMergeMaterialSlotType(item.e_name_code).ToString();
        return entry;
    }

    static ItemRewardData PetEntry(DBPlayerPetItem pet)
    {
        // A pet's name stands in name_code; ItemEntry puts it into e_name_code, which is where
        // GroupNameless looks.
        int special = DBHelper.GetDBPetByNamecode(pet.name_code)?.special ?? 0;
        var entry = ItemEntry(RewardType.pet, pet.name_code, pet.rarity, pet.level, special);
        entry.is_merge_material = PetUtils.IsMergeMaterial(pet.name_code);
        return entry;
    }

    /// <summary>Items without a name look alike, so those of one rarity become one entry with their number.</summary>
    static List<ItemRewardData> GroupNameless(IEnumerable<ItemRewardData> items)
    {
        List<ItemRewardData> entries = [];
        Dictionary<int, ItemRewardData> groups = [];
        foreach (var item in items)
        {
            // The first nameless item of a rarity enters groups and also falls through to entries,
            // so both hold the same object and a later count++ shows in the result. Nameless items
            // of rarity 2, 2 and 3 give two entries, with counts 2 and 1. Named items stay apart
            // even when they are alike.
            if (string.IsNullOrEmpty(item.e_name_code) && !groups.TryAdd(item.rarity, item)) groups[item.rarity].count++;
            else entries.Add(item);
        }
        return entries;
    }
}
