using Gildrun.Data;
using Gildrun.Rules;
using static Gildrun.Data.ItemRarity;
using Counts = System.Collections.Generic.Dictionary<string, int>;

namespace Gildrun.Meta.Equipment;

// What a merge takes, and how many the player has of it.
public static partial class EquipmentUtils
{
    /// <summary>So many of a kind make one of the next rarity.</summary>
    public const int SetSize = 3;

    public static EquipmentMergeInputRequire GetEquipmentMergeRequireForInput(EquipmentModel? main) => MergeRuleOf(main?.m_Rarity ?? 0);

    /// <summary>The rule of the merge that makes such a piece.</summary>
    public static EquipmentMergeInputRequire GetEquipmentMergeRequireForOutput(EquipmentModel gear) => MergeRuleOf(gear.m_Rarity - 1);

    public static bool CheckIsMergeMaterialForEquipment(EquipmentModel main, EquipmentMergeInputRequire rule, EquipmentModel candidate) =>
        rule.Takes(main, candidate);

    /// <summary>Whether some piece has all that its merge takes.</summary>
    public static bool CheckCanFuse() => MarkMerges(AllGear).Exists(gear => gear.m_CanMerge);

    /// <summary>Notes of each piece whether it has all that its merge takes.</summary>
    public static List<EquipmentModel> MarkMerges(List<EquipmentModel> all)
    {
        var byName = GetEquipmentCountByNameCodeAndRarity(all);
        var bySlot = GetEquipmentCountBySlotAndRarity(MarkSpare(all).Where(gear => gear.m_IsSpare));
        foreach (var gear in all) gear.m_CanMerge = CheckCanFuse(gear, byName, bySlot);
        return all;
    }

    /// <summary>Notes of each piece or pet whether a merge may be offered for its sake.</summary>
    public static List<T> MarkSpare<T>(List<T> items) where T : GradedItemModel
    {
        var worn = DBHelper.GetPlayerEquipment().GetWorn();
        foreach (var item in items) item.m_IsSpare = Possession.Of(item, worn).IsSpare;
        return items;
    }

    /// <param name="bySlot">The spare pieces.</param>
    public static bool CheckCanFuse(EquipmentModel main, Counts byName, Counts bySlot)
    {
        var rule = GetEquipmentMergeRequireForInput(main);
        return rule.IsMetBy(main, rule.m_RequireSameNameCode
            ? GetEquipmentCountByNameCodeAndRarity(main, byName)
            : GetEquipmentCountBySlotAndRarity(main.m_Type, (int)rule.m_ItemRarity, bySlot));
    }

    /// <summary>The key of all counts here: a name code or a slot, and a rarity.</summary>
    public static string CountKey(string name, int rarity) => $"{name}_{rarity}".ToLowerInvariant();

    public static Counts GetEquipmentCountByNameCodeAndRarity(IEnumerable<EquipmentModel>? gear = null) =>
        CountByName((gear ?? AllGear).Where(piece => !piece.m_IsMergeMaterial));

    public static int GetEquipmentCountByNameCodeAndRarity(EquipmentModel? gear, Counts byName) =>
        gear is null ? 0 : byName.GetValueOrDefault(CountKey(gear.m_NameCode, gear.m_Rarity));

    public static Counts GetEquipmentCountBySlotAndRarity(IEnumerable<EquipmentModel>? gear = null) =>
        Count(gear ?? AllGear, piece => (piece.GetTypeString(), piece.m_Rarity));

    public static int GetEquipmentCountBySlotAndRarity(EquipmentType slot, int rarity, Counts bySlot) =>
        bySlot.GetValueOrDefault(CountKey($"{slot}", rarity));

    /// <summary>By name and rarity, merge material too.</summary>
    public static Counts GetEquipmentCount(IEnumerable<EquipmentModel> gear) => CountByName(gear);

    public static bool GetEquipmentCountAndCheckCanFuse(IEnumerable<EquipmentModel>? gear = null) => HasSet(CountByName(gear ?? AllGear));

    public static (bool CanFuse, Counts Counts) GetEquipmentCountAndCheckCanFuse_ForMergeAll(IEnumerable<EquipmentModel> gear) =>
        CountForMergeAll(gear);

    /// <summary>Of the player's stones, those that can still be merged.</summary>
    public static Counts GetAlchemyStoneCount() =>
        CountByName(DBHelper.GetListPlayerAlchemyItems().Where(stone => stone.m_Rarity <= (int)Legendary_3));

    public static Counts GetAlchemyStoneCount(IEnumerable<AlchemyStoneModel> stones) => CountByName(stones);

    public static bool GetAlchemyStoneCountAndCheckCanFuse(IEnumerable<AlchemyStoneModel> stones) => HasSet(CountByName(stones));

    public static (bool CanFuse, Counts Counts) GetAlchemyStoneCountAndCheckCanFuse_ForMergeAll(IEnumerable<AlchemyStoneModel> stones) =>
        CountForMergeAll(stones);

    static List<EquipmentModel> AllGear => DBHelper.GetListPlayerEquipmentItems(getPerkStat: false);

    /// <summary>What a merge of something at that rarity takes; gear and pets share the ladder.</summary>
    public static EquipmentMergeInputRequire MergeRuleOf(int rarity) => (ItemRarity)rarity switch
    {
        Epic => new(m_RequireSameNameCode: false, 1, Epic),
        Epic_1 => new(m_RequireSameNameCode: false, 2, Epic),
        >= Legendary and < Legendary_3 => new(m_RequireSameNameCode: false, 1, Legendary),
        >= Mythical and < Mythical_4 => new(m_RequireSameNameCode: false, 2, Mythical),
        (Epic_2 or Legendary_3) and var own => new(m_RequireSameNameCode: true, 1, own),
        var own => new(m_RequireSameNameCode: true, 2, own),
    };

    public static (bool CanFuse, Counts Counts) CountForMergeAll(IEnumerable<OwnedItemModel> items)
    {
        var counts = CountByName(items.Where(item => item.m_Rarity <= (int)Rare));
        return (HasSet(counts), counts);
    }

    public static Counts CountByName(IEnumerable<OwnedItemModel> items) => Count(items, item => (item.m_NameCode, item.m_Rarity));

    static bool HasSet(Counts counts) => counts.Values.Any(count => count >= SetSize);

    /// <summary>How many there are of each kind. A key is spelled once for a kind, not for each item.</summary>
    static Counts Count<T>(IEnumerable<T> items, Func<T, (string Name, int Rarity)> kindOf)
    {
        Counts counts = [];
        foreach (var (kind, count) in items.CountBy(kindOf)) counts.Increase(CountKey(kind.Name, kind.Rarity), count);
        return counts;
    }
}
