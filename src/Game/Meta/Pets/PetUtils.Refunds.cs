using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;

namespace Gildrun.Meta.Pets;

// What a pet gives back.
public static partial class PetUtils
{
    const float UsualReturnRate = 0.75f;

    /// <summary>Only the steps between two tiers can be taken back.</summary>
    public static bool CanDowngrade(int rarity) =>
        rarity is > (int)ItemRarity.Epic and < (int)ItemRarity.Exalted and not ((int)ItemRarity.Legendary or (int)ItemRarity.Mythical);

    public static float GetPetLevelDownRate(ScrapType way) =>
        way is >= ScrapType.scrap and <= ScrapType.downgrade ? DBHelper.GetConfigFloat($"{way}_pet_return_rate", UsualReturnRate) : 1;

    public static LevelDownEquipmentRequire GetLevelDownValue(PetModel pet, ScrapType way) => EquipmentUtils.RefundOf(
        pet.m_Level, [.. DBHelper.GetListPetUpgrades().Take(pet.m_Level - 1).Select(row => (row.gold, row.material))],
        GetPetLevelDownRate(way), way);

    /// <summary>The gold and food for a pet's levels; nothing for one that has gained none.</summary>
    public static OfferData GetRefund(PetModel pet, ScrapType way) => GetLevelDownValue(pet, way) is { can_downgrade: true } back
        ? new() { gold = back.total_gold, pet_material = back.total_material }
        : new();

    /// <summary>The amber that the pet's levels cost. None of it comes back.</summary>
    public static int GetAmberSpent(PetModel pet) => DBHelper.GetListPetUpgrades().Take(pet.m_Level - 1).Sum(row => row.evolve_material);

    /// <summary>Every call rolls the rarity's box anew.</summary>
    public static OfferData GetOfferReward_Scrap(PetModel pet)
    {
        var bundle = GachaManager.OpenGachaBox($"ScrapPetRewardRarity{pet.m_Rarity}") ?? new();
        bundle.AddOffer(GetRefund(pet, ScrapType.scrap));
        return bundle;
    }

    /// <summary>For showing: it lists the pet itself, which the player keeps.</summary>
    public static OfferData GetOfferReward_LevelDown(PetModel pet)
    {
        var bundle = GetRefund(pet, ScrapType.leveldown);
        if (pet.m_Level > 1) bundle.pets.Add(new(pet) { level = 1 });
        return bundle;
    }

    /// <summary>The pet at the rarity of what its last merge took, and that much merge material.</summary>
    public static OfferData GetOfferReward_Downgrade(PetModel pet)
    {
        var bundle = GetRefund(pet, ScrapType.leveldown);
        var rule = GetPetMergeRequireForOutput(pet);
        PetItem Lower() => new(pet) { level = 1, rarity = (int)rule.m_ItemRarity };

        bundle.pets.Add(Lower());
        for (int count = 0; count < rule.m_NumberMaterial; count++)
        {
            var material = Lower();
            material.name_code = CreateMergeMaterialNameCode();
            material.is_merge_material = true;
            bundle.pets.Add(material);
        }
        return bundle;
    }
}
