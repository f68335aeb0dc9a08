/*
 * Stores which items a player wears, one field per slot, and reaches those fields through slot
 * enums. GetItem, SetItem, GetPet and SetPet first test the slot and then use an At overload,
 * which returns a reference to the field, so one mapping serves both reading and writing. GetWorn
 * goes through the getters, while CountEquippedSlots reads the gear fields directly.
 */
namespace Gildrun.Data;

/// <summary>The loadout: each slot holds the uid of an item, or is empty.</summary>
public sealed class DBPlayerEquipment : PlayerRow
{
    /// <summary>
    /// A free slot is "", not null: GetWorn leaves out only "", and the setters turn null into it.
    /// </summary>
    public string weapon = "";
    public string helmet = "";
    public string gloves = "";
    public string armor = "";
    public string belt = "";
    public string boots = "";
    public string atk_alchemy_1 = "";
    public string atk_alchemy_2 = "";
    public string atk_alchemy_3 = "";
    public string hp_alchemy_1 = "";
    public string hp_alchemy_2 = "";
    public string hp_alchemy_3 = "";
    public string pet_main = "";
    public string pet_main_2 = "";
    public string pet_main_3 = "";

    /// <summary>
    /// The id is the player's, so two loadouts of one player would share it.
    /// </summary>
    public override string getId() => playerUid;

    /// <summary>The uids of all that is worn, sits in the circle or comes along, in the order of the slots.</summary>
    public List<string> GetWorn() =>
        [.. Enum.GetValues<EquipmentSlot>().Select(GetItem).Concat(Enum.GetValues<PetSlot>().Select(GetPet)).Where(uid => uid != "")];

    /// <summary>
    /// The test must come first, since At would answer an undefined slot with the field of the last
    /// stone.
    /// </summary>
    public string GetItem(EquipmentSlot slot) => Enum.IsDefined(slot) ? At(slot) : "";

    public void SetItem(EquipmentSlot slot, string? itemUid)
    {
        // Null empties the slot; an undefined slot is ignored without a word.
        if (Enum.IsDefined(slot)) At(slot) = itemUid ?? "";
    }

    /// <summary>
    /// A slot outside the range of HoldsPet reads as empty, so GetWorn can pass it every value of
    /// PetSlot.
    /// </summary>
    public string GetPet(PetSlot slot) => HoldsPet(slot) ? At(slot) : "";

    public void SetPet(PetSlot slot, string? petUid)
    {
        if (HoldsPet(slot)) At(slot) = petUid ?? "";
    }

    /// <summary>How many of the six gear slots are filled; stones and pets do not count.</summary>
    public int CountEquippedSlots() => new[] { weapon, helmet, gloves, armor, belt, boots }.Count(item => !string.IsNullOrEmpty(item));

    /// <summary>
    /// A range test, which relies on main_2 lying between main and main_3 in the enum.
    /// </summary>
    static bool HoldsPet(PetSlot slot) => slot is >= PetSlot.main and <= PetSlot.main_3;

    /// <summary>
    /// Whatever is neither main nor main_2 lands on pet_main_3, so callers ask HoldsPet first.
    /// </summary>
    ref string At(PetSlot slot) => ref slot == PetSlot.main ? ref pet_main : ref slot == PetSlot.main_2 ? ref pet_main_2 : ref pet_main_3;

    ref string At(EquipmentSlot slot)
    {
        switch (slot)
        {
            case EquipmentSlot.weapon: return ref weapon;
            case EquipmentSlot.helmet: return ref helmet;
            case EquipmentSlot.gloves: return ref gloves;
            case EquipmentSlot.armor: return ref armor;
            case EquipmentSlot.belt: return ref belt;
            case EquipmentSlot.boots: return ref boots;
            case EquipmentSlot.atk_alchemy_1: return ref atk_alchemy_1;
            case EquipmentSlot.atk_alchemy_2: return ref atk_alchemy_2;
            case EquipmentSlot.atk_alchemy_3: return ref atk_alchemy_3;
            case EquipmentSlot.hp_alchemy_1: return ref hp_alchemy_1;
            case EquipmentSlot.hp_alchemy_2: return ref hp_alchemy_2;
            // Takes hp_alchemy_3 and anything not listed. A new member of EquipmentSlot needs its
            // own case, or it would pass IsDefined and share this field.
            default: return ref hp_alchemy_3;
        }
    }
}
