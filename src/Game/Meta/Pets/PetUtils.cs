using Gildrun.Data;

namespace Gildrun.Meta.Pets;

/// <summary>The rules of pets that the screens and the offline rules share.</summary>
public static partial class PetUtils
{
    const int LevelsPerRarity = 10;

    public static string CreateMergeMaterialNameCode() => nameof(RewardType.merge_material) + "_pet";

    public static bool IsMergeMaterial(string? nameCode) => nameCode == CreateMergeMaterialNameCode();

    public static int GetPetMaxLevel(int rarity) => (rarity + 1) * LevelsPerRarity;

    public static bool CanShowNew(PetModel pet) => pet.m_OnNew;

    /// <summary>Whether the lists show such a pet. Merge material is none, and nothing gives one above mythical.</summary>
    public static bool IsListed(DBPlayerPetItem pet) => pet.rarity <= (int)ItemRarity.Mythical && !IsMergeMaterial(pet.name_code);

    /// <summary>The pets that the lists show, the rarest first.</summary>
    public static List<PetModel> GetListedPets()
    {
        var kinds = DBHelper.GetListPet().ToDictionary(kind => kind.namecode);
        return
        [
            .. DBHelper.GetListPlayerPet()
                .Where(IsListed)
                .OrderByDescending(pet => pet.rarity)
                .ThenByDescending(pet => pet.level)
                .Select(pet => DBHelper.GetPlayerPetFromDB(pet, kinds.GetValueOrDefault(pet.name_code), loadPerks: true, loadData: true))
                .OfType<PetModel>(),
        ];
    }
}
