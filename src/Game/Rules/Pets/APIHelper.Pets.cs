using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// Taking pets along, raising them, merging them and giving them up.
public static partial class APIHelper
{
    public static LevelUpHeroResponse LevelUpPet(PetModel pet) => OfflineLogic.LevelUpPet(pet);

    public static BaseResponse DoEquipPet(PetModel pet, PetSlot slot) => OfflineLogic.DoEquip(pet, slot);

    public static BaseResponse DoUnEquipPet(PetModel pet) => OfflineLogic.DoUnEquip(pet);

    public static BaseResponse DoUpgradePet(UpgradeEquipmentRequire require, PetModel pet) => OfflineLogic.DoUpgradePet(require, pet);

    public static BaseResponse DoUpgradeMaxPet(UpgradeEquipmentRequire require, PetModel pet) => OfflineLogic.DoUpgradeMaxPet(require, pet);

    public static FuseResponse DoFusePet(PetModel?[] listPet) => OfflineLogic.DoFuse(listPet);

    public static FuseAllResponse DoFusePetAll() => OfflineLogic.DoFuseAllPet();

    public static LevelDownResponse DoLevelDownPet(PetModel pet) => OfflineLogic.DoLevelDownPet(pet);

    public static ScrapResponse DoScrap(PetModel pet) => OfflineLogic.DoScrapPet(pet);

    public static DowngradeResponse DoDowngradePet(PetModel pet) => OfflineLogic.DoDowngradePet(pet);
}
