namespace Gildrun.Meta.Shop;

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
}
