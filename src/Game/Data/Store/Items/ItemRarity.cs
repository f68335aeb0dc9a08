namespace Gildrun.Data;

/// <summary>The sixteen grades of gear, stones and pets; a numbered grade is a step inside its tier.</summary>
public enum ItemRarity
{
    Common,
    UnCommon,
    Rare,
    Epic,
    Epic_1,
    Epic_2,
    Legendary,
    Legendary_1,
    Legendary_2,
    Legendary_3,
    Mythical,
    Mythical_1,
    Mythical_2,
    Mythical_3,
    Mythical_4,
    Exalted,
}

/// <summary>How the sixteen grades fold into tiers.</summary>
public static class Rarities
{
    public const int Count = (int)ItemRarity.Exalted + 1;

    /// <summary>The first grade of the rarity's tier: Epic for Epic_2.</summary>
    public static ItemRarity Tier(ItemRarity rarity) => rarity switch
    {
        > ItemRarity.Epic and < ItemRarity.Legendary => ItemRarity.Epic,
        > ItemRarity.Legendary and < ItemRarity.Mythical => ItemRarity.Legendary,
        > ItemRarity.Mythical and < ItemRarity.Exalted => ItemRarity.Mythical,
        _ => rarity,
    };
}
