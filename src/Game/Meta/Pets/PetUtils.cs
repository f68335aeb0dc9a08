using Gildrun.Data;

namespace Gildrun.Meta.Pets;

/// <summary>The rules of pets that the screens and the offline rules share.</summary>
public static partial class PetUtils
{
    public static string CreateMergeMaterialNameCode() => nameof(RewardType.merge_material) + "_pet";

    public static bool IsMergeMaterial(string? nameCode) => nameCode == CreateMergeMaterialNameCode();

    /// <summary>Whether the pet is better than one that comes along.</summary>
    public static bool CanEquipPet(PetModel pet) => false;

    public static bool CanEquipSome() => false;

    public static bool CanUpgradePet() => false;

    public static UpgradeEquipmentRequire GetUpgradeValue(PetModel pet) => new();
}
