/*
 * Keeps a separate number for each step within a tier, such as epic1, and looks it up by the
 * rarity's numeric value.
 */
namespace Gildrun.Data;

/// <summary>The base of an item's main stat at each rarity.</summary>
public sealed class StatValue
{
    public float common;
    public float uncommon;
    public float rare;
    public float epic;
    public float epic1;
    public float epic2;
    public float legendary;
    public float legendary1;
    public float legendary2;
    public float legendary3;
    public float mythical;
    public float mythical1;
    public float mythical2;
    public float mythical3;
    public float mythical4;
    public float exalted;

    public float GetStatValueByRarity(ItemRarity rarity) => GetStatValueByRarity((int)rarity);

    /// <summary>
    /// The list's order must match the numeric values of ItemRarity: 4 gives epic1, 10 gives
    /// mythical and 15 gives exalted. A rarity below 0 or from Rarities.Count up gives 0.
    /// </summary>
    public float GetStatValueByRarity(int rarity)
    {
        ReadOnlySpan<float> values =
        [
            common, uncommon, rare, epic, epic1, epic2, legendary, legendary1, legendary2, legendary3,
            mythical, mythical1, mythical2, mythical3, mythical4, exalted,
        ];
        return rarity is >= 0 and < Rarities.Count ? values[rarity] : 0;
    }
}
