namespace Gildrun.Data.Store.Items;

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
