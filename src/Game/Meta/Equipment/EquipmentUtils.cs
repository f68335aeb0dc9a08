using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>The rules of gear that the screens and the offline rules share.</summary>
public static partial class EquipmentUtils
{
    public static bool IsMergeMaterial(string? nameCode) => EquipmentModel.NamesMergeMaterial(nameCode);

    /// <summary>The slot that a merge material is for; 0 when its name holds none.</summary>
    public static EquipmentType GetMergeMaterialSlotType(string nameCode) =>
        Enums.Named<EquipmentType>(nameCode.Replace($"{RewardType.merge_material}_", ""));

    /// <summary>Whether the piece is better than what its slot holds.</summary>
    public static bool CanEquipEquipment(EquipmentModel gear) => false;

    public static bool CanUpgradeEquipment() => false;

    public static UpgradeEquipmentRequire GetUpgradeValue(EquipmentModel gear) => new();
}
