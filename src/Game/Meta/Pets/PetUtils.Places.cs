using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Pets;

// Which pets come along, and how many may.
public static partial class PetUtils
{
    /// <summary>The places in the order in which they are bought.</summary>
    public static readonly PetSlot[] Places = [PetSlot.main, PetSlot.main_2, PetSlot.main_3];

    public static bool IsEquipped(string? uid, DBPlayerEquipment slots) => Array.Exists(Places, place => slots.GetPet(place) == uid);

    /// <summary>Whether the pet comes along nowhere yet, and is better than what that place holds.</summary>
    public static bool CheckCanEquip(PetModel? pet, PetSlot slot, DBPlayerEquipment slots, List<DBPlayerPetItem>? pets = null) =>
        pet is not null && !IsEquipped(pet.m_Uid, slots) && CheckCanEquipWithoutCheckEquipped(pet, slot, slots, pets);

    /// <summary>The same for the first place, of a pet that may already come along.</summary>
    public static bool CheckCanEquip(PetModel? pet, DBPlayerEquipment slots) => CheckCanEquipWithoutCheckEquipped(pet, PetSlot.main, slots);

    /// <summary>A place that names a lost pet is free.</summary>
    public static bool CheckCanEquipWithoutCheckEquipped(
        PetModel? pet, PetSlot slot, DBPlayerEquipment slots, List<DBPlayerPetItem>? pets = null) =>
        pet is not null
        && (DBHelper.GetPlayerPetByUID(slots.GetPet(slot), pets) is not { } held || held.uid != pet.m_Uid && held.rarity < pet.m_Rarity);

    /// <summary>Whether a place of the player's waits for this pet.</summary>
    public static bool CanEquipPet(PetModel pet)
    {
        var slots = DBHelper.GetPlayerEquipment();
        return !IsEquipped(pet.m_Uid, slots) && OwnedPlaces.Any(place => CheckCanEquipWithoutCheckEquipped(pet, place, slots));
    }

    /// <summary>Whether some pet would go into one of the player's places.</summary>
    public static bool CanEquipSome() => OwnedPlaces.Any(CanEquipSome);

    public static bool CanEquipSome(PetSlot slot)
    {
        var slots = DBHelper.GetPlayerEquipment();
        int best = DBHelper.GetListPlayerPet()
            .Where(pet => IsListed(pet) && !IsEquipped(pet.uid, slots))
            .Select(pet => pet.rarity)
            .DefaultIfEmpty(-1)
            .Max();
        return best >= 0 && (DBHelper.GetPlayerPetByUID(slots.GetPet(slot)) is not { } held || held.rarity < best);
    }

    /// <summary>How many places the player has beside the first.</summary>
    public static int GetAdditionalPetSlot() => DBHelper.State.pet_additional_slot;

    public static bool CheckSlotUnlocked(PetSlot slot) => OwnedPlaces.Contains(slot);

    public static void IncreaseAdditionalPetSlot() => DBHelper.Together(() =>
    {
        DBHelper.State.pet_additional_slot++;
        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
    });

    /// <summary>Gives a place that was paid for and not counted.</summary>
    public static void ValidateAdditionalPetSlot()
    {
        int owned = GetAdditionalPetSlot();
        int counted = Math.Max(owned, 0);
        if (counted >= 2) return;

        if (counted == 0 && DBHelper.GetShopBuy(ShopRowOf(PetSlot.main_2)) > 0) counted++;
        if (DBHelper.GetShopBuy(ShopRowOf(PetSlot.main_3)) > 0) counted++;
        if (counted == owned) return;

        DBHelper.State.pet_additional_slot = counted;
        DBHelper.SaveGameData();
    }

    /// <summary>The row of the shop that sells a place.</summary>
    public static string ShopRowOf(PetSlot slot) => $"Pet_Slot_{(int)slot}";

    static IEnumerable<PetSlot> OwnedPlaces => Places.Take(1 + GetAdditionalPetSlot());
}
