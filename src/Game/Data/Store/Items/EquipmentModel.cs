/*
 * Holds one owned piece of gear and keeps its derived values in step. The name decides whether it
 * is merge material, and Normalize turns that into flag, level and grade; Clone does the same for
 * its copy. The main stat is stored, not computed on reading, so CalcMainStat has to run again
 * after type, level, rarity or stats change.
 */
using Gildrun.Config;

namespace Gildrun.Data;

/// <summary>An owned piece of gear or merge material, joined with its configuration.</summary>
public sealed class EquipmentModel : GradedItemModel
{
    public const string EQUIPMENT_RAINBOW = "ComponentRainbow";

    public string main_stat = "";

    /// <summary>As <see cref="CalcMainStat"/> last found it.</summary>
    public float main_stat_value;

    public float m_BasePower;
    public StatValue? m_Stats;

    public override ItemRarity LastRarity => ItemRarity.Exalted;

    /// <summary>
    /// The match is case-sensitive and may sit anywhere in the name; a null name compares null with
    /// true and so gives false.
    /// </summary>
    public static bool NamesMergeMaterial(string? nameCode) => nameCode?.Contains(nameof(RewardType.merge_material)) == true;

    /// <summary>A normalised copy that shares the stats and the perks.</summary>
    public EquipmentModel Clone()
    {
        var copy = (EquipmentModel)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize() => Normalize(NamesMergeMaterial(m_NameCode));

    /// <summary>
    /// Lifts a negative rarity to 0; for merge material the base then folds the grade, so Epic_2
    /// (5) ends as Epic (3).
    /// </summary>
    public override void Normalize(bool isMergeMaterial)
    {
        m_Rarity = Math.Max(m_Rarity, 0);
        base.Normalize(isMergeMaterial);
    }

    /// <summary>
    /// Type and rarity pick the formula; without stats it runs on a base of 0.
    /// </summary>
    public float CalcMainStat()
    {
        string formula = DBHelper.GetEquipmentCalcStat(m_Type, m_Rarity);
        return main_stat_value = GameUtils.CalcItemStat(formula, m_Stats?.GetStatValueByRarity(m_Rarity) ?? 0, m_Level, m_Rarity);
    }

    /// <summary>
    /// Types other than weapon and armor tie at 3, so this alone does not order a helmet against
    /// boots.
    /// </summary>
    public int GetSlotOrder() => m_Type switch
    {
        EquipmentType.weapon => 1,
        EquipmentType.armor => 2,
        _ => 3,
    };

    public StatValue? FindStats() => m_Stats;

    public string GetTypeString() => m_Type.ToString();

    public int GetSortValue(EquipmentSortType sortType) => GetSortValue(sortType, (int)m_Type);

    /// <summary>Negative puts this one first.</summary>
    public int CompareTo(EquipmentSortType sortType, EquipmentModel other) => sortType switch
    {
        EquipmentSortType.ELevel => other.m_Level.CompareTo(m_Level),
        EquipmentSortType.ESlot => CompareSlots(m_Type, other.m_Type, other),
        EquipmentSortType.ERarity => CompareRarity(other),
        _ => 0,
    };
}
