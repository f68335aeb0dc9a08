namespace Gildrun.Data.Store.Items;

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
