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
        candidate.m_Rarity == (int)rule.m_ItemRarity
        && (rule.m_RequireSameNameCode ? candidate.m_NameCode == main.m_NameCode : candidate.m_Type == main.m_Type);

    /// <summary>Whether some piece has all that its merge takes.</summary>
    public static bool CheckCanFuse()
    {
        var all = MarkSpare(AllGear);
        var byName = GetEquipmentCountByNameCodeAndRarity(all);
        var bySlot = GetEquipmentCountBySlotAndRarity(all.Where(gear => gear.m_IsSpare));
        return OneOfEachKind(all.OrderBy(gear => gear.m_IsSpare)).Any(gear => CheckCanFuse(gear, byName, bySlot));
    }

    /// <summary>Notes of each piece whether a merge may be offered for its sake.</summary>
    public static List<EquipmentModel> MarkSpare(List<EquipmentModel> gear)
    {
        var worn = DBHelper.GetPlayerEquipment().GetWorn();
        var levels = gear.Where(piece => worn.Contains(piece.m_Uid)).ToLookup(piece => piece.m_Type, piece => piece.m_Level);
        foreach (var piece in gear) piece.m_IsSpare = Possession.Of(piece, worn).IsSpareBeside(levels[piece.m_Type].FirstOrDefault());
        return gear;
    }

    /// <summary>Merge material is never a main item, and nothing follows the last rarity.</summary>
    /// <param name="bySlot">The spare pieces: a merge that takes any piece of the slot is not offered for the sake of a dear one.</param>
    public static bool CheckCanFuse(EquipmentModel main, Counts byName, Counts bySlot)
    {
        if (main.m_IsMergeMaterial || main.m_Rarity >= (int)Exalted) return false;

        var rule = GetEquipmentMergeRequireForInput(main);
        int fitting = rule.m_RequireSameNameCode
            ? GetEquipmentCountByNameCodeAndRarity(main, byName)
            : GetEquipmentCountBySlotAndRarity(main.m_Type, (int)rule.m_ItemRarity, bySlot);
        return rule.IsMetBy(fitting, main.m_Rarity, main.m_IsSpare);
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

    static IEnumerable<T> OneOfEachKind<T>(IEnumerable<T> items) where T : OwnedItemModel =>
        items.DistinctBy(item => (item.m_NameCode, item.m_Rarity));

    static (bool, Counts) CountForMergeAll(IEnumerable<OwnedItemModel> items)
    {
        var counts = CountByName(items.Where(item => item.m_Rarity <= (int)Rare));
        return (HasSet(counts), counts);
    }

    public static bool HasSet(Counts counts) => counts.Values.Any(count => count >= SetSize);

    static Counts CountByName(IEnumerable<OwnedItemModel> items) => Count(items, item => (item.m_NameCode, item.m_Rarity));

    /// <summary>How many there are of each kind. A key is spelled once for a kind, not for each item.</summary>
    public static Counts Count<T>(IEnumerable<T> items, Func<T, (string Name, int Rarity)> kindOf)
    {
        Counts counts = [];
        foreach (var (kind, count) in items.CountBy(kindOf)) counts.Increase(CountKey(kind.Name, kind.Rarity), count);
        return counts;
    }
}
