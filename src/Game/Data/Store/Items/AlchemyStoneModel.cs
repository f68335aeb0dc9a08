namespace Gildrun.Data;

/// <summary>An owned alchemy stone, joined with its configuration.</summary>
public sealed class AlchemyStoneModel : OwnedItemModel
{
    public AlchemySlotType m_Type;
    public EquipmentType m_EquipType;
    public PerkType m_PerkName;
    public int type;

    public AlchemyStoneModel Clone()
    {
        var copy = (AlchemyStoneModel)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize() => m_Rarity = Math.Max(m_Rarity, 0);

    public int GetSortValue(EquipmentSortType sortType) => GetSortValue(sortType, (int)m_Type);

    /// <summary>Negative puts this one first; stones have no level to sort by.</summary>
    public int CompareTo(EquipmentSortType sortType, AlchemyStoneModel other) => sortType switch
    {
        EquipmentSortType.ESlot => CompareSlots(m_EquipType, other.m_EquipType, other),
        EquipmentSortType.ERarity => CompareRarity(other),
        _ => 0,
    };
}
