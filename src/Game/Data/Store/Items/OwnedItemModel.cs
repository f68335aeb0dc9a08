namespace Gildrun.Data;

/// <summary>What the screens and the rules know of any piece of gear, stone or pet that the player owns.</summary>
public abstract class OwnedItemModel
{
    public string m_Uid = "";
    public string m_PlayerUid = "";
    public string m_NameCode = "";
    public int m_Rarity;
    public bool m_OnNew;
    public ListEquipmentPerkModel? m_ListPerks;

    /// <summary>Orders by how many the player holds, then by rarity, then by name; negative puts this one first.</summary>
    /// <param name="countItem">The counts, each under the lower-case name, "_" and the rarity.</param>
    public int CompareTo(OwnedItemModel other, Dictionary<string, int> countItem)
    {
        int order = other.CountIn(countItem).CompareTo(CountIn(countItem));
        if (order == 0) order = CompareRarity(other);
        return order != 0 ? order : string.Compare(m_NameCode, other.m_NameCode, StringComparison.InvariantCultureIgnoreCase);
    }

    protected int CompareRarity(OwnedItemModel other) => other.m_Rarity.CompareTo(m_Rarity);

    protected int CompareSlots(EquipmentType own, EquipmentType others, OwnedItemModel other) =>
        own == others ? CompareRarity(other) : ((int)own).CompareTo((int)others);

    protected int GetSortValue(EquipmentSortType sortType, int slot) => sortType switch
    {
        EquipmentSortType.ERarity => m_Rarity,
        EquipmentSortType.ESlot or EquipmentSortType.ELevel => slot,
        _ => 0,
    };

    int CountIn(Dictionary<string, int> counts) => counts.GetValueOrDefault($"{m_NameCode.ToLowerInvariant()}_{m_Rarity}");
}
