using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>What the lists for merging show, and in which order. Each order ends with the uid, so no two things are equal.</summary>
public static class MergeOrder
{
    /// <summary>Marks the pieces that can be merged, and puts these first; merge material comes last.</summary>
    public static List<EquipmentModel> Overview(List<EquipmentModel> all)
    {
        var byName = EquipmentUtils.GetEquipmentCountByNameCodeAndRarity(all);
        var bySlot = EquipmentUtils.GetEquipmentCountBySlotAndRarity(EquipmentUtils.MarkSpare(all).Where(gear => gear.m_IsSpare));
        foreach (var gear in all) gear.m_CanMerge = EquipmentUtils.CheckCanFuse(gear, byName, bySlot);

        return BestFirst(all.Where(gear => gear.m_Rarity < (int)ItemRarity.Exalted)
            .OrderByDescending(gear => gear.m_CanMerge)
            .ThenBy(gear => gear.m_IsMergeMaterial)
            .ThenByDescending(gear => gear.m_Rarity)
            .ThenByDescending(gear => gear.m_CanMerge ? gear.m_NameCode : "", StringComparer.Ordinal)
            .ThenBy(gear => gear.m_Type));
    }

    /// <summary>The pieces of the main piece's slot: itself, what it can take, the least missed first, and then the rest.</summary>
    public static List<EquipmentModel> Around(EquipmentModel main, List<EquipmentModel> all)
    {
        var rule = EquipmentUtils.GetEquipmentMergeRequireForInput(main);
        return BestFirst(all.Where(gear => gear.m_Type == main.m_Type)
            .OrderByDescending(gear => gear.m_Uid == main.m_Uid)
            .ThenBy(gear => PlaceOf(
                EquipmentUtils.CheckIsMergeMaterialForEquipment(main, rule, gear), gear.m_IsSpare, () => OfflineLogic.MissedByFuse([main, gear])))
            .ThenByDescending(gear => gear.m_Rarity)
            .ThenBy(gear => gear.m_IsMergeMaterial));
    }

    /// <summary>Food comes first, then what has a few levels, what is dear, and what does not fit.</summary>
    public static int PlaceOf(bool fits, bool isSpare, Func<List<Possession>> missed) =>
        !fits ? 3 : missed().Count == 0 ? 0 : isSpare ? 1 : 2;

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

    static List<EquipmentModel> BestFirst(IOrderedEnumerable<EquipmentModel> ordered) =>
    [
        .. ordered.ThenByDescending(gear => gear.special)
            .ThenBy(gear => gear.m_NameCode, StringComparer.Ordinal)
            .ThenByDescending(gear => gear.m_Level)
            .ThenBy(gear => gear.m_Uid, StringComparer.Ordinal),
    ];
}
