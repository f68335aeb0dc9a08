/*
 * Turns rows of the perk table into PerkModel objects. The lookups and filters choose the rows,
 * and GetPerkModelFromDB builds a new model from each on every call. Names are text in the table
 * and become enum values on the way: PerksNamedIn does it for lists of perks and PassiveStats for
 * the passive stats.
 */
using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBPerk> GetListDBPerks() => GetList<DBPerk>();

    public static List<PerkModel> GetListPerkModels() => GetListDBPerks().ConvertAll(GetPerkModelFromDB);

    /// <summary>
    /// Includes the current act itself. With arenaBan, rows whose arena_ban is above 0 drop out,
    /// while a row without data counts as not banned.
    /// </summary>
    public static List<PerkModel> GetListPerkModelsForActUnlock(int currentAct, bool arenaBan = false) =>
        All<DBPerk>(row => row.act_unlock <= currentAct && !(arenaBan && row.data?.arena_ban > 0)).ConvertAll(GetPerkModelFromDB);

    /// <summary>
    /// Only the perks of exactly this world, not those of earlier ones.
    /// </summary>
    public static List<PerkModel> GetListPerkModelsUnlockAtWorld(int worldId) =>
        All<DBPerk>(row => row.act_unlock == worldId).ConvertAll(GetPerkModelFromDB);

    /// <summary>Unlike other names, a perk's is found in any letter case.</summary>
    public static DBPerk? GetDBPerkByNameCode(string? name_code, List<DBPerk>? perks = null) =>
        First(row => row.name_code.Equals(name_code, StringComparison.OrdinalIgnoreCase), perks);

    public static PerkModel? GetPerkModelByNameCode(string? name_code) =>
        GetDBPerkByNameCode(name_code) is { } row ? GetPerkModelFromDB(row) : null;

    /// <summary>
    /// Relies on the enum member and the row's name code being the same word, apart from letter
    /// case.
    /// </summary>
    public static PerkModel? GetPerkModelByPerkNameType(PerkType perk) => GetPerkModelByNameCode(perk.ToString());

    public static PerkModel? GetPerkModelByPerkNameType(EquipmentPerkSkill skill) => GetPerkModelByNameCode(skill.ToString());

    public static PerkModel GetPerkModelFromDB(DBPerk row)
    {
        // A level may be empty. OfType leaves the nulls out below, so the list closes up: with
        // only levels 1 and 2 filled it has two entries.
        ActivePerkStat?[] levels = [row.active_lv1, row.active_lv2, row.active_lv3, row.active_lv4, row.active_lv5];
        var perk = new PerkModel
        {
            m_NameCode = row.name_code,
            m_PerkName = Enums.Named<PerkType>(row.name_code),
            m_Category = Enums.Named<PerkCategory>(row.category, ignoreCase: true),
            world_unlock = row.act_unlock,
            m_PerkCondition = PerksNamedIn(row.perk_cond),
            m_ListUpgrade = PerksNamedIn(row.upgrade_info),
            m_ActivePerkStats = [.. levels.OfType<ActivePerkStat>()],
            m_PassivePerkStats = row.passive_level_values is { } passive ? PassiveStats(passive) : null,
        };
        // Without data the range, priority and origin flags keep the defaults of the model.
        if (row.data is not { } data) return perk;

        perk.m_DetectRange = data.detect_range;
        perk.priority = data.priority;
        perk.m_IsFromEquipment = data.equipment > 0;
        perk.m_IsHeroUnique = data.hero > 0;
        perk.m_Data = new(data.additionalData);
        return perk;
    }

    /// <summary>
    /// The test for an empty text is needed because Split would give one empty name instead of
    /// none. Names are taken as they stand between the commas, without trimming.
    /// </summary>
    static List<PerkType> PerksNamedIn(string names) =>
        names.Length == 0 ? [] : [.. names.Split(',').Select(name => Enums.Named<PerkType>(name))];

    static PerkStatSupportModel PassiveStats(PassiveStatData passive)
    {
        var model = new PerkStatSupportModel();
        foreach (var stat in passive.stats)
        {
            var type = Enums.Named<PerkStatSupport>(stat.passive_stat);
            // The values are copied into a new list, so a change to the model does not reach the
            // table row.
            model.m_Stats.Add(new() { m_SupportType = type, m_ListSupportValue = [.. stat.passive_values] });
            // The shortest list of values sets the limit, so that each stat has a value at every
            // level counted. Lists of 5 and 3 bring a higher starting total down to 3.
            model.totalLevel = Math.Min(model.totalLevel, stat.passive_values.Length);
        }
        return model;
    }
}
