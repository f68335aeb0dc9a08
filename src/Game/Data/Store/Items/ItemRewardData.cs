using Gildrun.Core;
using Gildrun.Rules;

namespace Gildrun.Data;

/// <summary>One reward as the player sees it: a kind, an amount, and the details of that kind.</summary>
public class ItemRewardData
{
    public RewardType type;

    /// <summary>Which element, for that kind.</summary>
    public int itemId;

    public string? hero_name_code;

    /// <summary>The hero, item, material or boost; empty for an item that is drawn or chosen when it is granted.</summary>
    public string? e_name_code;

    public string? display_name_code;
    public bool hide_equipment;
    public int count;

    /// <summary>The strength of a boost, or the worth of a battle drop.</summary>
    public float value;

    public int level;
    public int rarity;

    /// <summary>Above 0 for the "S" grade of equipment and pets.</summary>
    public int special;

    public string? chestType;

    /// <summary>Which key or token, for those kinds.</summary>
    public string? tokenName;

    public int stamina_type = 1;
    public bool hide_count;
    public bool random_item;
    public bool select_item;
    public bool is_merge_material;
    public string? e_slot_type;

    /// <summary>The entries for vouchers that let the player choose an item, from their counts by the name of the rarity.</summary>
    public static IEnumerable<ItemRewardData> Vouchers(RewardType type, Dictionary<string, int> counts, int special = 0) =>
        counts.Select(held => new ItemRewardData
        {
            type = type,
            count = held.Value,
            rarity = (int)Enums.Named(held.Key, ItemRarity.Common),
            special = special,
            random_item = true,
            select_item = true,
        });

    public void ConvertFromDropData(in DropItemData drop)
    {
        type = drop.type;
        count = drop.count;
        value = drop.value;
    }

    /// <summary>
    /// Makes kind, grade and rarity agree: what a table calls special is gear or a pet of the S grade, such an item is at least epic, and merge
    /// material has neither grade nor level.
    /// </summary>
    public virtual void Normalize()
    {
        if (type is RewardType.equipment_special or RewardType.pet_special)
        {
            type = type == RewardType.pet_special ? RewardType.pet : RewardType.equipment;
            special = 1;
        }
        if (special < 1 && type == RewardType.equipment && EquipmentRow() is { special: > 0 } row) special = row.special;
        if (special >= 1) rarity = Math.Max(rarity, (int)ItemRarity.Epic);
        if (is_merge_material)
        {
            level = 0;
            special = 0;
        }
    }

    /// <summary>A new bundle with what was picked up in a battle or a mini game; empty for kinds that cannot be picked up.</summary>
    public virtual OfferData ConvertToOfferData()
    {
        Normalize();
        return type switch
        {
            RewardType.clan_token or RewardType.clan_medal or RewardType.clan_exp => new OfferData(),
            RewardType.training_material or RewardType.training_special_material => new OfferData(),
            RewardType.material => new OfferData { material = { [OfflineLogic.AnyOne] = count } },
            _ => ToBundle(asConfigured: false),
        };
    }

    /// <summary>Whether this is a voucher that the player can trade for an item of their choice.</summary>
    public bool IsConsumableItem() =>
        type is RewardType.equipment or RewardType.alchemy_stone && string.IsNullOrEmpty(e_name_code) && select_item;

    /// <summary>The hero whom it gives, or whose shards; empty for any hero.</summary>
    internal string HeroCode => (string.IsNullOrEmpty(hero_name_code) ? e_name_code : hero_name_code) ?? "";

    /// <summary>The name in the player's language; empty for kinds that have none.</summary>
    public string GetRewardName() => RewardNames.Of(this);

    /// <summary>Its name, and of a hero's shards also whose they are.</summary>
    public string GetFullName() => type == RewardType.shard && DBHelper.GetHeroByNameCode(HeroCode) is { } hero
        ? $"{GetRewardName()}: {hero.GetName()}"
        : GetRewardName();

    /// <summary>What it is and how many, for a line of text.</summary>
    public string GetNameAndCount() => $"{GetFullName()} ×{AbbrevationUtils.AbbreviateNumber(count)}";

    /// <summary>The kinds that display entries and configured rewards convert alike.</summary>
    private protected OfferData ToBundle(bool asConfigured)
    {
        var bundle = new OfferData();
        switch (type)
        {
            case RewardType.equipment:
                level = Math.Max(level, 1);
                bundle.equipments = GachaManager.Repeat(count, () => ToEquipment(asConfigured));
                break;
            case RewardType.pet:
                level = Math.Max(level, 1);
                bundle.pets = GachaManager.Repeat(count, ToPet);
                break;
            case RewardType.alchemy_stone:
                bundle.alchemy_stones = GachaManager.Repeat(count, ToStone);
                break;
            case RewardType.key when !string.IsNullOrEmpty(tokenName):
                bundle.keys[tokenName] = count;
                break;
            case RewardType.trophy or RewardType.health_kit or RewardType.medal or RewardType.bp_token or RewardType.skin_button:
            case RewardType.event_item or RewardType.spin or RewardType.event_pieces:
                break; // Only boxes and the server hand these out.
            default:
                bundle[type] = count;
                break;
        }
        return bundle;
    }

    DBEquipment? EquipmentRow() => string.IsNullOrEmpty(e_name_code) ? null : DBHelper.GetEquipmentByNameCode(e_name_code);

    EquipmentItem ToEquipment(bool withSlot) => new()
    {
        e_name_code = e_name_code,
        level = level,
        rarity = rarity,
        select_item = select_item,
        special = special,
        is_merge_material = withSlot && is_merge_material,
        slot_type = withSlot ? e_slot_type : null,
    };

    PetItem ToPet() => new()
    {
        name_code = e_name_code,
        level = level,
        rarity = rarity,
        select_item = select_item,
        special = special,
        is_merge_material = is_merge_material,
    };

    AlchemyStoneItem ToStone() => new() { e_name_code = e_name_code, rarity = rarity, select_item = select_item };
}
