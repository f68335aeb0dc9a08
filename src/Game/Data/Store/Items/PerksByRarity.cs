/*
 * Holds sixteen separate public fields, and At maps a rarity number to one of them by reference,
 * so the same call serves for reading a slot and for assigning to it.
 */
namespace Gildrun.Data;

/// <summary>One perk for each rarity; a rarity without a perk holds null.</summary>
public abstract class PerksByRarity<T>
{
    public T? common_perk;
    public T? uncommon_perk;
    public T? rare_perk;
    public T? epic_perk;
    public T? epic_1_perk;
    public T? epic_2_perk;
    public T? legendary_perk;
    public T? legendary_1_perk;
    public T? legendary_2_perk;
    public T? legendary_3_perk;
    public T? mythical_perk;
    public T? mythical_1_perk;
    public T? mythical_2_perk;
    public T? mythical_3_perk;
    public T? mythical_4_perk;
    public T? exalted_perk;

    /// <summary>The perk of a rarity; a number that is no rarity answers the common one.</summary>
    public ref T? At(int rarity)
    {
        // The cast lets any int through, and the default arm catches what no case names. Since the
        // answer is a reference, assigning through it for such a number overwrites common_perk.
        // Grades are not folded into tiers: Epic_1 reaches epic_1_perk, and when that slot is null
        // the caller gets null, not the perk of Epic. A new rarity needs a field and a case here.
        switch ((ItemRarity)rarity)
        {
            case ItemRarity.UnCommon: return ref uncommon_perk;
            case ItemRarity.Rare: return ref rare_perk;
            case ItemRarity.Epic: return ref epic_perk;
            case ItemRarity.Epic_1: return ref epic_1_perk;
            case ItemRarity.Epic_2: return ref epic_2_perk;
            case ItemRarity.Legendary: return ref legendary_perk;
            case ItemRarity.Legendary_1: return ref legendary_1_perk;
            case ItemRarity.Legendary_2: return ref legendary_2_perk;
            case ItemRarity.Legendary_3: return ref legendary_3_perk;
            case ItemRarity.Mythical: return ref mythical_perk;
            case ItemRarity.Mythical_1: return ref mythical_1_perk;
            case ItemRarity.Mythical_2: return ref mythical_2_perk;
            case ItemRarity.Mythical_3: return ref mythical_3_perk;
            case ItemRarity.Mythical_4: return ref mythical_4_perk;
            case ItemRarity.Exalted: return ref exalted_perk;
            default: return ref common_perk;
        }
    }
}
