/*
 * Builds weapon models by joining two tables on the name code: the weapon table gives damage, pose
 * and power, the equipment table stats and special type. The list methods pass their rows through
 * Models, which drops those for which no model could be built.
 */
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBWeaponConfig> GetWeaponConfigs() => GetList<DBWeaponConfig>();

    /// <summary>
    /// Replaces the whole table, so rows missing from the list are gone; null changes nothing.
    /// </summary>
    public static void SaveWeaponConfigs(List<DBWeaponConfig>? list) => SaveConfigs(list);

    public static List<WeaponModel> GetAllConfigWeaponModels() => Models(GetWeaponConfigs(), GetWeaponFromDBConfig);

    public static WeaponModel? GetWeaponConfigByNameCode(string? name_code) =>
        GetWeaponFromDBConfig(GetItemById<DBWeaponConfig>(name_code));

    /// <summary>Null also for a weapon that the equipment table does not know, since its stats stand there.</summary>
    public static WeaponModel? GetWeaponFromDBConfig(DBWeaponConfig? dbWeapon)
    {
        if (dbWeapon is null || GetEquipmentByNameCode(dbWeapon.name_code) is not { } equipment) return null;

        // A new model for each call, which lets GetListUniqueWeapons write a uid into it without
        // touching other callers' models.
        return new WeaponModel
        {
            m_WeaponConfigId = dbWeapon.weaponId,
            m_Name = dbWeapon.name,
            m_NameCode = dbWeapon.name_code,
            m_Dmg = dbWeapon.dmg,
            m_TotalDamage = dbWeapon.dmg,
            m_Stats = equipment.stat_values,
            m_SpecialType = equipment.special,
            m_Pose = Enums.NamedOrNumbered<WeaponPoseType>(dbWeapon.attack_pose),
            m_TimePrepare = 1,
            m_BasePower = dbWeapon.base_power,
        };
    }

    /// <summary>
    /// Starts from the equipment table, so its order decides, and a weapon without a weapon row is
    /// left out.
    /// </summary>
    public static List<WeaponModel> GetListWeapons() =>
        Models(All<DBEquipment>(row => row.type == nameof(EquipmentType.weapon)), row => GetWeaponConfigByNameCode(row.name_code));

    /// <summary>The player's weapons, one of each kind, beginning with the one in hand.</summary>
    public static List<WeaponModel> GetListUniqueWeapons()
    {
        var items = GetListPlayerEquipmentItems().FindAll(item => item.m_Type == EquipmentType.weapon);
        // The held item is now listed twice, but DistinctBy keeps the first of each name code, so
        // it stays in front, with its own uid rather than that of a duplicate.
        if (GetPlayerEquipmentItemByUid(GetPlayerEquipment().weapon) is { m_NameCode: not "Default" } held) items.Insert(0, held);

        return Models(items.DistinctBy(item => item.m_NameCode), item =>
        {
            var weapon = GetWeaponConfigByNameCode(item.m_NameCode);
            weapon?.m_PlayerWeaponUId = item.m_Uid;
            return weapon;
        });
    }
}
