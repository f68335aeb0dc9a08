/*
 * Turns the bundle into a flat list of entries, in the order in which the cells appear. Counters
 * and maps give one entry per kind or key and leave out amounts of 0 or less, except heroes, which
 * are listed whatever their count. Gear, stones and pets start as one entry per item, and Grouped
 * then folds the unnamed ones together. The entries are new objects, so changing one does not
 * change the bundle.
 */
namespace Gildrun.Data;

public sealed partial class OfferData
{
    /// <summary>
    /// Items with a null name are not folded into an earlier entry here; those with an empty name
    /// are.
    /// </summary>
    public List<ItemRewardData> GetListItems() => GetListItemRewardData(false);

    /// <summary>The bundle as entries for reward cells; random items of one grade share an entry.</summary>
    /// <param name="forShow">Whether items whose name is null join such an entry too, and not only those whose name is empty.</param>
    public List<ItemRewardData> GetListItemRewardData(bool forShow = false) =>
    [
        .. shards.Where(held => held.Value > 0).Select(ShardEntry),
        .. Grouped(equipments.Select(item => (item.e_name_code, Entry(item))), forShow),
        .. Grouped(alchemy_stones.Select(item => (item.e_name_code, Entry(RewardType.alchemy_stone, item, item.e_name_code))), forShow),
        .. Grouped(pets.Select(item => (item.name_code, Entry(item))), forShow),
        .. material.Where(held => held.Value > 0).Select(held => Entry(RewardType.material, held, "m_")),
        .. Entries(s_Materials),
        .. heroes.Select(held => Entry(RewardType.hero, held, "hero_")),
        .. Entries(s_RunesAndClan),
        .. element.Where(held => held.Value > 0).Select(ElementEntry),
        .. Entries(s_Currencies),
        .. bp_boost.Where(held => held.Value > 0).Select(BoostEntry),
        .. keys.Where(held => held.Value > 0).Select(KeyEntry),
        .. Entries(s_Tools),
    ];

    /// <summary>
    /// Reads this bundle's fields through the rows of one group and keeps their order.
    /// </summary>
    IEnumerable<ItemRewardData> Entries(Counter[] counters)
    {
        foreach (var (type, of, naming) in counters)
        {
            if (of(this) <= 0) continue;

            var entry = new ItemRewardData { type = type, count = of(this) };
            if (naming != Naming.None) entry.display_name_code = type.ToString();
            if (naming == Naming.Both) entry.e_name_code = type.ToString();
            yield return entry;
        }
    }

    /// <summary>
    /// Takes the raw name beside the entry because Entry has already turned null into an empty
    /// text, and the two are treated differently here. For three items of one grade named "", null
    /// and "", the result is two entries with counts 2 and 1 when forShow is false, and one entry
    /// with count 3 when it is true.
    /// </summary>
    static List<ItemRewardData> Grouped(IEnumerable<(string? Name, ItemRewardData Entry)> items, bool forShow)
    {
        List<ItemRewardData> entries = [];
        Dictionary<(int Rarity, int Special), ItemRewardData> unnamed = [];
        foreach (var (name, entry) in items)
        {
            // Only rarity and special decide what is folded; level, slot and the other details
            // shown are those of the first item.
            var grade = (entry.rarity, entry.special);
            bool joins = name == "" || (forShow && name is null);
            if (joins && unnamed.TryGetValue(grade, out var first))
            {
                first.count++;
                // The item lives on only in the count of the first entry, so its own entry is
                // dropped.
                continue;
            }
            // Remembers the first unnamed entry of a grade, also one whose name is null, so a
            // later item with an empty name can join it. TryAdd keeps that first one when another
            // null name of the grade follows.
            if (string.IsNullOrEmpty(name)) unnamed.TryAdd(grade, entry);
            // Named items always get here, so two pieces of the same name remain two entries.
            entries.Add(entry);
        }
        return entries;
    }

    /// <summary>
    /// The key stays bare in e_name_code and gets the prefix only for display: material "wood"
    /// becomes "m_wood".
    /// </summary>
    static ItemRewardData Entry(RewardType type, KeyValuePair<string, int> held, string prefix) =>
        new() { type = type, count = held.Value, e_name_code = held.Key, display_name_code = prefix + held.Key };

    /// <summary>
    /// Fills what gear, stones and pets have in common; the count of 1 is what Grouped raises.
    /// </summary>
    static ItemRewardData Entry(RewardType type, BundleItem item, string? name) => new()
    {
        type = type,
        count = 1,
        e_name_code = name ?? "",
        display_name_code = name ?? "",
        rarity = item.rarity,
        select_item = item.select_item,
    };

    static ItemRewardData Entry(EquipmentItem item)
    {
        var entry = Entry(RewardType.equipment, item, item.e_name_code);
        entry.level = item.level;
        entry.special = item.special;
        entry.is_merge_material = item.is_merge_material;
        entry.e_slot_type = item.slot_type ?? "";
        return entry;
    }

    static ItemRewardData Entry(PetItem item)
    {
        var entry = Entry(RewardType.pet, item, item.name_code);
        entry.level = item.level;
        entry.special = item.special;
        entry.is_merge_material = item.is_merge_material;
        return entry;
    }

    /// <summary>
    /// A shard map holds no rarity, so it is taken from the hero's configuration; a hero that is
    /// not found counts as 0, which is Common.
    /// </summary>
    static ItemRewardData ShardEntry(KeyValuePair<string, int> held)
    {
        var entry = Entry(RewardType.shard, held, "shard_");
        entry.rarity = DBHelper.GetItemById<DBHeroConfig>(held.Key)?.rarity ?? 0;
        return entry;
    }

    /// <summary>
    /// Elements are keyed by number, so the key goes to itemId and e_name_code stays null.
    /// </summary>
    static ItemRewardData ElementEntry(KeyValuePair<int, int> held) =>
        new() { type = RewardType.element, itemId = held.Key, count = held.Value, display_name_code = $"element_{held.Key}" };

    /// <summary>
    /// The strength is a fraction-capable float and goes to value; count stays 0, so it says
    /// nothing about a boost.
    /// </summary>
    static ItemRewardData BoostEntry(KeyValuePair<string, float> held) =>
        new() { type = RewardType.bp_boost, e_name_code = held.Key, value = held.Value };

    /// <summary>
    /// The key's name goes to tokenName, which is where ToBundle looks for it when an entry is
    /// turned back into a bundle.
    /// </summary>
    static ItemRewardData KeyEntry(KeyValuePair<string, int> held) =>
        new() { type = RewardType.key, tokenName = held.Key, count = held.Value };
}
