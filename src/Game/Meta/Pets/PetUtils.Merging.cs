using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;
using Counts = System.Collections.Generic.Dictionary<string, int>;
using Grades = System.Collections.Generic.Dictionary<int, int>;

namespace Gildrun.Meta.Pets;

// What a merge of pets takes, and how many the player has of it.
public static partial class PetUtils
{
    public static EquipmentMergeInputRequire GetPetMergeRequireForInput(PetModel? main) => EquipmentUtils.MergeRuleOf(main?.m_Rarity ?? 0);

    /// <summary>The rule of the merge that makes such a pet.</summary>
    public static EquipmentMergeInputRequire GetPetMergeRequireForOutput(PetModel pet) => EquipmentUtils.MergeRuleOf(pet.m_Rarity - 1);

    /// <summary>Whether such a pet can be the main one of a merge: merge material never is, and mythical is the end.</summary>
    public static bool CanGrow(PetModel pet) => !pet.m_IsMergeMaterial && pet.m_Rarity < (int)ItemRarity.Mythical;

    public static bool CheckIsMergeMaterialForPet(PetModel main, EquipmentMergeInputRequire rule, PetModel candidate) =>
        candidate.m_Rarity == (int)rule.m_ItemRarity && (!rule.m_RequireSameNameCode || candidate.m_Namecode == main.m_Namecode);

    /// <summary>By name and rarity, without merge material.</summary>
    public static Counts GetPetCountByNameCodeAndRarity(IEnumerable<PetModel>? pets = null) =>
        CountByName((pets ?? AllPets).Where(pet => !pet.m_IsMergeMaterial));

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
    public static bool CheckCanFuse()
    {
        var all = MarkSpare(AllPets);
        var byName = GetPetCountByNameCodeAndRarity(all);
        var byRarity = GetPetCountByRarity(all.Where(pet => pet.m_IsSpare));
        return all.OrderBy(pet => pet.m_IsSpare)
            .DistinctBy(pet => (pet.m_Namecode, pet.m_Rarity))
            .Any(pet => CheckCanFuse(pet, byName, byRarity));
    }

    /// <summary>Notes of each pet whether a merge may be offered for its sake.</summary>
    public static List<PetModel> MarkSpare(List<PetModel> pets)
    {
        var along = DBHelper.GetPlayerEquipment().GetWorn();
        int level = pets.Where(pet => along.Contains(pet.m_Uid)).Select(pet => pet.m_Level).DefaultIfEmpty().Max();
        foreach (var pet in pets) pet.m_IsSpare = Possession.Of(pet, along).IsSpareBeside(level);
        return pets;
    }

    /// <param name="byRarity">The spare pets: a merge that takes any pet of a grade is not offered for the sake of a dear one.</param>
    public static bool CheckCanFuse(PetModel main, Counts byName, Grades byRarity)
    {
        if (!CanGrow(main)) return false;

        var rule = GetPetMergeRequireForInput(main);
        int fitting = rule.m_RequireSameNameCode
            ? GetPetCountByNameCodeAndRarity(main, byName)
            : GetPetCountByRarity((int)rule.m_ItemRarity, byRarity);
        return rule.IsMetBy(fitting, main.m_Rarity, main.m_IsSpare);
    }

    public static (bool CanFuse, Counts Counts) GetPetCountAndCheckCanFuse_ForMergeAll(IEnumerable<PetModel> pets)
    {
        var counts = CountByName(pets.Where(pet => pet.m_Rarity <= (int)ItemRarity.Rare));
        return (EquipmentUtils.HasSet(counts), counts);
    }

    static List<PetModel> AllPets => DBHelper.GetListPlayerPetModels(loadPerks: false, loadData: false);

    static Counts CountByName(IEnumerable<PetModel> pets) => EquipmentUtils.Count(pets, pet => (pet.m_Namecode, pet.m_Rarity));
}
