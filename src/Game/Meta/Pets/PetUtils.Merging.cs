using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Counts = System.Collections.Generic.Dictionary<string, int>;
using Grades = System.Collections.Generic.Dictionary<int, int>;

namespace Gildrun.Meta.Pets;

// What a merge of pets takes, and how many the player has of it.
public static partial class PetUtils
{
    public static EquipmentMergeInputRequire GetPetMergeRequireForInput(PetModel? main) => EquipmentUtils.MergeRuleOf(main?.m_Rarity ?? 0);

    /// <summary>The rule of the merge that makes such a pet.</summary>
    public static EquipmentMergeInputRequire GetPetMergeRequireForOutput(PetModel pet) => EquipmentUtils.MergeRuleOf(pet.m_Rarity - 1);

    public static bool CheckIsMergeMaterialForPet(PetModel main, EquipmentMergeInputRequire rule, PetModel candidate) =>
        rule.Takes(main, candidate);

    /// <summary>By name and rarity, without merge material.</summary>
    public static Counts GetPetCountByNameCodeAndRarity(IEnumerable<PetModel>? pets = null) =>
        EquipmentUtils.CountByName((pets ?? AllPets).Where(pet => !pet.m_IsMergeMaterial));

    public static int GetPetCountByNameCodeAndRarity(PetModel? pet, Counts byName) =>
        pet is null ? 0 : byName.GetValueOrDefault(EquipmentUtils.CountKey(pet.m_Namecode, pet.m_Rarity));

    /// <summary>By rarity, merge material too.</summary>
    public static Grades GetPetCountByRarity(IEnumerable<PetModel>? pets = null) =>
        (pets ?? AllPets).CountBy(pet => pet.m_Rarity).ToDictionary();

    public static int GetPetCountByRarity(int rarity, Grades byRarity) => byRarity.GetValueOrDefault(rarity);

    /// <summary>Those that come along nowhere.</summary>
    public static List<PetModel> GetListPets(IEnumerable<PetModel?> pets)
    {
        var slots = DBHelper.GetPlayerEquipment();
        return [.. pets.OfType<PetModel>().Where(pet => !IsEquipped(pet.m_Uid, slots))];
    }

    /// <summary>Whether some pet has all that its merge takes.</summary>
    public static bool CheckCanFuse() => MarkMerges(AllPets).Exists(pet => pet.m_CanMerge);

    /// <summary>Notes of each pet whether it has all that its merge takes.</summary>
    public static List<PetModel> MarkMerges(List<PetModel> all)
    {
        var byName = GetPetCountByNameCodeAndRarity(all);
        var byRarity = GetPetCountByRarity(EquipmentUtils.MarkSpare(all).Where(pet => pet.m_IsSpare));
        foreach (var pet in all) pet.m_CanMerge = CheckCanFuse(pet, byName, byRarity);
        return all;
    }

    /// <param name="byRarity">The spare pets.</param>
    public static bool CheckCanFuse(PetModel main, Counts byName, Grades byRarity)
    {
        var rule = GetPetMergeRequireForInput(main);
        return rule.IsMetBy(main, rule.m_RequireSameNameCode
            ? GetPetCountByNameCodeAndRarity(main, byName)
            : GetPetCountByRarity((int)rule.m_ItemRarity, byRarity));
    }

    public static (bool CanFuse, Counts Counts) GetPetCountAndCheckCanFuse_ForMergeAll(IEnumerable<PetModel> pets) =>
        EquipmentUtils.CountForMergeAll(pets);

    static List<PetModel> AllPets => DBHelper.GetListPlayerPetModels(loadPerks: false, loadData: false);
}
