using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>What the lists for merging show, and in which order. Each order ends with the uid, so no two things are equal.</summary>
public static class MergeOrder
{
    /// <summary>Marks what can be merged, and puts it first; merge material comes last.</summary>
    public static List<EquipmentModel> Overview(List<EquipmentModel> all) => MergeableFirst(EquipmentUtils.MarkMerges(all));

    /// <inheritdoc cref="Overview(List{EquipmentModel})"/>
    public static List<PetModel> Overview(List<PetModel> all) => MergeableFirst(PetUtils.MarkMerges(all));

    /// <summary>The pieces of the main one's slot, or all pets: itself, what it can take, merge material first, and then the rest.</summary>
    public static List<T> Around<T>(T main, List<T> all) where T : GradedItemModel
    {
        var rule = EquipmentUtils.MergeRuleOf(main.m_Rarity);
        return BestFirst(all.Where(item => item.m_Type == main.m_Type)
            .OrderByDescending(item => item.m_Uid == main.m_Uid)
            .ThenByDescending(item => rule.Takes(main, item))
            .ThenByDescending(item => item.m_IsSpare)
            .ThenByDescending(item => item.m_Rarity)
            .ThenByDescending(item => item.m_IsMergeMaterial)
            .ThenBy(item => item.m_Level));
    }

    /// <summary>The stones that can still grow, the most numerous kind first.</summary>
    public static List<AlchemyStoneModel> Stones(List<AlchemyStoneModel> all) =>
    [
        .. all.Where(OfflineLogic.CanGrow)
            .GroupBy(stone => (Name: stone.m_NameCode, Rarity: stone.m_Rarity))
            .OrderByDescending(kind => kind.Count())
            .ThenByDescending(kind => kind.Key.Rarity)
            .ThenBy(kind => kind.Key.Name, StringComparer.Ordinal)
            .SelectMany(kind => kind.OrderBy(stone => stone.m_Uid, StringComparer.Ordinal)),
    ];

    static List<T> MergeableFirst<T>(List<T> marked) where T : GradedItemModel =>
        BestFirst(marked.Where(item => item.m_Rarity < (int)item.LastRarity)
            .OrderByDescending(item => item.m_CanMerge)
            .ThenBy(item => item.m_IsMergeMaterial)
            .ThenByDescending(item => item.m_Rarity)
            .ThenByDescending(item => item.m_CanMerge ? item.m_NameCode : "", StringComparer.Ordinal)
            .ThenBy(item => item.m_Type));

    static List<T> BestFirst<T>(IOrderedEnumerable<T> ordered) where T : GradedItemModel =>
    [
        .. ordered.ThenByDescending(item => item.special)
            .ThenBy(item => item.m_NameCode, StringComparer.Ordinal)
            .ThenByDescending(item => item.m_Level)
            .ThenBy(item => item.m_Uid, StringComparer.Ordinal),
    ];
}
