using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// Wearing, raising and scrapping gear.
public static partial class APIHelper
{
    public static BaseResponse DoEquip(EquipmentModel gear) => OfflineLogic.DoEquip(gear);

    public static BaseResponse DoEquip(AlchemyStoneModel stone, AlchemySlotType slot) => OfflineLogic.DoEquip(stone, slot);

    public static BaseResponse DoUnEquip(OwnedItemModel item) => OfflineLogic.DoUnEquip(item);

    public static BaseResponse DoUpgradeEquipment(UpgradeEquipmentRequire require, EquipmentModel gear) =>
        OfflineLogic.DoUpgradeEquipment(require, gear);

    public static BaseResponse DoUpgradeMaxEquipment(UpgradeEquipmentRequire require, EquipmentModel gear) =>
        OfflineLogic.DoUpgradeMaxEquipment(require, gear);

    public static ScrapResponse DoScrap(EquipmentModel gear) => OfflineLogic.DoScrap(gear);

    public static LevelDownResponse DoLevelDown(EquipmentModel gear) => OfflineLogic.DoLevelDownEquipment(gear);

    public static DowngradeResponse DoDowngrade(EquipmentModel gear) => OfflineLogic.DoDowngradeEquipment(gear);
}
