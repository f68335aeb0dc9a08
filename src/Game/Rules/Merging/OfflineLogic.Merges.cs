using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Rules;

// What merging gear, stones and pets has in common.
public static partial class OfflineLogic
{
    /// <summary>What the player would miss after that merge: a main piece or pet, and its materials or null.</summary>
    public static List<Possession> MissedByFuse(GradedItemModel?[] set) => [.. Possession.MissedIn(AsPossessions(set.OfType<GradedItemModel>()))];

    static List<Possession> Rehearse(Forge forge)
    {
        forge.MergeAll();
        return forge.Missed;
    }

    /// <summary>What is in the three places, as it is stored now; nothing when one is gone, or was chosen twice.</summary>
    static List<T> AsStored<T>(T?[] chosen, Func<string, T?> find) where T : OwnedItemModel
    {
        if (chosen is not [not null, _, _]) return [];

        List<string> uids = [.. chosen.OfType<T>().Select(item => item.m_Uid)];
        List<T> stored = [.. uids.Distinct().Select(find).OfType<T>()];
        return stored.Count == uids.Count ? stored : [];
    }

    /// <summary>Whether it is a main piece or pet with just what its merge takes.</summary>
    static bool IsSet<T>(List<T> set) where T : GradedItemModel
    {
        if (set is not [{ CanGrow: true } main, .. var materials]) return false;

        var rule = EquipmentUtils.MergeRuleOf(main.m_Rarity);
        return materials.Count == rule.m_NumberMaterial && materials.TrueForAll(material => rule.Takes(main, material));
    }

    static List<Possession> AsPossessions(IEnumerable<OwnedItemModel> items)
    {
        var worn = DBHelper.GetPlayerEquipment().GetWorn();
        return [.. items.Select(item => Possession.Of(item, worn))];
    }

    static bool LeadsWithSet<T>(List<T> items, Dictionary<string, int> counts) where T : OwnedItemModel
    {
        items.Sort((one, other) => one.CompareTo(other, counts));
        return items is [var first, ..]
            && counts.GetValueOrDefault(EquipmentUtils.CountKey(first.m_NameCode, first.m_Rarity)) >= EquipmentUtils.SetSize;
    }
}
