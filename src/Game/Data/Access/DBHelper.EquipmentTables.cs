/*
 * Reads the equipment tables for pieces, main stats and upgrades, and builds models of pieces from
 * a table row, a rarity and a level. ModelOf is the single place where a table row becomes a
 * model; the GetFakeEquipment forms lead to it, and so does the owned equipment, which adds uid
 * and owner afterwards. Stat rows are turned from stored texts into typed stats, with names that
 * cannot be read dropped from lists.
 */
using System.Diagnostics.CodeAnalysis;
using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBEquipment> GetListEquipment() => GetList<DBEquipment>();

    /// <summary>
    /// Without a list the row is found by its id; with one, only that list is searched, so an empty
    /// list gives null even for a known name code.
    /// </summary>
    public static DBEquipment? GetEquipmentByNameCode(string? name_code, List<DBEquipment>? configs = null) =>
        configs is null ? GetItemById<DBEquipment>(name_code) : configs.Find(row => row.name_code == name_code);

    public static List<DBEquipment> GetEquipmentBySpecial(int special) => All<DBEquipment>(row => row.special == special);

    /// <summary>
    /// An unknown name code counts as not special, because the pattern fails on null.
    /// </summary>
    public static bool IsSpecialEquipment(string? name_code) => GetEquipmentByNameCode(name_code) is { special: > 0 };

    public static List<DBEquipmentStat> GetListEquipmentStats() => GetList<DBEquipmentStat>();

    public static DBEquipmentStat? GetEquipmentStatBy(string type, int level) =>
        First<DBEquipmentStat>(row => row.type == type && row.level == level);

    /// <summary>
    /// The first row of the type decides, whatever its level.
    /// </summary>
    public static EquipmentStatData? GetEquipmentStatData(string equipment_type) =>
        First<DBEquipmentStat>(row => row.type == equipment_type)?.values;

    /// <summary>The formula of a main stat, over base, level and rarity; empty when the kind has none.</summary>
    public static string GetEquipmentCalcStat(string type, int rarity) => GetEquipmentStatData(type)?.GetDataByRarity(rarity) ?? "";

    /// <inheritdoc cref="GetEquipmentCalcStat(string, int)"/>
    public static string GetEquipmentCalcStat(EquipmentType type, int rarity) => GetEquipmentCalcStat(type.ToString(), rarity);

    public static List<DBEquipmentUpgrade> GetListEquipmentUpgrades() => GetList<DBEquipmentUpgrade>();

    /// <summary>
    /// The default covers both ways of searching, thanks to the brackets around the choice, so a
    /// level without a row still gets an upgrade entry.
    /// </summary>
    public static DBEquipmentUpgrade GetEquipmentUpgradeByLevel(int level, List<DBEquipmentUpgrade>? upgrades = null) =>
        (upgrades is null ? GetItemById<DBEquipmentUpgrade>(DBEquipmentUpgrade.IdOf(level)) : upgrades.Find(row => row.level == level))
        ?? DBEquipmentUpgrade.GetDefault(level);

    /// <summary>
    /// Null goes in and comes out; the attribute tells the compiler so, which lets GetListStats use
    /// the result as not null.
    /// </summary>
    [return: NotNullIfNotNull(nameof(stat))]
    public static EquipmentStat? GetEquipmentStatFromDB(DBStat? stat) =>
        stat is null ? null : new() { m_StatType = Enums.Named<ItemStatType>(stat.type, ignoreCase: true), value = stat.value };

    /// <summary>
    /// Stats whose type names no ItemStatType are filtered out before the conversion, which expects
    /// a readable name. A null list is treated as an empty one.
    /// </summary>
    public static List<EquipmentStat> GetListStats(List<DBStat>? stats) =>
        Models(stats?.FindAll(stat => Enums.TryNamed<ItemStatType>(stat.type, out _, ignoreCase: true)) ?? [], GetEquipmentStatFromDB);

    /// <summary>
    /// Only the common perk is looked at, so the list has one entry or none.
    /// </summary>
    public static List<EquipmentPerkModel> GetListPerks(DBEquipmentPerk perks) =>
        EquipmentPerkModel.GetPerkModel(perks.common_perk) is { } perk ? [perk] : [];

    /// <summary>Spreads a number of materials by chance over the six gear slots, by the slots' names.</summary>
    public static Dictionary<string, int> GetRandomMaterialEquipment(int count) =>
        new(Enumerable.Range(0, Math.Max(count, 0)).CountBy(_ => Dice.Pick(s_GearSlots).ToString()));

    /// <summary>The model of a piece that nobody owns, for showing.</summary>
    public static EquipmentModel? GetFakeEquipment(DBEquipment? dbEquipment, int rarity, int level) =>
        dbEquipment is null ? null : ModelOf(dbEquipment, rarity, level, withPerks: true);

    /// <summary>
    /// The uid and the owner are not set here; OwnedAs or the caller adds them. Without perks the
    /// list is null rather than empty.
    /// </summary>
    static EquipmentModel ModelOf(DBEquipment dbEquipment, int rarity, int level, bool withPerks) => new()
    {
        m_NameCode = dbEquipment.name_code,
        m_Type = Enums.Named<EquipmentType>(dbEquipment.type, ignoreCase: true),
        m_Level = level,
        m_Rarity = rarity,
        special = dbEquipment.special,
        main_stat = dbEquipment.main_stat,
        m_Stats = dbEquipment.stat_values,
        m_ListPerks = withPerks ? EquipmentPerkModel.GetListEquipmentPerkModel(dbEquipment.perks) : null,
    };

    public static EquipmentModel? GetFakeEquipment(DBPlayerEquipmentItem item, DBEquipment? dbEquipment) =>
        GetFakeEquipment(dbEquipment, item.rarity, item.level);

    public static EquipmentModel? GetFakeEquipment(string? namecode, int rarity, int level, string playerUID = "")
    {
        var model = GetFakeEquipment(GetEquipmentByNameCode(namecode), rarity, level);
        // The assignment is skipped when there is no model, so an unknown name code gives null.
        model?.m_PlayerUid = playerUID;
        return model;
    }

    /// <summary>How a piece would be at another level.</summary>
    public static EquipmentModel? GetPlayerEquipmentByLevel(EquipmentModel equipmentModel, int level)
    {
        // The piece is rebuilt from its table row at the new level, so the given model stays as it
        // is. The uid and the special value are then carried over from it, and a piece without a
        // table row gives null.
        var preview = GetFakeEquipment(equipmentModel.m_NameCode, equipmentModel.m_Rarity, level, equipmentModel.m_PlayerUid);
        preview?.m_Uid = equipmentModel.m_Uid;
        preview?.special = equipmentModel.special;
        return preview;
    }
}
